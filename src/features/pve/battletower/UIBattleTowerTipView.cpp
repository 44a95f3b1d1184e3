/*
 * Shows the battle tower's rule text in a scrolling popup, whose one button feeds both the back
 * and the close stream.
 */
#include "pve/battletower/UIBattleTowerTipView.h"

#include "engine/ui/Label.h"
#include "engine/ui/ScrollView.h"

COMPONENT_TYPE(UIBattleTowerTipView) {}

void UIBattleTowerTipView::InitReactiveEvents()
{
    OnbackBtnClick = OnClose = Clicks("offset/Button");
}

void UIBattleTowerTipView::UpdateDataAndUI(const BattleTowerDataMgr::Data& data)
{
    Find<Label>("offset/ScrollView/showLabel")->SetText(data->BattleTowerTip());
    // Comes after SetText, so that the new text is the one being scrolled back.
    Find<ScrollView>("offset/ScrollView")->ResetPosition();
}
