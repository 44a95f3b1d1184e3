#include "pve/battletower/UIBattleTowerChestDescView.h"

void UIBattleTowerChestDescView::InitReactiveEvents()
{
    OnbackBtnClick = OnClose = Clicks("Back");
}

void UIBattleTowerChestDescView::UpdateDataAndUI(const BattleTowerDataMgr::Data&) {}
