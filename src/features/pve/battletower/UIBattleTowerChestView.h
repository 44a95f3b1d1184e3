#pragma once

#include "pve/battletower/BattleTowerDataMgr.h"
#include "ui/BaseView.h"

#include <cstdint>

/// The chests, and the keys that the player has for them.
class UIBattleTowerChestView : public FRP::BaseView<UIBattleTowerChestView, BattleTowerDataMgr::Data>
{
    COMPONENT(UIBattleTowerChestView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::BattleTowerChestView;

    FRP::IEventStream<FP::Dummy> OntipBtnClick;
    FRP::IEventStream<FP::Dummy> OnbackBtnClick;

    struct UseLuckReq
    {
        BattleTowerServer::EKeyType ty{};
        int32_t number = 0; // as many as one try may use and the player has
    };
    FRP::EventStream<UseLuckReq> OnUseLuck; // a chest was pressed

private:
    void InitViewProperty() override { SetPopupViewProperty(); }
    void InitReactiveEvents() override;
    void UpdateDataAndUI(const BattleTowerDataMgr::Data& data) override;
};
