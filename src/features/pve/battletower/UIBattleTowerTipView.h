/*
 * Declares a popup that draws a single text from the battle tower data and keeps nothing of its
 * own but a click stream.
 */
#pragma once

#include "pve/battletower/BattleTowerDataMgr.h"
#include "ui/BaseView.h"

/// The rules of the battle tower.
class UIBattleTowerTipView : public FRP::BaseView<UIBattleTowerTipView, BattleTowerDataMgr::Data>
{
    COMPONENT(UIBattleTowerTipView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::BattleTowerTipView;

    // Assigned in InitReactiveEvents together with OnClose.
    FRP::IEventStream<FP::Dummy> OnbackBtnClick;

private:
    void InitViewProperty() override { SetPopupViewProperty(); }
    void InitReactiveEvents() override;
    void UpdateDataAndUI(const BattleTowerDataMgr::Data& data) override;
};
