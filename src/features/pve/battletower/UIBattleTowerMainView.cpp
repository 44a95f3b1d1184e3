#include "pve/battletower/UIBattleTowerMainView.h"

void UIBattleTowerMainView::InitReactiveEvents()
{
    OnfriendClick = Clicks("ZuoBian_1/BackBtn1");
    OnruleClick = Clicks("ZuoBian_1/BackBtn3");
    OnchestClick = Clicks("BaoXiang");
    OnresetClick = Clicks("ChongZhi/BackBtn");
    OnsweepBtnClick = Clicks("JinRu/BackBtn");
    OnchallengeClick = Clicks("JinRu/BackBtn1");
    OncloseClick = OnClose = Clicks("ReturnBtn");
}

void UIBattleTowerMainView::UpdateDataAndUI(const BattleTowerDataMgr::Data&) {}

void UIBattleTowerMainView::SetFightBtnHandler(std::function<void(const FightBossReq&)>) {}

void UIBattleTowerMainView::SetCountdownTiming(const FRP::IEventStream<FP::Dummy>&) {}

void UIBattleTowerMainView::UpdateHotPoint(bool) {}
