/*
 * Runs the store window: picks the store to show, fills the view, counts down a merchant's stay
 * and sends refreshes and draws to the server. ShowView checks the store and sets m_storeType
 * before the window opens; InitView binds the tabs and goes on through RefreshView to
 * OnStoreButtonClick, which fills everything for one store and starts the one-second tick of
 * RefreshTime. Records are looked up in StoreItemHolder each time, so a store that has gone shows
 * up as null. Answers from the server come in through SetUpdateState, ShowNews, BuySucceed and
 * DrawSuccessNotify, which do nothing while the window is not showing.
 */
#include "shop/store/StoreViewLogic.h"

#include "core/ScriptOverride.h"
#include "core/UIEventMgr.h"
#include "functional/AsynUITask.h"
#include "hero/RoleMgr.h"
#include "items/rewards/ShowRewardLogic.h"
#include "playerdata/GameData.h"
#include "playerdata/PrivilegeDataMgr.h"
#include "playerdata/tagPlayerData.h"
#include "protocol/Privilege/Privilege.pb.h"
#include "protocol/Store/Store.pb.h"
#include "shop/store/NetMsg_Store.h"
#include "shop/store/StoreEvents.h"
#include "shop/store/StoreItemHolder.h"
#include "shop/store/StoreMgr.h"
#include "shop/store/StoreTables.h"
#include "shop/store/UIStoreView.h"
#include "tables/CellParsers.h"
#include "tables/items/ItemCfgHelper.h"
#include "ui/GameUtil.h"
#include "ui/UIManager.h"
#include "ui/UIMsgBox.h"
#include "ui/UIMsgTips.h"
#include "util/CodeText.h"
#include "util/Numbers.h"
#include "util/TimeUtil.h"

#include <algorithm>
#include <fmt/format.h>
#include <optional>

using MultiTasks::AsynUITask;

