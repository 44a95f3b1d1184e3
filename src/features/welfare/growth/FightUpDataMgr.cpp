/*
 * Looks up the last title and parses its rewards; a key without a row gives none.
 */
#include "welfare/growth/FightUpDataMgr.h"

#include "playerdata/RewardText.h"
#include "tables/FightingGrowth/FightingGrowthTables.h"

std::vector<TagItemInfo> FightGrowthData::LastUpRewards() const
{
    const auto title = CONFIG_FightingGrowth::FightingGrowthTitle::GetByKey(LastUpKey);
    return title ? ParseRewards(title->rewards, ';', ',') : std::vector<TagItemInfo>();
}
