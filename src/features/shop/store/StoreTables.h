#pragma once

#include "shop/StoreType.h"
#include "tables/TableRows.h"
#include "util/RecordFields.h"

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

namespace CONFIG_store
{
struct WakenLotteryRewardPoolCfg;
}

/// A store. Times of day are written "05:00".
struct StoreCfg
{
    int32_t id = 0;
    eStoreType type{};
    int32_t order = 0; // of its tab
    std::string name;
    std::string autoRetime;   // when it gets new goods by itself: "05:00_12:00"
    std::string refreshDay;   // the days of the week on which the exchange does: "1,4"
    int32_t refreshCount = 0; // how often the player may pay for new goods
    std::string refreshCost;  // what each time costs: "10_20_50"
    int32_t costType = 0;     // in this currency
    int32_t showType = 0;     // the currency whose balance stands beside the goods
    int32_t vipLimit = 0;     // from this VIP level on a merchant stays
    int32_t levelLimit = 0;
    int32_t existMin = 0; // minutes that a merchant stays
};
RECORD_FIELDS(StoreCfg, id, type, order, name, autoRetime, refreshDay, refreshCount, refreshCost, costType, showType,
              vipLimit, levelLimit, existMin)

/// What a store may offer.
struct CommodityCfg
{
    int32_t id = 0;
    int32_t goodsId = 0; // the item
    int32_t storeId = 0; // StoreCfg::id
    int32_t count = 0;   // how many of the item one purchase gives
    int32_t costType = 0;
    int32_t cost = 0;
    int32_t superGoods = 0;   // 1 for those that are praised
    int32_t exchangeTime = 0; // how often it can be exchanged; 0 for no limit
};
RECORD_FIELDS(CommodityCfg, id, goodsId, storeId, count, costType, cost, superGoods, exchangeTime)

/// What the tables say of the stores and of the awakening draw. What they lack is told in a box, since somebody has to
/// mend them.
class StoreHelper
{
public:
    using Reward = std::shared_ptr<const CONFIG_store::WakenLotteryRewardPoolCfg>;

    static const StoreHelper& Instance();
    StoreHelper();

    std::shared_ptr<const StoreCfg> GetStoreCfg(eStoreType type) const;
    std::shared_ptr<const StoreCfg> GetStoreCfg(int32_t id) const;
    std::shared_ptr<const CommodityCfg> GetCommodityCfg(int32_t id) const;
    /// All that a store may offer.
    std::vector<int32_t> GetCommdityId(int32_t storeId) const;

    // --- the awakening draw

    /// The items on its panel, each once.
    const std::vector<int32_t>& GetPreviewList() const { return m_previewList; }
    /// The rows in the list of its rewards, one for each item.
    const std::vector<Reward>& RewardMap() const { return m_rewards; }

    /// How many draws bring a good one.
    int32_t GuaranteeeTime = 0;
    // The first currency is asked for while the player has enough of it.
    int32_t FirstDrawConsumeType = 0;
    int32_t FirstOneDrawConsume = 0;
    int32_t FirstTenDrawConsume = 0;
    int32_t SecondDrawConsumeType = 0;
    int32_t SecondOneDrawConsume = 0;
    int32_t SecondTenDrawConsume = 0;

private:
    void ReadRewards();
    void ReadPrices();

    TableRows<StoreCfg> m_stores;
    TableRows<CommodityCfg> m_commodities;
    std::vector<int32_t> m_previewList;
    std::vector<Reward> m_rewards;
};
