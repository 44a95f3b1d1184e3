/*
 * Declares a tips window that reads its rows from the logic singleton and reports clicks through a
 * stream.
 */
#pragma once

#include "ui/BaseView.h"
#include "welfare/growth/FightUpDataMgr.h"
#include "welfare/growth/UIFightUpMethodViewLogic.h"

/// The screens where one way to grow brings power. See UIFightUpMethodViewLogic.
class UIFightUpMethodView : public FRP::BaseView<UIFightUpMethodView, FightUpDataMgr::Data>
{
    COMPONENT(UIFightUpMethodView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::FightUpMethod;

    // Carries the row clicked, which is null when the table lacks it, so subscribers must check.
    FRP::EventStream<UIFightUpMethodViewLogic::Channel> OnFightUpChannelPartChannelItem;

private:
    void InitViewProperty() override { SetTipsProperty(); }
    void InitReactiveEvents() override;
    void UpdateDataAndUI(const FightUpDataMgr::Data& data) override;
};
