#pragma once

#include "core/PSingleton.h"
#include "net/SynMapHolder.h"
#include "shop/StoreType.h"

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

struct CommodityCfg;
struct StoreCfg;

struct CommodityData
{
    int32_t id = 0;            // its row in the commodity table
    int32_t count = 0;         // how many are left to buy
    int32_t solt = 0;          // its place in the store
    int32_t exchangeCount = 0; // how often it has been exchanged

    std::shared_ptr<const CommodityCfg> cfg() const;
};
RECORD_FIELDS(CommodityData, id, count, solt, exchangeCount)

enum class eStoreExistType : int32_t
{
    Always,
    Interval, // a merchant, who leaves some time after his last refresh
};
ENUM_NAMES(eStoreExistType, Always, Interval)

/// What a store has for the player.
struct StoreData
{
    std::string id;
    eStoreType type{};
    int32_t refreshNum = 0; // how often he has paid for new goods
    int32_t freeRefreshNum = 0;
    int64_t lastRefreshTime = 0;
    // Of the awakening draw.
    bool isFirstFreeLottery = false;
    bool isFirstPayLottery = false;
    int64_t lastDrawTime = 0;
    int32_t drawTime = 0;            // the first one is free
    int32_t recordGuaranteeTime = 0; // draws since the last good one
    bool refresh = false;            // has new goods that he hasn't seen
    eStoreExistType existType{};
    std::vector<std::shared_ptr<CommodityData>> commodity;

    /// Its row; none, and a box, when the table lacks it.
    std::shared_ptr<const StoreCfg> cfg() const;
    std::shared_ptr<CommodityData> Find(int32_t commodityId) const;

    bool IsMerchant() const { return existType == eStoreExistType::Interval; }
    /// What a merchant's countdown shows: at 0 he leaves.
    int32_t SecondsLeft() const;
    bool HasLeft() const { return IsMerchant() && SecondsLeft() == 0; }
};
RECORD_FIELDS(StoreData, id, type, refreshNum, freeRefreshNum, lastRefreshTime, isFirstFreeLottery, isFirstPayLottery,
              lastDrawTime, drawTime, recordGuaranteeTime, refresh, existType, commodity)

/// The player's stores. Tells the event bus of each that is new, changed or gone; a whole list comes without a word.
class StoreItemHolder : public SynMapHolder<StoreData>, public PSingleton<StoreItemHolder>
{
public:
    StoreItemHolder() : SynMapHolder("type") {}

    std::shared_ptr<StoreData> getStoreByType(eStoreType type) const { return Find(static_cast<int32_t>(type)); }

    bool SynItem(const DataSyn::MsgDataSyn& record);
};