namespace
{

// Null while the window is not on screen. Server news and delayed tasks can arrive then, so their
// handlers test the result before they draw.
UIStoreView* StoreView()
{
    return UIManager::Instance().IsOnShowing(UIStoreView::Id) ? UIManager::Instance().GetView<UIStoreView>() : nullptr;
}

/// The general store gives way to the awakening one where nobody asks for the general one itself.
eStoreType InitStoreType(eStoreType type, bool isGoTo)
{
    const bool givesWay = type == eStoreType::General && !isGoTo;
    return givesWay && StoreItemHolder::Instance().getStoreByType(eStoreType::Waken) ? eStoreType::Waken : type;
}

// The result is false whatever the text, so that a check can show its reason and fail in one
// statement.
bool Refuse(const std::string& why)
{
    UIMsgTips::Show(why);
    return false;
}

/// Tells the player why not.
bool CheckCanOpenStore(eStoreType type)
{
    // The first check that fails decides which tip is shown: level, then presence, then departure.
    // A store without a row in the table fails here with no tip from this function.
    const auto row = StoreHelper::Instance().GetStoreCfg(type);
    if (!row)
    {
        return false;
    }
    if (GameData::MainRole()->Level() < row->levelLimit)
    {
        return Refuse(Text(TextKey::StoreNeedsLevel) + std::to_string(row->levelLimit) + Text(TextKey::LevelUnlocksIt));
    }
    const auto store = StoreItemHolder::Instance().getStoreByType(type);
    if (!store)
    {
        return Refuse(Text(TextKey::StoreIsClosed));
    }
    if (store->HasLeft())
    {
        // The record can outlast the merchant's stay. Raising the event lets the window drop his
        // tab, although the player has only tried to open it.
        UIEventMgr::Raise(StoreEvents::CloseStore, type);
        return Refuse(Text(TextKey::StoreHasLeft));
    }
    return true;
}

/// When a store gets new goods by itself.
std::string GetRetime(const StoreCfg& row)
{
    if (row.autoRetime.empty())
    {
        return Text(TextKey::NoAutomaticRefresh);
    }
    const LocalTime now = TimeUtil::GetServerDate();
    const auto times = SplitCell(row.autoRetime, '_');
    for (const std::string_view time : times)
    {
        const auto clock = SplitCell(time, ':');
        // Pairs compare the hour first and then the minute, and a time equal to now counts as
        // past. With "05:00_12:00" it names 12:00 at 05:00 sharp. The first later entry wins, so
        // the times in the cell have to ascend; an entry that is not hour and minute is passed
        // over.
        if (clock.size() == 2 && std::pair(ParseInt(clock[0]), ParseInt(clock[1])) > std::pair(now.hour, now.minute))
        {
            return Text(TextKey::Today) + std::string(time) + Text(TextKey::StoreRefreshes);
        }
    }
    // Nothing is left today, so the first time of the cell is the next one: with "05:00_12:00" and
    // a clock at 13:30, tomorrow at 05:00.
    return Text(TextKey::Tomorrow) + std::string(times.front()) + Text(TextKey::StoreRefreshes);
}

std::string TimeOf(const StoreData& store, const StoreCfg& row, int32_t seconds)
{
    // Only a merchant whom the player's VIP level does not keep gets a countdown. A level equal to
    // vipLimit is enough to keep him, and the seconds are then not used.
    if (!store.IsMerchant() || GameData::MainRole()->Vip() >= row.vipLimit)
    {
        return Text(TextKey::NextRefresh) + GetRetime(row);
    }
    const auto part = [](int32_t number) { return number == 0 ? std::string("00") : std::to_string(number); };
    return Text(TextKey::StoreLeavesIn) + part(seconds / 3600 % 24) + ":" + part(seconds / 60 % 60) + ":" +
           part(seconds % 60) + Text(TextKey::UntilItLeaves) + Text(TextKey::WithVip) + std::to_string(row.vipLimit) +
           Text(TextKey::StoreStaysForever);
}

// Only the three stores listed have a privilege for this. Any other type gets 0, so OnRefreshClick
// goes on to ask for payment.
int32_t FreeRefreshes(eStoreType type)
{
    const std::pair<eStoreType, Privilege::StorePrivilegeNames> privileges[] = {
        {eStoreType::General, Privilege::storeFreeRefreshCnt},
        {eStoreType::Blackmark, Privilege::bmstoreFreeRefreshCnt},
        {eStoreType::Secret, Privilege::mysteryStoreFreeRefreshCnt}};
    for (const auto& [store, privilege] : privileges)
    {
        if (store == type)
        {
            bool isEnabled = false;
            return PrivilegeDataMgr::GetIntVal(privilege, isEnabled, 1);
        }
    }
    return 0;
}

/// Of the next refresh that the player pays for; nothing when the table tells no price for it.
std::optional<int32_t> RefreshCostOf(const StoreData& store, const StoreCfg& row)
{
    const auto costs = SplitCell(row.refreshCost, '_');
    // The refreshes already made serve as the index of the next price. With "10_20_50" and
    // refreshNum 1 the price is 20; with 3 there is none. A negative number becomes a huge index
    // and also yields nothing.
    const auto next = static_cast<size_t>(store.refreshNum);
    return next < costs.size() ? std::optional(ParseInt(costs[next])) : std::nullopt;
}

void PayForRefresh(eStoreType type, eSpecialItemId currency, int32_t cost)
{
    // A true result ends the matter here, and only false lets the request go out. OnDrawClick
    // reads the same function in the same way.
    if (!GameUtil::checkEnoughByType(currency, cost))
    {
        NetMsg_Store::SendRefreshStore(type);
    }
}

/// What the next draws bring for certain.
std::string GetCurrentTipsText(const StoreData& store)
{
    if (store.isFirstFreeLottery)
    {
        return Text(TextKey::FreeDrawIsGuaranteed);
    }
    // The promise for the first paid draw waits until the day's free draw is used. Before that,
    // with the free promise gone, the text falls through to the count below.
    if (store.drawTime >= 1 && store.isFirstPayLottery)
    {
        return Text(TextKey::PaidDrawIsGuaranteed);
    }
    // The draw about to be made is taken off as well. With a guarantee of 10 and 3 draws recorded,
    // 6 are left; with 9 recorded the result is 0, and the text says that the next draw brings it.
    const int32_t left = StoreHelper::Instance().GuaranteeeTime - store.recordGuaranteeTime - 1;
    return left > 0 ? std::to_string(left) + Text(TextKey::DrawsToRareSoulStone) : Text(TextKey::RareSoulStoneNow);
}

} // namespace

