#pragma once

#include "guild/competition/GCompTypes.h"
#include "util/RecordFields.h"

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

// What the server tells of a season. Times in milliseconds since 1970.

/// The season itself.
struct GCompBaseInfoSyn
{
    std::string id;
    bool isStart = false; // a season is under way
    GCompStageType currentStageType{};
    GCompEventsStatus eventStatus{}; // of today's matches
    int64_t startTime = 0;
    int64_t endTime = 0; // of this status
    int32_t session = 0; // seasons count from 1
};
RECORD_FIELDS(GCompBaseInfoSyn, id, isStart, currentStageType, eventStatus, startTime, endTime, session)

/// A guild in a match or in a ranking.
struct GCompGroupInfo
{
    std::string groupId; // empty where a match has no opponent
    std::string groupName;
    std::string groupIcon;
    std::string leaderName;
    std::string assistantName;
    int32_t gCompScore = 0;
    int64_t gCompPower = 0; // fighting power
    int32_t historyNum = 0;
    int32_t upNum = 0; // places won since the last ranking
    int32_t rank = 0;
    int32_t groupLv = 0;
    int32_t memberNum = 0;
    int32_t maxMemberNum = 0;

    std::shared_ptr<GCompGroupInfo> Clone() const { return std::make_shared<GCompGroupInfo>(*this); }
};
RECORD_FIELDS(GCompGroupInfo, groupId, groupName, groupIcon, leaderName, assistantName, gCompScore, gCompPower,
              historyNum, upNum, rank, groupLv, memberNum, maxMemberNum)

/// A match of the bracket.
struct GCompMatchData
{
    int32_t matchId = 0;
    // Never none.
    std::shared_ptr<GCompGroupInfo> groupA = std::make_shared<GCompGroupInfo>();
    std::shared_ptr<GCompGroupInfo> groupB = std::make_shared<GCompGroupInfo>();
    std::string winner; // a guild's id; empty until it is decided
    GCompEventsStatus curStatus{};
    GCompMatchTopType topType{};
    int32_t position = 0; // in the drawing, from 1

    /// None until it is decided. A winner who isn't in this match counts as side B.
    std::shared_ptr<GCompGroupInfo> WinnerGroup() const
    {
        return winner.empty() ? nullptr : WinnerIsA() ? groupA : groupB;
    }
    bool WinnerIsA() const { return !winner.empty() && winner == groupA->groupId; }
};
RECORD_FIELDS(GCompMatchData, matchId, groupA, groupB, winner, curStatus, topType, position)

/// This season's bracket.
struct GCompMatchSyn
{
    std::string id;
    std::vector<std::shared_ptr<GCompMatchData>> matches;
    GCompMatchNumType matchNumType{};
    int32_t matchId = 0; // the present one of the player's guild
    int64_t startTime = 0;
    int64_t endTime = 0;
    int32_t session = 0;
};
RECORD_FIELDS(GCompMatchSyn, id, matches, matchNumType, matchId, startTime, endTime, session)

/// The last season's bracket.
struct GCompAuditionSyn
{
    std::string id;
    std::vector<std::shared_ptr<GCompMatchData>> lastMatches;
    GCompMatchNumType lastMatchNumType{};
    int64_t startTime = 0;
    int64_t endTime = 0;
};
RECORD_FIELDS(GCompAuditionSyn, id, lastMatches, lastMatchNumType, startTime, endTime)

/// How a guild does in the match that is watched or fought.
struct GCompGroupScore
{
    std::string groupId;
    int32_t score = 0;
    std::string groupIcon;
    std::string groupName;
    GCompBattleResult battleResult{};
};
RECORD_FIELDS(GCompGroupScore, groupId, score, groupIcon, groupName, battleResult)

/// A match's best player.
struct GCompPersonalRecord
{
    std::string name;
    std::string headIcon; // an image id
    int32_t score = 0;
    int32_t continueWin = 0;
    int32_t groupScore = 0; // won for his guild
};
RECORD_FIELDS(GCompPersonalRecord, name, headIcon, score, continueWin, groupScore)

/// The match that is watched or fought.
struct GCompDetailInfoSyn
{
    std::string id;
    std::vector<std::shared_ptr<GCompGroupScore>> groupScores; // side A, then side B
    std::shared_ptr<GCompPersonalRecord> mvp;                  // none while nobody stands out
};
RECORD_FIELDS(GCompDetailInfoSyn, id, groupScores, mvp)
