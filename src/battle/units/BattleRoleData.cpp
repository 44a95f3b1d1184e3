/*
 * Builds role data from a role config or an army hero. None of the three constructors reads its
 * arguments, so the members start from their own defaults.
 */
#include "battle/units/BattleRoleData.h"

BattleRoleData::BattleRoleData(const CONFIG_role::RoleCfg&, bool, int32_t, std::shared_ptr<FightForce>,
                               const tagMagicData*)
{
}

BattleRoleData::BattleRoleData(const ArmyHero&) {}

BattleRoleData::BattleRoleData(const ArmyHero&, bool, std::shared_ptr<ArmyMagic>, const ArmyFashion*) {}

// An empty list, whatever ids come in.
BattleRoleData::SkillList BattleRoleData::CreateSkillItems(const std::vector<std::string>&)
{
    return {};
}
