#pragma once

#include "guild/GroupCountLogic.h"
#include "ui/BaseView.h"

/// Tells members that their guild will end, and when. Closing it closes the hall too.
class GroupCountView : public FRP::BaseView<GroupCountView, GroupCountViewData>
{
    COMPONENT(GroupCountView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::GroupCoutView;

    FRP::IEventStream<FP::Dummy> OnCancelDismiss;

private:
    void InitViewProperty() override { SetPopupViewProperty(); }
    void InitReactiveEvents() override;
    void AfterShowView() override;
    void UpdateDataAndUI(const GroupCountViewData& data) override;
};
