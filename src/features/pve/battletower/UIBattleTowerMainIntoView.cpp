#include "pve/battletower/UIBattleTowerMainIntoView.h"

void UIBattleTowerMainIntoView::InitReactiveEvents()
{
    OnbattleBtnClick = Clicks("BtnContainer/BattleBtn");
    OnresetBtnClick = Clicks("ChongZhi/ResetBtn");
    OnchestBtnClick = Clicks("BaoXiang");
    OnstrategyBtnClick = Clicks("ZuoBian_2/GongLue");
    OnbackBtnClick = OnClose = Clicks("ReturnBtn");
}

void UIBattleTowerMainIntoView::UpdateDataAndUI(const BattleTowerDataMgr::Data&) {}

void UIBattleTowerMainIntoView::UpdateHotPoint(bool) {}
