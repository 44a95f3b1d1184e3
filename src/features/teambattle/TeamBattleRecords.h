#pragma once

#include "lineup/ArmyInfo.h"
#include "util/RecordFields.h"

#include <cstdint>
#include <map>
#include <memory>
#include <string>
#include <tsl/ordered_map.h>
#include <vector>

// What the server tells of the team battle. A difficulty's id is the key of its row in the difficulties' table, and a
// team's id begins with it: "3_17".

enum class TBMemberState : int32_t
{
    Leave,
    Ready,
    Fight,
    Finish,
};
ENUM_NAMES(TBMemberState, Leave, Ready, Fight, Finish)

struct TeamMember
{
    std::string userID;
    TBMemberState state{};
    int32_t lastFinishBattle = 0;
    bool isRobot = false;
};
RECORD_FIELDS(TeamMember, userID, state, lastFinishBattle, isRobot)

/// A member with the army that he brings.
struct StaticMemberTeamInfo
{
    std::string userID;
    std::shared_ptr<ArmyInfoSimple> userStaticTeam;
    std::map<std::string, int32_t> heroPosMap; // by hero
    std::shared_ptr<ArmyFashion> fashionUsing;

    /// By which armies know their main role; empty without an army.
    std::string PlayerId() const { return userStaticTeam && userStaticTeam->player ? userStaticTeam->player->id : ""; }
};
RECORD_FIELDS(StaticMemberTeamInfo, userID, userStaticTeam, heroPosMap, fashionUsing)

/// The player's team.
struct TBTeamItem
{
    std::string teamID; // empty without a team
    std::string hardID;
    std::vector<TeamMember> members;
    std::string leaderID;
    bool canFreeJion = true;
    std::vector<std::shared_ptr<StaticMemberTeamInfo>> teamMembers; // as many as the team has

    const std::string& Id() const { return teamID; }
    /// None when he isn't in the team.
    std::shared_ptr<StaticMemberTeamInfo> Find(const std::string& userId) const;
};
RECORD_FIELDS(TBTeamItem, teamID, hardID, members, leaderID, canFreeJion, teamMembers)

/// What the player has had of a difficulty today.
struct TeamHardInfo
{
    std::string hardID;
    int32_t finishTimes = 0;
    int32_t buyTimes = 0;
};
RECORD_FIELDS(TeamHardInfo, hardID, finishTimes, buyTimes)

/// The player himself.
struct UserTeamBattleData
{
    std::string id;
    std::string teamID;                 // empty without a team
    std::string memPos;                 // "user id&index|" for each member, as stored last
    int32_t score = 0;                  // paid for waves, spent in the exchange store
    std::vector<int32_t> finishedLoops; // waves that the team has won
    int32_t tbGold = 0;
    tsl::ordered_map<std::string, std::string> enimyMap; // the monsters that the player meets, by difficulty
    std::map<std::string, TeamHardInfo> finishedHardMap; // by difficulty

    const std::string& Id() const { return id; }
    /// From 1 on.
    int32_t NextWave() const { return static_cast<int32_t>(finishedLoops.size()) + 1; }
    /// Empty for a difficulty that the player isn't offered.
    std::string MonsterOf(const std::string& hardId) const;
};
RECORD_FIELDS(UserTeamBattleData, id, teamID, memPos, score, finishedLoops, tbGold, enimyMap, finishedHardMap)

/// The army that a player sends: his magic weapon's id, and his heroes without the main role.
struct TBArmyHerosInfo
{
    std::string magicID;
    std::vector<std::string> heroIDs;
};
RECORD_FIELDS(TBArmyHerosInfo, magicID, heroIDs)

/// A member on the win screen.
struct TeamBattleArmyWinDetail
{
    std::shared_ptr<ArmyInfo> curArmy;
    std::string userID;
    bool isMe = false;
    bool isInvite = false; // the player has asked him for friendship
    bool isFriend = false;
    int32_t hurtValue = 0;
};
