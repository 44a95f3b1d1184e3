/*
 * Keeps a record for each unit, made when the unit is first mentioned, and a list of death counts
 * indexed by round. MarkRoundKill feeds both: the killer's and the victim's records, then the
 * round's count for the victim's side.
 */
#include "battle/rules/StatisticsData.h"

#include "battle/units/Character.h"

// Assigns a whole new value, so the counters go back to zero and the unit counts as alive.
void UnitData::Init(const Character& unit)
{
    *this = {.ModelId = unit.ModelId, .Camp = unit.m_playerCamp, .UnitType = unit.m_playerType};
}

void StatisticsData::Init()
{
    m_units.clear();
    m_roundList.clear();
}

void StatisticsData::AddUnitDamage(const Character& unit, float value)
{
    UnitData& data = DataOf(unit);
    data.DamageValue += value;
    // Each call counts as one attack, whatever the value.
    ++data.AttackCount;
}

float StatisticsData::GetUnitTotalDamage(const Character& unit)
{
    return DataOf(unit).DamageValue;
}

int32_t StatisticsData::GetUnitAttackCount(const Character& unit)
{
    return DataOf(unit).AttackCount;
}

void StatisticsData::MarkUnitDead(const Character& unit)
{
    DataOf(unit).IsAlive = false;
}

void StatisticsData::AddUnitKill(const Character& unit)
{
    ++DataOf(unit).KillCount;
}

void StatisticsData::MarkRoundKill(const Character* attacker, const Character& target, int32_t round)
{
    if (round < 0)
    {
        return;
    }
    if (attacker)
    {
        AddUnitKill(*attacker);
    }
    MarkUnitDead(target);
    const auto index = static_cast<size_t>(round);
    // The list grows on demand: a first death in round 3 makes four entries, and rounds 0 to 2
    // stay at zero.
    if (index >= m_roundList.size())
    {
        m_roundList.resize(index + 1);
    }
    BattleRoundData& data = m_roundList[index];
    // Any camp other than Enemy counts as the player's side.
    ++(target.m_playerCamp == ePlayerCamp::Enemy ? data.EnermyDeadCount : data.PlayerDeadCount);
}

int32_t StatisticsData::GetRoundPlayerDeadCount(int32_t round) const
{
    return RoundOf(round).PlayerDeadCount;
}

int32_t StatisticsData::GetRoundEnermyDeadCount(int32_t round) const
{
    return RoundOf(round).EnermyDeadCount;
}

BattleRoundData StatisticsData::RoundOf(int32_t round) const
{
    const auto index = static_cast<size_t>(round);
    // The sign is tested on the original number, since -1 as size_t would be a huge index.
    return round >= 0 && index < m_roundList.size() ? m_roundList[index] : BattleRoundData{};
}

UnitData& StatisticsData::DataOf(const Character& unit)
{
    // A single lookup finds or inserts; only a new entry is initialised, or the counts so far
    // would be lost. Getters come through here too, so merely asking creates a record.
    const auto [entry, isNew] = m_units.try_emplace(unit.InstanceId());
    if (isNew)
    {
        entry->second.Init(unit);
    }
    return entry->second;
}
