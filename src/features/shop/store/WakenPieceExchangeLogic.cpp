/*
 * Runs the exchange window: it picks the page of goods to show and counts down to the next
 * refresh. ShowView and SetUpdateState lead to RefreshView, which shows the pieces and the page,
 * works out when new goods are due and starts a tick that renews itself every second. When the
 * time is up, the goods are asked for once. Closing the window stops the tick.
 */
#include "shop/store/WakenPieceExchangeLogic.h"

#include "core/ScriptOverride.h"
#include "functional/AsynUITask.h"
#include "shop/store/ExchangeTimes.h"
#include "shop/store/FragmentBuyLogic.h"
#include "shop/store/NetMsg_Store.h"
#include "shop/store/StoreItemHolder.h"
#include "shop/store/StoreTables.h"
#include "shop/store/WakenPieceExchangeView.h"
#include "ui/UIManager.h"
#include "util/CodeText.h"
#include "util/TimeUtil.h"

#include <algorithm>
#include <fmt/format.h>

namespace
{

constexpr int32_t GoodsPerPage = 8;

// Null unless the window is showing. RefreshView, RefreshData and TurnPage use the result
// unchecked, so they may run only while it is.
WakenPieceExchangeView* ExchangeView()
{
    UIManager& views = UIManager::Instance();
    return views.IsOnShowing(WakenPieceExchangeView::Id) ? views.GetView<WakenPieceExchangeView>() : nullptr;
}

std::string Countdown(int64_t seconds)
{
    // Splits the seconds into days, hours, minutes and seconds: 93784 gives 1 day and 2:3:4.
    return fmt::format("{}{}{}{}:{}:{}{}", Text(TextKey::TimeLeft), seconds / 86400, Text(TextKey::Days),
                       seconds / 3600 % 24, seconds / 60 % 60, seconds % 60, Text(TextKey::UntilRefresh));
}

} // namespace

void WakenPieceExchangeLogic::ShowView(eStoreType type)
{
    SCRIPT_OVERRIDE("WakenPieceExchangeLogic", "ShowView", type);
    m_type = type;
    // RefreshView needs the window, so it waits until the window has really been shown.
    if (UIManager::Instance().ShowView<WakenPieceExchangeView>())
    {
        RefreshView();
    }
}

void WakenPieceExchangeLogic::SetUpdateState()
{
    SCRIPT_OVERRIDE("WakenPieceExchangeLogic", "SetUpdateState");
    if (ExchangeView())
    {
        RefreshView();
    }
}

void WakenPieceExchangeLogic::OnViewClose()
{
    SCRIPT_OVERRIDE("WakenPieceExchangeLogic", "OnViewClose");
    // Running the stored removals cancels the tick that is waiting.
    m_tick.Run();
}

void WakenPieceExchangeLogic::RefreshView()
{
    ExchangeView()->ShowPieces();
    RefreshData();
    const auto row = StoreHelper::Instance().GetStoreCfg(m_type);
    // Stays 0 when the store has no row, which leaves the countdown text alone.
    m_refreshAt = row ? ExchangeTimes::Next(*row, TimeUtil::GetServerTime()) : 0;
    RefreshTime();
}

void WakenPieceExchangeLogic::RefreshData()
{
    SCRIPT_OVERRIDE("WakenPieceExchangeLogic", "RefreshData");
    m_page = 0;
    ExchangeView()->ShowPage();
}

void WakenPieceExchangeLogic::RefreshTime()
{
    SCRIPT_OVERRIDE("WakenPieceExchangeLogic", "RefreshTime");
    // Cancels the waiting tick before a new one is set. Otherwise a refresh between two ticks
    // would start a second chain beside the first.
    m_tick.Run();
    if (ExchangeView())
    {
        GetResfreshText();
        m_tick += MultiTasks::AsynUITask::Run(1, [this] { RefreshTime(); });
    }
}

void WakenPieceExchangeLogic::GetResfreshText()
{
    SCRIPT_OVERRIDE("WakenPieceExchangeLogic", "GetResfreshText");
    if (m_refreshAt == 0)
    {
        return;
    }
    // Never below zero, even when a tick comes late. The text drops parts of a second, so with 400
    // ms left it already reads 0 seconds, while the request waits for a later tick.
    const int64_t left = std::max<int64_t>(m_refreshAt - TimeUtil::GetServerTime(), 0);
    ExchangeView()->SetRefreshTime(Countdown(left / TimeUtil::ONE_SECOND_MILLIS));
    if (left == 0)
    {
        // Cleared before asking, so the ticks that follow don't ask again. RefreshView sets the
        // next time.
        m_refreshAt = 0;
        NetMsg_Store::RefreshExchangeItem(m_type);
    }
}

// --- pages

std::vector<std::shared_ptr<CommodityData>> WakenPieceExchangeLogic::Goods() const
{
    const auto store = StoreItemHolder::Instance().getStoreByType(m_type);
    return store ? store->commodity : std::vector<std::shared_ptr<CommodityData>>();
}

int32_t WakenPieceExchangeLogic::PageCount() const
{
    // Rounds up: 17 goods give (17 + 7) / 8 = 3 pages, and no goods give 0.
    return (static_cast<int32_t>(Goods().size()) + GoodsPerPage - 1) / GoodsPerPage;
}

std::vector<std::shared_ptr<CommodityData>> WakenPieceExchangeLogic::Page() const
{
    const auto goods = Goods();
    // Both ends are held within the goods: of 17, page 2 covers 16 up to 17, a single one. A page
    // past the end comes out empty.
    const auto from = std::min(goods.size(), static_cast<size_t>(m_page * GoodsPerPage));
    const auto to = std::min(goods.size(), from + GoodsPerPage);
    return {goods.begin() + static_cast<ptrdiff_t>(from), goods.begin() + static_cast<ptrdiff_t>(to)};
}

void WakenPieceExchangeLogic::TurnPage(int32_t pages)
{
    if (const int32_t count = PageCount(); count > 1)
    {
        // Adding the count keeps a step back from going negative: from page 0 of 3, -1 gives (0 -
        // 1 + 3) % 3 = 2, the last page.
        m_page = (m_page + pages + count) % count;
        ExchangeView()->ShowPage();
    }
}

void WakenPieceExchangeLogic::OnFragmentItemClick(const std::shared_ptr<CommodityData>& commodity)
{
    SCRIPT_OVERRIDE("WakenPieceExchangeLogic", "OnFragmentItemClick", commodity);
    FragmentBuyLogic::Instance().ShowView(commodity);
}
