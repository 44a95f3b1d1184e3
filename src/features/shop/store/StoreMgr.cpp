/*
 * Opens stores, passes store events on to the windows, counts down merchants and offers sell-only
 * items for sale. Listen connects the event bus to StoreViewLogic and the exchange window's logic;
 * after a purchase, BuyCommodity also writes the new count into the held record. The countdown
 * keeps a list of store types that InitStoreCloseTimer builds and StoreCloseTimer shortens every
 * time it runs. The sale goes in two steps, which share m_sellItemList: checkAutoSell fills it and
 * AutoSellItem sends it off.
 */
#include "shop/store/StoreMgr.h"

#include "core/ErrorBox.h"
#include "core/UIEventMgr.h"
#include "functional/AsynUITask.h"
#include "items/NetMsg_ItemBag.h"
#include "playerdata/GameData.h"
#include "playerdata/tagPlayerData.h"
#include "protocol/Store/Store.pb.h"
#include "shop/store/NetMsg_Store.h"
#include "shop/store/StoreEvents.h"
#include "shop/store/StoreItemHolder.h"
#include "shop/store/StoreTables.h"
#include "shop/store/StoreViewLogic.h"
#include "shop/store/UIAutoSell.h"
#include "shop/store/UIStoreDetial.h"
#include "shop/store/UIStoreView.h"
#include "shop/store/WakenPieceExchangeLogic.h"
#include "tables/items/ItemCfg.h"
#include "ui/UIManager.h"
#include "util/CodeText.h"

#include <utility>

using Store::StoreResponse;

namespace
{

/// The general store has goods that the server prepares when the player comes.
void SendOpenViewMsg(eStoreType type)
{
    // Handed to StoreViewLogic as a callback; for any other store type it sends nothing.
    if (type == eStoreType::General)
    {
        NetMsg_Store::SendOpenStore(type);
    }
}

template <class F>
void HearReply(StoreEvents event, F handler)
{
    UIEventMgr::Register(event,
                         [handler](const ScriptValue& argument)
                         {
                             // An event that carries something other than a store reply is passed
                             // over, so the handler can rely on its reference.
                             if (const auto reply = argument.As<std::shared_ptr<StoreResponse>>())
                             {
                                 handler(*reply);
                             }
                         });
}

} // namespace

void StoreMgr::ShowStoreView(eStoreType type, bool isGoTo)
{
    StoreViewLogic::Instance().ShowView(type, SendOpenViewMsg, isGoTo);
}

bool StoreMgr::CheckCanOpenStore(eStoreType type)
{
    const auto row = StoreHelper::Instance().GetStoreCfg(type);
    // The row is tested first because the level is compared with its limit: with a levelLimit of
    // 20, level 19 is refused and 20 passes. The last condition asks for a record from the server,
    // as a store can be in the table without the player having it.
    return row && GameData::MainRole()->Level() >= row->levelLimit && StoreItemHolder::Instance().getStoreByType(type);
}

void StoreMgr::Listen()
{
    UIEventMgr::Register(StoreEvents::SyncStore,
                         []
                         {
                             StoreViewLogic::Instance().SetUpdateState();
                             // The countdown is rebuilt here only while the store window isn't
                             // showing.
                             if (!UIManager::Instance().IsOnShowing(UIStoreView::Id))
                             {
                                 Instance().InitStoreCloseTimer();
                             }
                         });
    UIEventMgr::Register(StoreEvents::SyncStoreNotRefresh, [] { StoreViewLogic::Instance().ShowNews(); });
    HearReply(StoreEvents::BuyCommodity,
              [](const StoreResponse& reply)
              {
                  // The detail window closes before the purchase is worked into the store's data
                  // and view.
                  UIManager::Instance().CloseView<UIStoreDetial>();
                  BuyCommodity(static_cast<eStoreType>(reply.storetype()), reply.commodity());
              });
    HearReply(StoreEvents::WakenRewardDraw,
              [](const StoreResponse& reply) {
                  StoreViewLogic::Instance().DrawSuccessNotify({reply.rewards().begin(), reply.rewards().end()});
              });
    UIEventMgr::Register(StoreEvents::RefreshStore, [] { StoreViewLogic::Instance().RefreshData(); });
    UIEventMgr::Register(StoreEvents::ViewStore, [] { StoreViewLogic::Instance().RefreshStoreButton(); });
    for (const StoreEvents event : {StoreEvents::ExchangeCommodity, StoreEvents::RefreshExchangeItem})
    {
        UIEventMgr::Register(event,
                             []
                             {
                                 WakenPieceExchangeLogic::Instance().SetUpdateState();
                                 StoreViewLogic::Instance().SetUpdateState(); // it shows what is left of the pieces
                             });
    }
}

