#pragma once

#include "core/PSingleton.h"
#include "core/RemovalAction.h"
#include "shop/StoreType.h"

#include <cstdint>
#include <memory>
#include <vector>

struct tagItemData;
namespace Store
{
class tagCommodity;
}

/// The way into every store:
///
///     StoreMgr::ShowStoreView(eStoreType::ArenaStore, true);
///
/// It also tells the store's windows what the server has done, and sees to it that merchants leave in time.
class StoreMgr : public PSingleton<StoreMgr>
{
public:
    /// As a go-to the store itself opens. Without it the general store gives way to the awakening one, once the player
    /// has that. Tells him why when the store is closed.
    static void ShowStoreView(eStoreType type, bool isGoTo);
    static void ShowStoreViewByInt(int32_t type, bool isGoTo) { ShowStoreView(static_cast<eStoreType>(type), isGoTo); }
    /// Whether he could open it. Tells him nothing.
    static bool CheckCanOpenStore(eStoreType type);

    /// Once per login: hears of what happens to the stores.
    static void Listen();

    // --- merchants

    /// Counts down for those who will leave. Whoever has the VIP level for it keeps them.
    void InitStoreCloseTimer();

    // --- items that exist only to be sold

    /// Offers to sell them, if the player has any.
    void checkAutoSell();
    /// As last offered.
    const std::vector<std::shared_ptr<tagItemData>>& sellItemList() const { return m_sellItemList; }
    void AutoSellItem();

private:
    static void BuyCommodity(eStoreType type, const Store::tagCommodity& bought);
    void StoreCloseTimer();

    std::vector<eStoreType> m_closeList;
    RemovalActions m_storeCloseTimer;
    std::vector<std::shared_ptr<tagItemData>> m_sellItemList;
};
