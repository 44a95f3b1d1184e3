/*
 * Declares a popup whose rows are built once from config and whose only event, the back button,
 * also closes it.
 */
#pragma once

#include "pve/battletower/BattleTowerDataMgr.h"
#include "ui/BaseView.h"

/// What the chests can hold.
class UIBattleTowerChestDescView : public FRP::BaseView<UIBattleTowerChestDescView, BattleTowerDataMgr::Data>
{
    COMPONENT(UIBattleTowerChestDescView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::BattleTowerChestDescView;

    FRP::IEventStream<FP::Dummy> OnbackBtnClick;

private:
    void InitViewProperty() override { SetPopupViewProperty(); }
    void OnBindViewElements() override;
    void InitReactiveEvents() override;
    // The rows depend on the config table alone, so the player's data changes nothing here.
    void UpdateDataAndUI(const BattleTowerDataMgr::Data&) override {}
};
