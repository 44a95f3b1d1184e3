#pragma once

#include "core/PSingleton.h"
#include "net/SynMapHolder.h"

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

struct CommodityData
{
    int32_t id = 0;    // its row in the commodity table
    int32_t count = 0; // how many are left to buy
    int32_t solt = 0;  // its place in the store
    int32_t exchangeCount = 0;
};
RECORD_FIELDS(CommodityData, id, count, solt, exchangeCount)

/// What a store has for the player, by the store's type.
struct StoreData
{
    std::string id;
    int32_t type = 0;
    int32_t refreshNum = 0;
    int32_t freeRefreshNum = 0;
    int64_t lastRefreshTime = 0;
    bool isFirstFreeLottery = false;
    bool isFirstPayLottery = false;
    int64_t lastDrawTime = 0;
    int32_t drawTime = 0;
    int32_t recordGuaranteeTime = 0;
    bool refresh = false; // has new goods that he hasn't seen
    int32_t existType = 0;
    std::vector<std::shared_ptr<CommodityData>> commodity;
};
RECORD_FIELDS(StoreData, id, type, refreshNum, freeRefreshNum, lastRefreshTime, isFirstFreeLottery, isFirstPayLottery,
              lastDrawTime, drawTime, recordGuaranteeTime, refresh, existType, commodity)

class StoreItemHolder : public SynMapHolder<StoreData>, public PSingleton<StoreItemHolder>
{
public:
    StoreItemHolder() : SynMapHolder("type") {}
};
