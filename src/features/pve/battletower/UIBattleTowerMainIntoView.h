#pragma once

#include "pve/battletower/BattleTowerDataMgr.h"
#include "ui/BaseView.h"

#include <cstdint>

/// The floors that come next, who stands on them, and what they bring.
class UIBattleTowerMainIntoView : public FRP::BaseView<UIBattleTowerMainIntoView, BattleTowerDataMgr::Data>
{
    COMPONENT(UIBattleTowerMainIntoView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::BattleTowerMainIntoView;

    FRP::IEventStream<FP::Dummy> OnbattleBtnClick;
    FRP::IEventStream<FP::Dummy> OnresetBtnClick;
    FRP::IEventStream<FP::Dummy> OnchestBtnClick;
    FRP::IEventStream<FP::Dummy> OnstrategyBtnClick;
    FRP::IEventStream<FP::Dummy> OnbackBtnClick;

    /// The red point of the chests.
    void UpdateHotPoint(bool show);

private:
    void InitViewProperty() override { SetNormalViewProperty(); }
    void InitReactiveEvents() override;
    void UpdateDataAndUI(const BattleTowerDataMgr::Data& data) override;
};
