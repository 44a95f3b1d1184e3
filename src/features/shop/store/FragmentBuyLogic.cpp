/*
 * Keeps the commodity and count between opening the window and sending the exchange. ShowView has
 * to succeed first, as the other methods dereference what it stores. Without a row it opens
 * nothing.
 */
#include "shop/store/FragmentBuyLogic.h"

#include "core/ScriptOverride.h"
#include "shop/store/FragmentBuyView.h"
#include "shop/store/NetMsg_Store.h"
#include "shop/store/StoreItemHolder.h"
#include "shop/store/StoreTables.h"
#include "ui/UIManager.h"

#include <algorithm>

void FragmentBuyLogic::ShowView(const std::shared_ptr<CommodityData>& commodity)
{
    SCRIPT_OVERRIDE("FragmentBuyLogic", "ShowView", commodity);
    if (const auto row = commodity->cfg())
    {
        m_commodity = commodity;
        m_cfg = row;
        m_buyCount = 1;
        UIManager::Instance().ShowView<FragmentBuyView>();
    }
}

int32_t FragmentBuyLogic::MaxBuyCount() const
{
    constexpr int32_t MostAtOnce = 999;
    // An exchangeTime of 0 means no limit; otherwise 5 with 3 already exchanged leaves 2.
    return m_cfg->exchangeTime == 0 ? MostAtOnce : std::max(m_cfg->exchangeTime - m_commodity->exchangeCount, 0);
}

void FragmentBuyLogic::SetBuyCount(int32_t count)
{
    // The lower bound is applied last, so the count is 1 even when nothing is left; std::clamp
    // would not allow a maximum of 0 there.
    m_buyCount = std::max(std::min(count, MaxBuyCount()), 1);
}

void FragmentBuyLogic::Buy() const
{
    NetMsg_Store::SendExchangeCommodity(m_commodity->id, m_buyCount);
    UIManager::Instance().CloseView<FragmentBuyView>();
}
