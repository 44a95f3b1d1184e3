#pragma once

#include "pve/battletower/BattleTowerDataMgr.h"
#include "ui/BaseView.h"

#include <cstdint>

/// How high the player's friends have come, page by page.
class UIBattleTowerFriendView : public FRP::BaseView<UIBattleTowerFriendView, BattleTowerDataMgr::Data>
{
    COMPONENT(UIBattleTowerFriendView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::BattleTowerFriendView;

    FRP::EventStream<FP::Dummy> OnbackBtnClick; // or a tap beside the window
    FRP::EventStream<int32_t>
        RequestFriend; // the list was dragged past its end: the page after LastFriendRankPageIndex

private:
    void InitViewProperty() override;
    void OnBindViewElements() override;
    void InitReactiveEvents() override;
    void UpdateDataAndUI(const BattleTowerDataMgr::Data& data) override;
    void AfterShowView() override;
    void AskForMore();
};
