/*
 * Stands between the gold hand's window, the player's data and the server. The window's buttons
 * lead to UseOnce and UseContinuously, which check the allowance and send a request. Results come
 * back through BuyOneSuccess and ContinuousBuySuccess, which hand them to the window only while it
 * is showing.
 */
#include "shop/market/UIGoldpointLogic.h"

#include "core/ScriptOverride.h"
#include "playerdata/GameData.h"
#include "playerdata/OpenLevelLimitHelper.h"
#include "playerdata/PrivilegeDataMgr.h"
#include "playerdata/tagPlayerData.h"
#include "protocol/MainService/MainService.pb.h"
#include "protocol/Privilege/Privilege.pb.h"
#include "shop/NetMsg_Main.h"
#include "shop/market/UIGoldpointView.h"
#include "tables/chineseString/ChineseString.h"
#include "ui/UIManager.h"
#include "ui/UIMsgBox.h"

#include <algorithm>

void UIGoldpointLogic::Show()
{
    SCRIPT_OVERRIDE("UIGoldpointLogic", "Show");
    if (OpenLevelLimitHelper::CheckOpenIsTips(eOpenLevelType::GOLD_POINT, true))
    {
        UIManager::Instance().ShowView<UIGoldpointView>();
    }
}

void UIGoldpointLogic::ShowPopup(const Callback& callback)
{
    SCRIPT_OVERRIDE("UIGoldpointLogic", "ShowPopup", callback);
    if (!callback)
    {
        return Show();
    }
    UIMsgBox::Ask(ChineseCfgHelper::Instance().GetString("LESS_COIN_USE_GOLDHAND"), [] { Show(); });
}

bool UIGoldpointLogic::IsShow()
{
    SCRIPT_OVERRIDE_RESULT("UIGoldpointLogic", "IsShow");
    return UIManager::Instance().IsOnShowing(UIGoldpointView::Id);
}

void UIGoldpointLogic::Hide()
{
    SCRIPT_OVERRIDE("UIGoldpointLogic", "Hide");
    UIManager::Instance().CloseView<UIGoldpointView>();
}

// Without an open window the purchase is not shown or kept for later.
void UIGoldpointLogic::BuyOneSuccess(const Purchase& purchase)
{
    SCRIPT_OVERRIDE("UIGoldpointLogic", "BuyOneSuccess", purchase);
    if (IsShow())
    {
        UIManager::Instance().GetView<UIGoldpointView>()->ShowPurchase(purchase);
    }
}

void UIGoldpointLogic::ContinuousBuySuccess(const std::vector<Purchase>& purchases)
{
    SCRIPT_OVERRIDE("UIGoldpointLogic", "ContinuousBuySuccess", purchases);
    if (IsShow())
    {
        UIManager::Instance().GetView<UIGoldpointView>()->ShowPurchases(purchases);
    }
}

int32_t UIGoldpointLogic::UsedTimes()
{
    return GameData::MainRole()->BuyCoinTimes();
}

// The call needs a place for its flag; only the value is used here.
int32_t UIGoldpointLogic::AllowedTimes()
{
    bool isEnabled = false;
    return PrivilegeDataMgr::GetIntVal(Privilege::useCoinTransCount, isEnabled);
}

// Never negative, even if the allowance falls below what was used: 5 allowed and 7 used give 0.
int32_t UIGoldpointLogic::LeftTimes()
{
    return std::max(AllowedTimes() - UsedTimes(), 0);
}

void UIGoldpointLogic::UseOnce()
{
    int32_t limit = 0;
    if (PrivilegeDataMgr::CheckCnt(Privilege::useCoinTransCount, UsedTimes(), limit))
    {
        NetMsg_Main::sendMainMsg(MainService::BUY_COIN);
    }
}

// Nothing is bought yet. This message only asks for an offer; the purchase is sent by
// UIContinuousGoldpointLogic::Confirm. The check is given the size of the batch along with the
// times used.
void UIGoldpointLogic::UseContinuously()
{
    constexpr int32_t Times = 10;
    int32_t limit = 0;
    if (PrivilegeDataMgr::CheckCanUseTime(Privilege::useCoinTransCount, UsedTimes(), Times, limit))
    {
        NetMsg_Main::sendMainMsg(MainService::TO_CONTINUOUS_BUY_COIN);
    }
}