// The caller shares ownership, so the record stays alive while he works with it, even if the
// holder lets it go meanwhile.
std::shared_ptr<StoreData> StoreViewLogic::ShownStore() const
{
    return StoreItemHolder::Instance().getStoreByType(m_storeType);
}

// --- opening and closing

UIStoreView* StoreViewLogic::ShowView(eStoreType type, const std::function<void(eStoreType)>& whenOpened, bool isGoTo)
{
    SCRIPT_OVERRIDE_RESULT("StoreViewLogic", "ShowView", type, whenOpened, isGoTo);
    const eStoreType store = InitStoreType(type, isGoTo);
    if (!CheckCanOpenStore(store))
    {
        return nullptr;
    }
    // Set before the window opens, because InitView takes the store from this field and not from
    // an argument.
    m_storeType = store;
    auto* const view = UIManager::Instance().ShowView<UIStoreView>();
    if (view)
    {
        // The callback gets the store really shown, which may be the awakening one although the
        // general one was asked for. It is called without a test, so an empty function must not be
        // passed in.
        whenOpened(store);
        StoreMgr::Instance().checkAutoSell();
    }
    return view;
}

void StoreViewLogic::InitView()
{
    SCRIPT_OVERRIDE("StoreViewLogic", "InitView");
    StoreMgr::Instance().InitStoreCloseTimer(); // of those whose tabs it shows, too
    if (UIStoreView* const view = StoreView())
    {
        if (!ShownStore()) // he has left while another screen lay over the window
        {
            // This picks another store and comes back to InitView. The second pass does not turn
            // in here again, since CheckCanOpenStore has just found a record for the new store.
            return StoreCloseHandler(m_storeType);
        }
        view->BindingStoreTab(m_storeType);
        RefreshView();
    }
}

void StoreViewLogic::RefreshView()
{
    SCRIPT_OVERRIDE("StoreViewLogic", "RefreshView");
    OnStoreButtonClick(m_storeType);
}

void StoreViewLogic::ResetStoreView()
{
    SCRIPT_OVERRIDE("StoreViewLogic", "ResetStoreView");
    m_tick.Run();
    StoreMgr::Instance().InitStoreCloseTimer();
}

void StoreViewLogic::StoreCloseHandler(eStoreType type)
{
    SCRIPT_OVERRIDE("StoreViewLogic", "StoreCloseHandler", type);
    // When another store has closed, only its tab has to go; the goods on screen stay as they are.
    if (type != m_storeType)
    {
        StoreView()->BindingStoreTab(m_storeType);
        return;
    }
    // Falls back to the awakening store if the player has it, otherwise to the general one. If
    // that cannot be opened either, the player is told why and m_storeType keeps its value.
    const eStoreType other = InitStoreType(eStoreType::General, false);
    if (CheckCanOpenStore(other))
    {
        m_storeType = other;
        InitView();
    }
}

// --- showing a store

void StoreViewLogic::SetStoreType(eStoreType type)
{
    SCRIPT_OVERRIDE("StoreViewLogic", "SetStoreType", type);
    m_storeType = type;
}

