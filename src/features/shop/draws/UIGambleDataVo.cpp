/*
 * Works out for one kind and count what a draw costs, whether it is free and how long the wait is.
 * Nothing is stored but the shared state and the price row; each answer is computed when asked, so
 * it follows the countdown that other offers write into the same state.
 */
#include "shop/draws/UIGambleDataVo.h"

#include "items/ItemUtils.h"
#include "protocol/GambleService/GambleService.pb.h"
#include "shop/draws/GambleCfg.h"
#include "shop/draws/NetMsg_Gamble.h"
#include "shop/draws/UIGambleDataMgr.h"
#include "ui/SpriteUtil.h"
#include "util/CodeText.h"

using namespace GambleService;

UIGambleDataVo::UIGambleDataVo(std::shared_ptr<GambleData> state, EGambleType kind, ELotteryType count)
    : m_state(std::move(state)), m_kind(kind), m_count(count), m_row(GambleCfgHelper::Instance().getGambleCfg(kind))
{
    // With an empty row in place of none, the methods below can read it without a test.
    if (!m_row)
    {
        m_row = std::make_shared<GambleCfg>();
    }
}

int32_t UIGambleDataVo::freeCount() const
{
    // The first kind has a number for each day: with 5 a day and 2 used, 3 are left. The second
    // has one as soon as its wait is over, and none before.
    switch (m_kind)
    {
    case PRIMARY:
        return m_row->dayFreeCount - m_state->primarycount();
    case MIDDLE:
        return m_state->middletime() < 1 ? 1 : 0;
    default:
        return 0;
    }
}

bool UIGambleDataVo::isCanFree() const
{
    return m_count == ONE && freeCount() > 0 && cdTime() < 1;
}

bool UIGambleDataVo::isShowTime() const
{
    // The second kind counts no free draw while it waits, so its countdown must show regardless.
    // The first shows none once the day's draws are used up.
    return cdTime() > 0 && (m_kind == MIDDLE || freeCount() > 0);
}

int32_t UIGambleDataVo::moneyValue() const
{
    // Six cost as much as one: with a price of 100 in the row, ONE and SIX give 100 and TEN gives
    // 900.
    switch (m_count)
    {
    case ONE:
    case SIX:
        return m_row->moneyNum;
    case TEN:
        return m_row->moneyNum * 9; // one of the ten is a gift
    default:
        return 0;
    }
}

bool UIGambleDataVo::isEnoughMoney() const
{
    return ItemUtils::IsEnoughMoney(m_row->moneyType, moneyValue());
}

std::string UIGambleDataVo::moneyIcon() const
{
    return SpriteUtil::GetSpecialItemImage(std::to_string(static_cast<int32_t>(m_row->moneyType)));
}

std::string UIGambleDataVo::moneyValueLabel() const
{
    return isCanFree() ? Text(TextKey::Free) : std::to_string(moneyValue());
}

std::string UIGambleDataVo::freeLabel() const
{
    if (m_count != ONE)
    {
        return {};
    }
    return freeCount() < 1
               ? Text(TextKey::NoFreeDrawsLeft)
               : Text(TextKey::FreeDrawsLeft) + std::to_string(freeCount()) + "/" + std::to_string(m_row->dayFreeCount);
}

int32_t UIGambleDataVo::cdTime() const
{
    return m_kind == PRIMARY ? m_state->primarytime() : m_kind == MIDDLE ? m_state->middletime() : 0;
}

void UIGambleDataVo::setCdTime(int32_t seconds) const
{
    if (m_kind == PRIMARY)
    {
        m_state->set_primarytime(seconds);
    }
    else if (m_kind == MIDDLE)
    {
        m_state->set_middletime(seconds);
    }
    // The state was changed in place, which no subscriber notices, so it is fired by hand before
    // the server is asked.
    if (seconds < 1)
    {
        UIGambleDataMgr::Instance().FireUpdate();
        NetMsg_Gamble::NotifyServer();
    }
}
