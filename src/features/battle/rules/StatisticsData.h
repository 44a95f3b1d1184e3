#pragma once

#include "battle/BattleEnums.h"

#include <cstdint>
#include <unordered_map>
#include <vector>

class Character;

struct UnitData
{
    int32_t ModelId = 0;
    float DamageValue = 0; // dealt
    int32_t KillCount = 0;
    int32_t AttackCount = 0;
    bool IsAlive = true;
    ePlayerCamp Camp = ePlayerCamp::Me;
    ePlayerType UnitType = ePlayerType::MAINPLAYER;

    void Init(const Character& unit);
};

/// The fallen of a round.
struct BattleRoundData
{
    int32_t PlayerDeadCount = 0;
    int32_t EnermyDeadCount = 0;
};

/// Counts hits, kills and deaths, by unit and by round. Rounds go from 0; an unknown one has no dead.
class StatisticsData
{
public:
    void Init();

    void AddUnitDamage(const Character& unit, float value);
    float GetUnitTotalDamage(const Character& unit);
    int32_t GetUnitAttackCount(const Character& unit);
    void MarkUnitDead(const Character& unit);
    void AddUnitKill(const Character& unit);
    /// Nothing before the first round. The attacker may have left the battle.
    void MarkRoundKill(const Character* attacker, const Character& target, int32_t round);
    int32_t GetRoundPlayerDeadCount(int32_t round) const;
    int32_t GetRoundEnermyDeadCount(int32_t round) const;

private:
    UnitData& DataOf(const Character& unit);
    BattleRoundData RoundOf(int32_t round) const;

    std::unordered_map<uint64_t, UnitData> m_units; // by the unit's instance id
    std::vector<BattleRoundData> m_roundList;
};