void StoreViewLogic::OnStoreButtonClick(eStoreType type)
{
    SCRIPT_OVERRIDE("StoreViewLogic", "OnStoreButtonClick", type);
    // The type is kept even if the method returns just below, so the next InitView starts from it.
    SetStoreType(type);
    UIStoreView* const view = StoreView();
    const auto store = ShownStore();
    if (!view || !store)
    {
        return;
    }
    view->SetButtonScrollViewPosition(type);
    view->ActiveStore(type);
    // The awakening store sells draws, so it shows a preview, draw prices and the guarantee. The
    // others show their goods and a balance.
    if (type == eStoreType::Waken)
    {
        view->BindingWakenRewardPreview(StoreHelper::Instance().GetPreviewList());
        RefreshWakenCost();
        view->SetCurrentTips(GetCurrentTipsText(*store));
    }
    else
    {
        view->BindingStoreCommodityData(*store);
        RefreshCost();
    }
    RefreshTime();
    ActiveWakenStoreButtonRedPoint();
    NotifyViewStore();
}

void StoreViewLogic::RefreshTime()
{
    SCRIPT_OVERRIDE("StoreViewLogic", "RefreshTime");
    // Takes off the pending tick first. A click on a tab comes here as well as the tick itself,
    // and without this each click would start another chain of ticks.
    m_tick.Run();
    UIStoreView* const view = StoreView();
    const auto store = ShownStore();
    const auto row = store ? store->cfg() : nullptr;
    // No new tick is set on this path, so the countdown ends by itself once the window or the
    // record is gone. OnStoreButtonClick starts it again.
    if (!view || !row)
    {
        return;
    }
    CountDown(m_storeType);
    // With 60 seconds left the text counts 59, and with 0 it stays at 0 instead of turning
    // negative.
    view->SetRefreshText(TimeOf(*store, *row, std::max(m_nSecD - 1, 0))); // without the second that has begun
    if (store->HasLeft())
    {
        // Leaves without a new tick, so the event is not raised again every second for the same
        // merchant.
        UIEventMgr::Raise(StoreEvents::CloseStore, m_storeType);
        return;
    }
    m_tick += AsynUITask::Run(1, [this] { RefreshTime(); });
}

void StoreViewLogic::CountDown(eStoreType type)
{
    SCRIPT_OVERRIDE("StoreViewLogic", "CountDown", type);
    const auto store = StoreItemHolder::Instance().getStoreByType(type);
    // Stores that are not merchants get 0, which TimeOf does not read for them.
    m_nSecD = store && store->IsMerchant() ? store->SecondsLeft() : 0;
}

void StoreViewLogic::RefreshCost()
{
    SCRIPT_OVERRIDE("StoreViewLogic", "RefreshCost");
    const auto row = StoreHelper::Instance().GetStoreCfg(m_storeType);
    if (row)
    {
        // The balance shown is that of showType, which may differ from costType, the currency a
        // refresh is paid in. The window has to be on screen: the callers test that before they
        // come here.
        const auto currency = static_cast<eSpecialItemId>(row->showType);
        StoreView()->SetCurrency(currency, RoleMgr::GetReward(currency));
    }
}

void StoreViewLogic::RefreshWakenCost()
{
    SCRIPT_OVERRIDE("StoreViewLogic", "RefreshWakenCost");
    const auto store = ShownStore();
    UIStoreView* const view = StoreView();
    view->SetWakenPiece(RoleMgr::GetReward(eSpecialItemId::WAKEN_PIECE));
    // The labels use the same PriceOf as OnDrawClick, so the price shown and the currency sent
    // follow one rule.
    view->SetDrawPrices(PriceOf(Store::oneDraw), PriceOf(Store::tenDraw));
    view->SetFreeDraw(store && store->drawTime < 1);
}

// --- marks of what is new

