#pragma once

#include "ui/UIBaseView.h"

/// The battles of one series, each with both teams. PeakArenaBattlefieldDetailLogic opens it.
class PeakArenaBattlefieldDetailView : public UIBaseView
{
    COMPONENT(PeakArenaBattlefieldDetailView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::PeakArenaBattlefieldDetail;

private:
    void InitViewProperty() override;
    void OnBindViewElements() override;
    void OnShowView() override;
};
