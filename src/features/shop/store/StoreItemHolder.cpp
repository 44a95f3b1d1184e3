/*
 * Takes in the server's store records and answers questions about one store, such as its table
 * row, a commodity or the time it has left. SynItem first lets the base class apply a record, then
 * tells the event bus what became of the single store in it. The table lookups go through
 * StoreHelper each time.
 */
#include "shop/store/StoreItemHolder.h"

#include "core/UIEventMgr.h"
#include "net/DataSynHelper.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "shop/store/StoreEvents.h"
#include "shop/store/StoreTables.h"
#include "util/TimeUtil.h"

#include <algorithm>

std::shared_ptr<const CommodityCfg> CommodityData::cfg() const
{
    return StoreHelper::Instance().GetCommodityCfg(id);
}

std::shared_ptr<const StoreCfg> StoreData::cfg() const
{
    return StoreHelper::Instance().GetStoreCfg(type);
}

std::shared_ptr<CommodityData> StoreData::Find(int32_t commodityId) const
{
    const auto found = std::ranges::find(commodity, commodityId, [](const auto& each) { return each->id; });
    return found == commodity.end() ? nullptr : *found;
}

int32_t StoreData::SecondsLeft() const
{
    const auto row = cfg();
    if (!row)
    {
        return 0;
    }
    const int64_t end = lastRefreshTime + row->existMin * TimeUtil::ONE_MINUTE_MILLIS;
    // Whole seconds, rounded down: 59500 ms give 59, and with 999 ms to go the result is already
    // 0, so HasLeft turns true just before the end. The clamp keeps a past end from going
    // negative.
    const int64_t left = (end - TimeUtil::GetServerTime()) / TimeUtil::ONE_SECOND_MILLIS;
    return static_cast<int32_t>(std::clamp<int64_t>(left, 0, INT32_MAX));
}

bool StoreItemHolder::SynItem(const DataSyn::MsgDataSyn& record)
{
    const bool isAddition = record.synoptype() == DataSyn::ADD_SINGLE;
    const bool isChange = record.synoptype() == DataSyn::UPDATE_SINGLE;
    const bool isRemoval = record.synoptype() == DataSyn::REMOVE_SINGLE;
    // Applied before any event goes out, so that listeners who ask the holder find the new state.
    SynData(record);
    if (!isAddition && !isChange && !isRemoval)
    {
        return true;
    }
    const eStoreType type = DataSynHelper::FirstItemOf<StoreData>(record)->type;
    if (isRemoval)
    {
        UIEventMgr::Raise(StoreEvents::CloseStore, type);
        return true;
    }
    const std::shared_ptr<StoreData> store = getStoreByType(type);
    // Ordered by place before the store is handed to listeners; stable, so commodities with equal
    // places keep the server's order.
    std::ranges::stable_sort(store->commodity, {}, [](const auto& commodity) { return commodity->solt; });
    UIEventMgr::Raise(isAddition ? StoreEvents::SyncStore : StoreEvents::SyncStoreNotRefresh, store);
    if (isAddition)
    {
        UIEventMgr::Raise(StoreEvents::TriggerStore, type);
    }
    return true;
}
