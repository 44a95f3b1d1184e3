#pragma once

#include "teambattle/TeamBattleRecords.h"
#include "util/RecordFields.h"

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

struct TBMonsterCombinationCfg;

namespace localserver
{
class Player;
struct World;

constexpr size_t FullTeam = 3;

/// Three players, or fewer while it waits for others. It lasts until its last wave is won or no client is left in it.
struct BattleTeam
{
    std::string id;
    std::string hardID;
    std::vector<std::string> members; // the leader first
    std::vector<std::string> robots;  // residents who fill it
    bool isFree = true;               // anybody may join
    std::vector<std::string> invited; // may join in any case
    std::vector<std::string> removed; // by the leader
    int32_t wavesWon = 0;
    std::vector<std::string> winners; // who was in it when a wave was won today

    bool Has(const std::string& userId) const;
};
RECORD_FIELDS(BattleTeam, id, hardID, members, robots, isFree, invited, removed, wavesWon, winners)

/// The player's; none without one.
BattleTeam* TeamOf(const Player& player);
BattleTeam* FindTeam(World& world, const std::string& id);
/// The teams that he can join, of one difficulty or, without one, of all. Residents have some for each.
std::vector<BattleTeam*> OpenTeams(Player& player, const std::string& hardId);

BattleTeam& FoundTeam(Player& leader, const std::string& hardId);
void JoinTeam(Player& player, BattleTeam& team, bool isRobot = false);
/// Costs him a challenge when a wave was won today while he was in it.
void LeaveTeam(Player& player, BattleTeam& team);
/// The next wave is won. The last one ends the team. A fight that began yesterday costs no challenge of today.
void WinWave(World& world, BattleTeam& team, bool beganToday = true);
/// Residents who aren't in it, those of about the player's level first. Whoever was removed comes last.
std::vector<Player*> ResidentsFor(const Player& player, const BattleTeam& team);
/// Shows all members what the team is like now.
void TellTeam(World& world, const BattleTeam& team);

/// The player's own record, and storing it.
UserTeamBattleData TeamFighterOf(const Player& player);
void StoreTeamFighter(Player& player, const UserTeamBattleData& fighter);
/// Challenges that he has left today.
int32_t ChallengesLeft(const Player& player, const std::string& hardId);

/// The wave that the team fights next; none when all are won.
std::shared_ptr<const TBMonsterCombinationCfg> NextWave(World& world, const BattleTeam& team);

/// With whom the player goes into these battles.
void SetTeamArmy(Player& player, const TBArmyHerosInfo& army, bool beginsAtLastPlace);
ArmyInfo TeamArmyOf(Player& player);
} // namespace localserver