void StoreMgr::BuyCommodity(eStoreType type, const Store::tagCommodity& bought)
{
    const auto store = StoreItemHolder::Instance().getStoreByType(type);
    if (!store)
    {
        GameUtil::ShowError(Text(TextKey::StoreDataIsWrong));
        return;
    }
    const auto commodity = store->Find(bought.id());
    if (commodity)
    {
        // The reply's count replaces the stored one; it isn't subtracted. The record is shared
        // through its pointer, so everyone who holds this commodity sees the new count.
        commodity->count = bought.count();
    }
    // Called even when the store no longer has the commodity, so BuySucceed has to cope with null.
    StoreViewLogic::Instance().BuySucceed(commodity);
}

// --- merchants

void StoreMgr::InitStoreCloseTimer()
{
    m_closeList.clear();
    // Ends the earlier countdown before a new one may be added below; otherwise each call would
    // leave one more loop working on the same list.
    m_storeCloseTimer.Run();
    for (const auto& store : StoreItemHolder::Instance().All())
    {
        const auto row = store->IsMerchant() ? store->cfg() : nullptr;
        // Listed are merchants who are still there and whose vipLimit is above the player's level:
        // with a limit of 5, VIP 4 gets the countdown and VIP 5 doesn't. Stores that aren't
        // merchants skip the table lookup.
        if (row && row->vipLimit > GameData::MainRole()->Vip() && !store->HasLeft())
        {
            m_closeList.push_back(store->type);
        }
    }
    if (!m_closeList.empty())
    {
        m_storeCloseTimer += MultiTasks::AsynUITask::RunLoop(1, [this] { StoreCloseTimer(); });
    }
}

void StoreMgr::StoreCloseTimer()
{
    std::vector<eStoreType> ended;
    // Drops the merchants whose time is up and also the types whose record is gone. Only those
    // that still have a record are noted in ended for the event.
    std::erase_if(m_closeList,
                  [&ended](eStoreType type)
                  {
                      const auto store = StoreItemHolder::Instance().getStoreByType(type);
                      if (store && store->HasLeft())
                      {
                          ended.push_back(type);
                      }
                      return !store || store->HasLeft();
                  });
    // With nobody left to wait for, the loop is stopped; InitStoreCloseTimer starts another when
    // needed.
    if (m_closeList.empty())
    {
        m_storeCloseTimer.Run();
    }
    // Raised only after the list and the timer are settled, since a listener may call
    // InitStoreCloseTimer, which clears and refills m_closeList. Inside erase_if that would change
    // the vector while it is being walked.
    for (const eStoreType type : ended)
    {
        UIEventMgr::Raise(StoreEvents::CloseStore, type);
    }
}

// --- items that exist only to be sold

void StoreMgr::checkAutoSell()
{
    // Replaced on each call, so an earlier offer that wasn't taken up doesn't pile up.
    m_sellItemList =
        GameData::Instance().GetItemDataByConsumeType(static_cast<int32_t>(ConsumeType::CONSUME_TYPE_SELL));
    if (!m_sellItemList.empty())
    {
        UIManager::Instance().ShowView<UIAutoSell>();
    }
}

void StoreMgr::AutoSellItem()
{
    UIManager::Instance().CloseView<UIAutoSell>();
    // The exchange empties the list as it hands it over, so a second call can't send the same
    // items again.
    NetMsg_ItemBag::SellItemsRequest(std::exchange(m_sellItemList, {}));
}
