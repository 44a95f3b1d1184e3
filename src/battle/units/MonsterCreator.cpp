/*
 * Monster creators that return null for any input, with helpers for position, skills and looks
 * that leave the character unchanged.
 */
#include "battle/units/MonsterCreator.h"

namespace MonsterCreator
{

Character* CreateMonster(Battle&, const BattleMonsterData&)
{
    return {};
}

Character* CreatePVPMonster(Battle&, const BattleMonsterData&)
{
    return {};
}

// Shares its name with the BattleMonsterData version; the type of the argument picks between them.
Character* CreateMonster(Battle&, const BattleRoleData&)
{
    return {};
}

Character* create(Battle&, const CONFIG_battle::Monster&, ePlayerCamp, std::shared_ptr<FightForce>)
{
    return {};
}

void positionAndScale(Character&, const CONFIG_battle::Monster&, float, float) {}

void addSkill(Character&, const CONFIG_battle::Monster&) {}

void addBossEffect(Character&) {}

void setShaderAttribute(Character&, const CONFIG_battle::Monster&) {}

} // namespace MonsterCreator
