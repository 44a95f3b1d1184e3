/*
 * Adds damage to the total of the dealer's side; every camp but Me counts as the enemy.
 */
#include "battle/rules/DamageStatistics.h"

#include "battle/units/Character.h"
#include "util/Numbers.h"

void DamageStatistics::AddDamageData(const Character& unit, float value)
{
    int64_t& total = unit.m_playerCamp == ePlayerCamp::Me ? m_outTeamTotalDamage : m_enemyTeamTotalDamage;
    total += ToInt<int64_t>(value);
}
