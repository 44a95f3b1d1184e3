/*
 * Opens, closes and confirms the offer window. Confirming sends the request and closes at once,
 * without waiting for the answer.
 */
#include "shop/market/UIContinuousGoldpointLogic.h"

#include "core/ScriptOverride.h"
#include "protocol/MainService/MainService.pb.h"
#include "shop/NetMsg_Main.h"
#include "shop/market/UIContinuousGoldpointView.h"
#include "ui/UIManager.h"

void UIContinuousGoldpointLogic::Show(const MainService::TagCfgBuyCoin& offer)
{
    SCRIPT_OVERRIDE("UIContinuousGoldpointLogic", "Show", offer);
    // The view shares a copy of the offer, so the caller's message need not outlive this call.
    UIManager::Instance().ShowView<UIContinuousGoldpointView>(
        {.data = std::make_shared<const MainService::TagCfgBuyCoin>(offer)});
}

void UIContinuousGoldpointLogic::Hide()
{
    SCRIPT_OVERRIDE("UIContinuousGoldpointLogic", "Hide");
    UIManager::Instance().CloseView<UIContinuousGoldpointView>();
}

void UIContinuousGoldpointLogic::Confirm()
{
    NetMsg_Main::sendMainMsg(MainService::CONTINUOUS_BUY_COIN);
    Hide();
}