void StoreViewLogic::ActiveWakenStoreButtonRedPoint()
{
    SCRIPT_OVERRIDE("StoreViewLogic", "ActiveWakenStoreButtonRedPoint");
    if (const auto store = StoreItemHolder::Instance().getStoreByType(eStoreType::Waken))
    {
        // The mark stands for the free draw of the day and goes once drawTime reaches 1.
        StoreView()->SetStoreButtonActive(eStoreType::Waken, store->drawTime < 1);
    }
}

void StoreViewLogic::NotifyViewStore()
{
    SCRIPT_OVERRIDE("StoreViewLogic", "NotifyViewStore");
    const auto store = ShownStore();
    // Only a store marked as refreshed is reported, so switching between tabs without news sends
    // nothing.
    if (store && store->refresh)
    {
        NetMsg_Store::SendViewStoreNotify(m_storeType);
    }
}

void StoreViewLogic::RefreshStoreButton()
{
    SCRIPT_OVERRIDE("StoreViewLogic", "RefreshStoreButton");
    UIStoreView* const view = StoreView();
    // Without a window the loop runs over an empty list, so view is not touched in its body.
    for (const auto& store : view ? StoreItemHolder::Instance().All() : std::vector<std::shared_ptr<StoreData>>())
    {
        // The awakening tab is marked by its free draw instead, in ActiveWakenStoreButtonRedPoint;
        // setting it here from refresh would overwrite that.
        if (store->type != eStoreType::Waken)
        {
            view->SetStoreButtonActive(store->type, store->refresh);
        }
    }
}

// --- what the server has done

void StoreViewLogic::SetUpdateState()
{
    SCRIPT_OVERRIDE("StoreViewLogic", "SetUpdateState");
    if (StoreView())
    {
        InitView(); // a merchant who has just come needs a tab
    }
}

void StoreViewLogic::ShowNews()
{
    UIStoreView* const view = StoreView();
    if (!view)
    {
        return;
    }
    // Tabs are bound again only when one is missing, for instance for a merchant who now stays on.
    if (!view->HasAllTabs())
    {
        view->BindingStoreTab(m_storeType);
    }
    ActiveWakenStoreButtonRedPoint();
    const auto store = ShownStore();
    if (store && m_storeType == eStoreType::Waken)
    {
        RefreshWakenCost();
        view->SetCurrentTips(GetCurrentTipsText(*store));
    }
}

void StoreViewLogic::RefreshData()
{
    SCRIPT_OVERRIDE("StoreViewLogic", "RefreshData");
    if (StoreView())
    {
        RefreshCost();
    }
}

void StoreViewLogic::BuySucceed(const std::shared_ptr<CommodityData>& commodity)
{
    SCRIPT_OVERRIDE("StoreViewLogic", "BuySucceed", commodity);
    UIStoreView* const view = StoreView();
    if (view && commodity)
    {
        view->BuySuccess(commodity);
        RefreshCost();
    }
}

// --- new goods

void StoreViewLogic::OnRefreshClick()
{
    const auto store = ShownStore();
    const auto row = store ? store->cfg() : nullptr;
    if (!row)
    {
        return;
    }
    const auto cost = RefreshCostOf(*store, *row);
    // Either limit ends the refreshes: the count in the table or a list of prices that is too
    // short. With "10_20" and a refreshCount of 5, the third is refused.
    if (store->refreshNum >= row->refreshCount || !cost)
    {
        Refuse(Text(TextKey::NoRefreshesLeft));
        return;
    }
    // While free refreshes remain, the request goes out without a question. When the number used
    // equals the number granted, the player is asked to pay.
    if (store->freeRefreshNum < FreeRefreshes(m_storeType))
    {
        NetMsg_Store::SendRefreshStore(m_storeType);
        return;
    }
    const auto currency = ItemCfgHelper::GetConfig(row->costType);
    const std::string question = Text(TextKey::AskToRefreshFor) + std::to_string(*cost) +
                                 (currency ? currency->name : std::string()) + Text(TextKey::RefreshStore);
    // Store, currency and price are copied into the answer, because the player may be looking at
    // another store by the time he gives it. The balance is checked only then, in PayForRefresh.
    UIMsgBox::Ask(question, [type = m_storeType, costType = static_cast<eSpecialItemId>(row->costType), cost = *cost]
                  { PayForRefresh(type, costType, cost); });
}

