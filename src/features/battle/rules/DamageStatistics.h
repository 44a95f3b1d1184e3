#pragma once

#include <cstdint>

class Character;

/// What each side has dealt in this battle, in whole points.
class DamageStatistics
{
public:
    /// For the side of the unit that dealt it.
    void AddDamageData(const Character& unit, float value);
    int64_t GetOutTeamTotalDamage() const { return m_outTeamTotalDamage; }
    int64_t GetEnemyTeamTotalDamage() const { return m_enemyTeamTotalDamage; }

private:
    int64_t m_outTeamTotalDamage = 0;
    int64_t m_enemyTeamTotalDamage = 0;
};
