/*
 * Loads the world boss tables and answers what takes more than a key: the settings row, the price
 * of a revival and the reward of a rank. Prices and rewards stay raw cell text and are parsed anew
 * at each call.
 */
#include "worldboss/WBTables.h"

#include "playerdata/RewardText.h"
#include "tables/CellParsers.h"
#include "tables/ConfigMgr.h"
#include "util/Numbers.h"

#include <algorithm>

void WBCfgHelper::ReLoad()
{
    LoadByPath(ConfigMgr::Instance().m_WBCfg);
}

void WBSettingCfgHelper::ReLoad()
{
    LoadByPath(ConfigMgr::Instance().m_WBSettingCfg);
}

void WBBuyBuffCfgHelper::ReLoad()
{
    LoadByPath(ConfigMgr::Instance().m_WBBuyBuffCfg);
}

void WBRankAwardCfgHelper::ReLoad()
{
    LoadByPath(ConfigMgr::Instance().m_WBRankAwardCfg);
}

void WBTaskCfgHelper::ReLoad()
{
    LoadByPath(ConfigMgr::Instance().m_WBTaskCfg);
}

WBSettingCfg WBSettingCfgHelper::Settings()
{
    const auto row = Instance().GetCfg("1");
    return row ? *row : WBSettingCfg();
}

int32_t WBSettingCfg::CdCost(int32_t boughtCount) const
{
    const auto prices = SplitCell(cdCost, ';');
    // With "10;20;50", 0 earlier purchases cost 10, 2 cost 50, and 7 still cost 50.
    return prices.empty() ? 0 : ParseInt(prices[std::clamp<size_t>(boughtCount, 0, prices.size() - 1)]);
}

std::string WBRankAwardCfg::AwardOf(const std::vector<std::shared_ptr<const WBRankAwardCfg>>& rows, int32_t rank)
{
    for (size_t i = rows.size(); i-- > 0;) // of two rows for a rank the later one counts
    {
        const int32_t next = i + 1 < rows.size() ? rows[i + 1]->offset : 0;
        const bool isLast = next == 0;
        // With offsets 1, 4 and 10, rank 5 gets the row at 4, rank 10 the last row, and rank 11
        // nothing.
        if (isLast ? rank == rows[i]->offset : rows[i]->offset <= rank && rank < next)
        {
            return rows[i]->award;
        }
    }
    return {};
}

std::vector<TagItemInfo> WBRankAwardCfgHelper::GetCfg(int32_t rank) const
{
    return ParseRewards(WBRankAwardCfg::AwardOf(GetAllCfg(), rank), ',', '~');
}
