/*
 * Loads the table of score rewards and picks the rows that fit the main role's level.
 */
#include "peakarena/PeakArenaScoreRewardCfg.h"

#include "playerdata/GameData.h"
#include "playerdata/tagPlayerData.h"
#include "tables/ConfigMgr.h"

using NSGameData::GameData;

void PeakArenaScoreRewardCfgHelper::ReLoad()
{
    LoadByPath(ConfigMgr::Instance().m_PeakArenaScoreRewardCfg);
}

std::vector<PeakArenaScoreRewardCfgHelper::Pointer> PeakArenaScoreRewardCfgHelper::GetAdjustAllCfg() const
{
    const int32_t level = GameData::MainRole()->Level();
    auto rows = GetAllCfg();
    // Works on a copy of the list. Both limits count: for levels 10 to 20, 20 stays and 21 goes.
    std::erase_if(rows, [level](const Pointer& row) { return level < row->minLevel || row->maxLevel < level; });
    return rows;
}
