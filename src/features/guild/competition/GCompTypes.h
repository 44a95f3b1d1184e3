#pragma once

#include "util/EnumNames.h"

#include <cstdint>

namespace groupCompetition
{
enum GCBattleResult : int;
}

// The competition between guilds: an audition ranks them, the best sixteen or eight meet in a bracket, level by level,
// and each match is fought on one day. The server's records carry the numbers of these values.

/// What a season has come to.
enum class GCompStageType : int32_t
{
    Selection, // the audition
    Events,    // a day of matches
    Rest,
    Empty, // no season
};

/// What a day of matches, or one match of it, has come to.
enum class GCompEventsStatus : int32_t
{
    None,
    Prepare, // members gather
    TeamEvents,
    Rest,
    PersonalEvents,
    Finish,
};

enum class GCompMatchNumType : int32_t
{
    Num16,
    Num8,
};

/// The bracket's levels.
enum class GCompMatchTopType : int32_t
{
    Top16,
    Top8,
    Top4,
    Top2, // the final
};

/// How a match stands for a guild, or a fight for a player. Messages and teams have a GCBattleResult.
enum class GCompBattleResult : int32_t
{
    NotStart,
    Fighting,
    Win,
    Lose,
    Draw,
};
GCompBattleResult ToGCompBattleResult(groupCompetition::GCBattleResult result);

/// Whose bracket the main screen shows.
enum class GCompMainViewType : int32_t
{
    ShowNowMatch,
    LastSessionMatch,
};

/// The pages of the window of rewards.
enum class GCompRewardType : int32_t
{
    Score,
    ContinueWin,
    Kill,
    GroupRank,
    Champion,
};

/// The pages of the guilds' ranking.
enum class GCompGroupRankType : int32_t
{
    RankBattle,
    RankHistoryChampion,
};

/// What parts of the competition tell each other.
enum class GCompEvent : int32_t
{
    OnlineMemberUpdate,
    TeamStatueChange,
    LiveMsgChange,
    BaseInfoChange,
    MatchesStatusChange,
    NewTeamInvite,
    TeamMatchCancel,
    GCompPMDCome,
    TodayMatchFinish, // with the id of the guild that has won
    PreprareSceneMixRankDataCome,
    EventStart,      // only scripts raise it
    UpdateComponent, // the main screen refreshes its buttons
};
ENUM_NAMES(GCompEvent, OnlineMemberUpdate, TeamStatueChange, LiveMsgChange, BaseInfoChange, MatchesStatusChange,
           NewTeamInvite, TeamMatchCancel, GCompPMDCome, TodayMatchFinish, PreprareSceneMixRankDataCome, EventStart,
           UpdateComponent)
