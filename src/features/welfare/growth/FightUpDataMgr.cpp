#include "welfare/growth/FightUpDataMgr.h"

#include "tables/FightingGrowth/FightingGrowthTables.h"
#include "welfare/RewardText.h"

std::vector<TagItemInfo> FightGrowthData::LastUpRewards() const
{
    const auto title = CONFIG_FightingGrowth::FightingGrowthTitle::GetByKey(LastUpKey);
    return title ? ParseRewards(title->rewards, ';', ',') : std::vector<TagItemInfo>();
}
