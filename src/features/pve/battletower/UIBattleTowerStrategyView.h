/*
 * Declares a popup over the battle tower data that redraws its list in UpdateDataAndUI and keeps
 * no copy of that data.
 */
#pragma once

#include "pve/battletower/BattleTowerDataMgr.h"
#include "ui/BaseView.h"

/// Who has passed the floors that come next, and with whom.
class UIBattleTowerStrategyView : public FRP::BaseView<UIBattleTowerStrategyView, BattleTowerDataMgr::Data>
{
    COMPONENT(UIBattleTowerStrategyView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::BattleTowerStrategyView;

    // Shares its stream with OnClose, so one click feeds both.
    FRP::IEventStream<FP::Dummy> OnbackBtnClick;

private:
    void InitViewProperty() override { SetPopupViewProperty(); }
    void OnBindViewElements() override;
    void InitReactiveEvents() override;
    void UpdateDataAndUI(const BattleTowerDataMgr::Data& data) override;
};
