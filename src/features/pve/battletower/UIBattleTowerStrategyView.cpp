#include "pve/battletower/UIBattleTowerStrategyView.h"

void UIBattleTowerStrategyView::InitReactiveEvents()
{
    OnbackBtnClick = OnClose = Clicks("Back");
}

void UIBattleTowerStrategyView::UpdateDataAndUI(const BattleTowerDataMgr::Data&) {}
