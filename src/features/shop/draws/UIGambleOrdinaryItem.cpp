/*
 * Shows prices, free draws and the countdown of an ordinary kind, and counts that countdown down
 * in the shared state. Each tick first writes the time and then takes a second off. A tick that
 * finds the wait over refreshes the whole card instead, which swaps the waiting label for the free
 * one.
 */
#include "shop/draws/UIGambleOrdinaryItem.h"

#include "engine/ui/Label.h"
#include "protocol/GambleService/GambleService.pb.h"
#include "shop/draws/GamblePrice.h"
#include "shop/draws/UIGambleDataMgr.h"
#include "shop/draws/UIGambleUtils.h"
#include "ui/UIUtility.h"
#include "util/TimeUtil.h"

using engine::Label;
using engine::SceneObject;
using namespace GambleService;

UIGambleOrdinaryItem::UIGambleOrdinaryItem(SceneObject& card, EGambleType kind)
    : itemGo(&card), gambleType(kind), onceDataVo(UIGambleDataMgr::Instance().GetGambleData(kind, ONE))
{
    UIUtility::SetClick(card, "BuyButtonOne", [kind] { UIGambleUtils::TryBuy(kind, ONE); });
    UIUtility::SetClick(card, "BuyButtonTen", [kind] { UIGambleUtils::TryBuy(kind, TEN); });
}

void UIGambleOrdinaryItem::UpdateItem()
{
    if (!itemGo)
    {
        return;
    }
    // Fetched again, because a new reply replaces the state object and the old offer would go on
    // counting in the former one.
    onceDataVo = UIGambleDataMgr::Instance().GetGambleData(gambleType, ONE);
    const bool isWaiting = onceDataVo.isShowTime();
    UIUtility::Find(*itemGo, "FreeTimeLabel")->SetActive(isWaiting);
    UIUtility::Find(*itemGo, "FreeLabel")->SetActive(!isWaiting);
    // The test matters: setFreeTime calls back here when there is no wait, and the two would call
    // each other without end.
    if (isWaiting)
    {
        setFreeTime();
    }
    UIUtility::Find<Label>(*itemGo, "FreeLabel")->SetText(onceDataVo.freeLabel());
    ShowGamblePrice(*itemGo, "MoneyValueOne", onceDataVo);
    ShowGamblePrice(*itemGo, "MoneyValueTen", UIGambleDataMgr::Instance().GetGambleData(gambleType, TEN));
    UIUtility::Find(*itemGo, "BuyButtonOne/HotPoint")->SetActive(onceDataVo.isCanFree());
}

void UIGambleOrdinaryItem::setFreeTime()
{
    if (!onceDataVo.isShowTime())
    {
        return UpdateItem();
    }
    UIUtility::Find<Label>(*itemGo, "FreeTimeLabel/FreeTimeValue")->SetText(TimeUtil::GetCDTime(onceDataVo.cdTime()));
}

void UIGambleOrdinaryItem::UpdatedEverySecond()
{
    // A negative time is left alone. Zero passes, so that the labels change after the end.
    if (!itemGo || onceDataVo.cdTime() < 0)
    {
        return;
    }
    setFreeTime();
    // From 1 the label still shows 1 while the state goes to 0, which makes setCdTime ask the
    // server. The next tick finds 0 and does not ask again.
    if (onceDataVo.cdTime() > 0)
    {
        onceDataVo.setCdTime(onceDataVo.cdTime() - 1);
    }
}
