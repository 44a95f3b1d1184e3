#include "pve/battletower/UIBattleTowerChestView.h"

void UIBattleTowerChestView::InitReactiveEvents()
{
    OntipBtnClick = Clicks("TipBtn");
    OnbackBtnClick = OnClose = Clicks("FanHui");
    OnUseLuck = {};
}

void UIBattleTowerChestView::UpdateDataAndUI(const BattleTowerDataMgr::Data&) {}
