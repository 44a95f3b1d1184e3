#pragma once

#include "util/EnumNames.h"

#include <cstdint>

/// What happens to the stores, on the event bus.
enum class StoreEvents : int32_t
{
    // With the store's record.
    SyncStore,
    SyncStoreNotRefresh,
    // With the server's reply.
    BuyCommodity,
    RefreshStore,
    // With the store's type.
    CloseStore,
    TriggerStore,
    StoreAniFinished, // a merchant has taken his place in the city
                      // With the server's reply.
    ExchangeCommodity,
    WakenRewardDraw,
    RefreshExchangeItem,
    ViewStore,
};
ENUM_NAMES(StoreEvents, SyncStore, SyncStoreNotRefresh, BuyCommodity, RefreshStore, CloseStore, TriggerStore,
           StoreAniFinished, ExchangeCommodity, WakenRewardDraw, RefreshExchangeItem, ViewStore)
