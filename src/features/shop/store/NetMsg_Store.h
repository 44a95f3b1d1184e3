#pragma once

#include "shop/StoreType.h"

#include <cstdint>
#include <functional>

namespace Store
{
enum eWakenRewardDrawType : int;
}

/// What the player does in the stores. A refusal is shown; what was done is told on the event bus, see StoreEvents.h.
/// The goods themselves come by sync records.
class NetMsg_Store
{
public:
    /// Once per login.
    static void Init();

    /// One of it.
    static void SendBuyCommodity(int32_t commodity);
    static void SendRefreshStore(eStoreType store);
    static void SendOpenStore(eStoreType store);
    /// The player has seen what is new.
    static void SendViewStoreNotify(eStoreType store);

    /// The callback comes before what was drawn is told.
    static void WakenDraw(Store::eWakenRewardDrawType draw, int32_t currency, std::function<void()> whenAnswered);
    static void SendExchangeCommodity(int32_t commodity, int32_t count);
    /// Asks for the new goods of the exchange, when they are due.
    static void RefreshExchangeItem(eStoreType store);
};