// --- awakening draws

StoreViewLogic::Price StoreViewLogic::PriceOf(Store::eWakenRewardDrawType draw) const
{
    const StoreHelper& tables = StoreHelper::Instance();
    const bool isOne = draw == Store::oneDraw;
    const int32_t first = isOne ? tables.FirstOneDrawConsume : tables.FirstTenDrawConsume;
    const int32_t second = isOne ? tables.SecondOneDrawConsume : tables.SecondTenDrawConsume;
    const auto owned = RoleMgr::GetReward(static_cast<eSpecialItemId>(tables.FirstDrawConsumeType));
    // Owning exactly the first price is enough to pay with the first currency. At a price of 10, a
    // player with 9 is asked for the second currency and one with 10 for the first.
    Price price =
        owned < first ? Price{tables.SecondDrawConsumeType, second} : Price{tables.FirstDrawConsumeType, first};
    const auto store = StoreItemHolder::Instance().getStoreByType(eStoreType::Waken);
    // Only the single draw can be free. The currency stays in the result, since OnDrawClick sends
    // it along even when the amount is 0.
    if (isOne && store && store->drawTime < 1)
    {
        price.amount = 0;
    }
    return price;
}

void StoreViewLogic::OnDrawClick(Store::eWakenRewardDrawType draw)
{
    // Clicks are ignored from the request until the flag is cleared, either by the callback given
    // to WakenDraw or when the rewards show.
    if (m_isDrawing)
    {
        return;
    }
    const Price price = PriceOf(draw);
    const bool isGold = price.currency == static_cast<int32_t>(eSpecialItemId::Gold);
    // The balance is checked here only for a draw that costs gold; a free one or one in another
    // currency goes straight to the server.
    if (!isGold || price.amount == 0 || !GameUtil::checkEnoughByType(eSpecialItemId::Gold, price.amount))
    {
        m_isDrawing = true;
        NetMsg_Store::WakenDraw(draw, price.currency, [] { Instance().m_isDrawing = false; });
    }
}

void StoreViewLogic::DrawSuccessNotify(const std::vector<Store::tagReward>& rewards)
{
    constexpr float SecondsToOpen = 0.8f; // of the chest
    SCRIPT_OVERRIDE("StoreViewLogic", "DrawSuccessNotify", rewards);
    UIStoreView* const view = StoreView();
    if (!view)
    {
        return;
    }
    // Set again, because the callback from OnDrawClick may have cleared it already. It now blocks
    // further draws while the chest opens.
    m_isDrawing = true;
    ShowRewardLogic::List items;
    for (const Store::tagReward& reward : rewards)
    {
        items.push_back({.itemID = reward.modelid(), .itemNum = reward.count()});
    }
    view->ProceeBoxEffect(true);
    // Looks the window up when the button is pressed and holds no pointer to it, since the window
    // may have closed by then.
    const auto closeChest = []
    {
        if (UIStoreView* const window = StoreView())
        {
            window->ProceeBoxEffect(false);
        }
    };
    // The items are copied into the task, because the list passed in belongs to the caller and
    // need not outlive this call. Keeping the task in m_chest allows it to be taken off before it
    // runs.
    m_chest += AsynUITask::Run(SecondsToOpen,
                               [this, items, closeChest]
                               {
                                   m_isDrawing = false;
                                   ShowRewardLogic::ShowRewardView(
                                       ShowRewardLogic::RewardID::Store, items,
                                       {.isButtonShow = true, .btnClick = closeChest, .clickShowTip = true});
                               });
    // Runs at once, not after the delay, so prices, free draw and guarantee already follow the new
    // draw while the chest opens.
    SetUpdateState();
}
