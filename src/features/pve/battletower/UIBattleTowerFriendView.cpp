#include "pve/battletower/UIBattleTowerFriendView.h"

void UIBattleTowerFriendView::InitReactiveEvents()
{
    OnbackBtnClick = OnClose = Clicks("BackBtn");
    RequestFriend = {};
}

void UIBattleTowerFriendView::UpdateDataAndUI(const BattleTowerDataMgr::Data&) {}
