/*
 * Returns null for both kinds of player and for any skill config, so results need a check.
 * InitMagicSkill and SetWeapon leave the character unchanged.
 */
#include "battle/units/PlayerCreator.h"

namespace PlayerCreator
{

Character* create(Battle&, const BattleRoleData&, const Effect&, bool)
{
    return {};
}

Character* createPVP(Battle&, const BattleRoleData&, const Effect&, bool)
{
    return {};
}

void InitMagicSkill(Character&, const ArmyMagic*, bool) {}

void SetWeapon(Character&) {}

std::shared_ptr<const SkillCfg> GetSkillCfg(int32_t, int32_t)
{
    return {};
}

} // namespace PlayerCreator
