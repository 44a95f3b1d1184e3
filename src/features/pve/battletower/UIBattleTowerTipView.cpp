#include "pve/battletower/UIBattleTowerTipView.h"

void UIBattleTowerTipView::InitReactiveEvents()
{
    OnbackBtnClick = OnClose = Clicks("offset/Button");
}

void UIBattleTowerTipView::UpdateDataAndUI(const BattleTowerDataMgr::Data&) {}
