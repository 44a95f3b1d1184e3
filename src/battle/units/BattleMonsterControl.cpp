/*
 * Answers questions about monster waves: an empty Wave where one is returned by value, and null
 * for the current team, which callers must check before reading.
 */
#include "battle/units/BattleMonsterControl.h"

void BattleMonsterControl::InitData() {}

BattleMonsterControl::Wave BattleMonsterControl::GetAllMonster() const
{
    return {};
}

const BattleMonsterControl::Wave* BattleMonsterControl::GetCurrentMonsterTeamData() const
{
    return {};
}

void BattleMonsterControl::Clean() {}

BattleMonsterControl::Wave BattleMonsterControl::MonstersOf(const CONFIG_battle::Battle&) const
{
    return {};
}
