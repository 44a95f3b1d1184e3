/*
 * Battle statistics by unit and by round. The recording calls store nothing, so total damage,
 * attack counts and death counts read as zero.
 */
#include "battle/rules/StatisticsData.h"

void UnitData::Init(const Character&) {}

void StatisticsData::Init() {}

void StatisticsData::AddUnitDamage(const Character&, float) {}

float StatisticsData::GetUnitTotalDamage(const Character&)
{
    return {};
}

int32_t StatisticsData::GetUnitAttackCount(const Character&)
{
    return {};
}

void StatisticsData::MarkUnitDead(const Character&) {}

void StatisticsData::AddUnitKill(const Character&) {}

void StatisticsData::MarkRoundKill(const Character&, const Character&, int32_t) {}

int32_t StatisticsData::GetRoundPlayerDeadCount(int32_t) const
{
    return {};
}

int32_t StatisticsData::GetRoundEnermyDeadCount(int32_t) const
{
    return {};
}

UnitData& StatisticsData::DataOf(const Character&)
{
    // The returned reference must outlive the call, hence the static. One record serves all units:
    // what is written through it for one unit is read back for the next.
    static UnitData none;
    return none;
}
