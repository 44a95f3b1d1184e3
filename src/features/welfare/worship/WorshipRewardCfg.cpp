/*
 * Loads the worship rewards and reads the amount from a cell: "3~20" gives 20, "3" gives 0.
 */
#include "welfare/worship/WorshipRewardCfg.h"

#include "tables/CellParsers.h"
#include "tables/ConfigMgr.h"
#include "util/Numbers.h"

int32_t WorshipRewardCfg::Amount() const
{
    const auto parts = SplitCell(rewardStr, '~');
    return parts.size() > 1 ? ParseInt(parts[1]) : 0;
}

void WorshipRewardCfgHelper::ReLoad()
{
    LoadByPath(ConfigMgr::Instance().m_WorshipRewardCfg);
}
