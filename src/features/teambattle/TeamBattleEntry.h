#pragma once

#include "teambattle/TeamBattleBattleViewData.h"

#include <memory>
#include <vector>

struct ArmyInfo;
struct TBMonsterCombinationCfg;

/// From the team's room into its fight.
namespace TeamBattleEntry
{
/// Begins the fight that TeamBattleModulesData tells of: the server agrees, gives the team's armies, and keeps who
/// fights when. A refusal is shown.
void BeginFight();

/// The teams of a wave; those whose rows are missing are left out.
std::vector<MonsterInfo> MonstersOf(const TBMonsterCombinationCfg& wave);
/// In the order of the team's members. Armies of nobody in the team are left out.
std::vector<TeamBattleBattleViewData::OwnArmy> InOrderOfMembers(const std::vector<std::shared_ptr<ArmyInfo>>& armies);
} // namespace TeamBattleEntry
