#pragma once

#include "lineup/ArmyInfo.h"

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

namespace groupCompetition
{
enum GCBattleResult : int;
}

/// One member of a team of the match day.
struct GCompTeamInfo
{
    bool isLeader = false;
    std::shared_ptr<ArmyInfoSimple> armyInfo;
    bool isReady = false; // leaders needn't be
    std::string userId;
    groupCompetition::GCBattleResult battleResult{}; // of his present fight; NONE until it is known

    GCompTeamInfo() = default;
    GCompTeamInfo(bool isLeader, std::shared_ptr<ArmyInfoSimple> army, groupCompetition::GCBattleResult result);

    /// An empty one where none has been told.
    const ArmyInfoSimple& ArmyInfo() const;
};
RECORD_FIELDS(GCompTeamInfo, isLeader, armyInfo, isReady, userId, battleResult)

struct GCompTeamSyn
{
    using Members = std::vector<std::shared_ptr<GCompTeamInfo>>;

    std::string id;
    std::string leaderId; // a user
    Members members;      // as every list shows them

    const std::string& Id() const { return id; }
};
RECORD_FIELDS(GCompTeamSyn, id, leaderId, members)

/// Two teams that fight each other: member against member, in their order.
struct GCompMatchBattleSynData
{
    GCompTeamSyn myTeam;
    GCompTeamSyn enemyTeam;

    std::string Id() const { return {}; }
};
RECORD_FIELDS(GCompMatchBattleSynData, myTeam, enemyTeam)

/// Somebody of the player's guild who is there on the match day.
struct GCompOnlineMemberSyn
{
    std::string id;
    std::string userId;
    std::string userName;
    int32_t power = 0;
    int32_t lv = 0;
    std::string headIcon; // a portrait's image
    bool inTeam = false;

    const std::string& Id() const { return id; }
};
RECORD_FIELDS(GCompOnlineMemberSyn, id, userId, userName, power, lv, headIcon, inTeam)

/// What the player himself has done on this match day.
struct GCompMember
{
    int32_t score = 0;
    int32_t totalWinTimes = 0;
    int32_t continueWins = 0;
    int32_t maxContinueWins = 0;
    int32_t groupScore = 0; // that he has won for his guild
};
RECORD_FIELDS(GCompMember, score, totalWinTimes, continueWins, maxContinueWins, groupScore)
