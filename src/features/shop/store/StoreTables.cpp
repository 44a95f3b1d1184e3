/*
 * Loads the store and commodity tables and gathers from the awakening draw's tables the preview
 * items, the rewards to show, the prices and the guarantee count. The constructor does all the
 * reading, and the instance is handed out as const, so the lookups only search what is already
 * there. Looking up a single row that doesn't exist gives null and an error box, so callers must
 * test the result. GetCommdityId just returns an empty list.
 */
#include "shop/store/StoreTables.h"

#include "core/ErrorBox.h"
#include "tables/CellParsers.h"
#include "tables/CfgCsvHelper.h"
#include "tables/ConfigMgr.h"
#include "tables/TableText.h"
#include "tables/store/WakenLotteryTables.h"
#include "util/Numbers.h"

#include <algorithm>
#include <fmt/format.h>

using CONFIG_store::WakenLotteryDrawCfg;
using CONFIG_store::WakenLotteryRewardPoolCfg;

namespace
{

/// The first row that fits; else none, and a box with the text.
template <class Row, class Fits>
std::shared_ptr<const Row> FindOrTell(const TableRows<Row>& rows, const Fits& fits, const std::string& fault)
{
    const auto found = std::find_if(rows.begin(), rows.end(), fits);
    if (found == rows.end())
    {
        GameUtil::ShowError(fault);
        return nullptr;
    }
    return *found;
}

/// Of a cell such as "16:10": currency and amount.
void ReadPrice(const std::string& cell, int32_t& currency, int32_t& amount)
{
    const auto parts = SplitCell(cell, ':');
    // A cell without exactly two parts leaves currency and amount as they were. ReadPrices builds
    // on that, as an amount still at 0 lets a later row try again.
    if (parts.size() == 2)
    {
        currency = ParseInt(parts[0]);
        amount = ParseInt(parts[1]);
    }
}

} // namespace

const StoreHelper& StoreHelper::Instance()
{
    return TableText::Made<StoreHelper>();
}

StoreHelper::StoreHelper()
    : m_stores(CfgCsvHelper::loadHashtable<StoreCfg, int32_t>(ConfigMgr::Instance().m_StoreCfg, "id")),
      m_commodities(CfgCsvHelper::loadHashtable<CommodityCfg, int32_t>(ConfigMgr::Instance().m_CommodityCfg, "id"))
{
    ReadRewards();
    ReadPrices();
}

void StoreHelper::ReadRewards()
{
    for (const auto& row : WakenLotteryRewardPoolCfg::Values())
    {
        // An item can stand in several rows of the pool; the preview takes its id once, at its
        // first place.
        if (row->isPreview == 1 && std::ranges::count(m_previewList, row->rewardItemId) == 0)
        {
            m_previewList.push_back(row->rewardItemId);
        }
        // Here the whole row is kept, so for an item with several shown rows the first one decides
        // what is displayed.
        if (row->isShow == 1 && std::ranges::none_of(m_rewards, [&](const Reward& reward)
                                                     { return reward->rewardItemId == row->rewardItemId; }))
        {
            m_rewards.push_back(row);
        }
    }
}

void StoreHelper::ReadPrices()
{
    for (const auto& row : WakenLotteryDrawCfg::Values())
    {
        // The first row of type 1 with a usable price wins, because its amount is then no longer
        // 0. Only the first price is tested, yet both are read together.
        if (row->lotteryDrawType == 1 && FirstOneDrawConsume == 0)
        {
            ReadPrice(row->firstConsume, FirstDrawConsumeType, FirstOneDrawConsume);
            ReadPrice(row->secondConsume, SecondDrawConsumeType, SecondOneDrawConsume);
        }
        if (row->lotteryDrawType == 2 && FirstTenDrawConsume == 0)
        {
            // Single and ten-fold draw share the currency fields, so the row read last sets them
            // for both; the amounts are kept apart.
            ReadPrice(row->firstConsume, FirstDrawConsumeType, FirstTenDrawConsume);
            ReadPrice(row->secondConsume, SecondDrawConsumeType, SecondTenDrawConsume);
        }
        // Taken from the first row that has a value other than 0, whatever its draw type.
        if (GuaranteeeTime == 0)
        {
            GuaranteeeTime = row->guaranteeeTime;
        }
    }
}

std::shared_ptr<const StoreCfg> StoreHelper::GetStoreCfg(eStoreType type) const
{
    // Searches the type column, while the int32_t overload below searches the id column. A store
    // type cast to int32_t would therefore pick the other overload and perhaps another row. The
    // fault text is built on every call, even when the row is found.
    return FindOrTell(
        m_stores, [type](const auto& row) { return row->type == type; },
        fmt::format("配置表错误：表中没有类型为{}的商店", static_cast<int32_t>(type)));
}

std::shared_ptr<const StoreCfg> StoreHelper::GetStoreCfg(int32_t id) const
{
    return FindOrTell(
        m_stores, [id](const auto& row) { return row->id == id; }, fmt::format("配置表错误：表中没有id为{}的商店", id));
}

std::shared_ptr<const CommodityCfg> StoreHelper::GetCommodityCfg(int32_t id) const
{
    // A lookup by the key the table was loaded with, not a walk through the rows as for the
    // stores.
    const auto row = m_commodities.Find(id);
    if (!row)
    {
        GameUtil::ShowError(fmt::format("配置表错误：CommodityCfg表中没有id为{}的商品", id));
    }
    return row;
}

std::vector<int32_t> StoreHelper::GetCommdityId(int32_t storeId) const
{
    std::vector<int32_t> ids;
    // Walks the whole table, and the ids come in the table's own order. The argument is compared
    // with the storeId column, not with a store type.
    for (const auto& row : m_commodities)
    {
        if (row->storeId == storeId)
        {
            ids.push_back(row->id);
        }
    }
    return ids;
}
