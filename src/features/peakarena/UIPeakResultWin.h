#pragma once

#include "peakarena/PeakArenaDataMgr.h"
#include "peakarena/PeakResultNext.h"
#include "ui/BaseView.h"

/// After a won battle of a series: the heroes who fought it, and how the series stands.
class UIPeakResultWin : public FRP::BaseView<UIPeakResultWin, PeakArenaDataMgr::DataPointer>
{
    COMPONENT(UIPeakResultWin, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::PeakResult_Win;

    FRP::IEventStream<FP::Dummy> OndetailBtnClick; // hidden
    FRP::IEventStream<FP::Dummy> OnnextBtnClick;

private:
    void InitViewProperty() override;
    void InitReactiveEvents() override;
    void UpdateDataAndUI(const PeakArenaDataMgr::DataPointer& data) override;
    void AfterShowView() override;
    void BeforeHideView() override { m_next.Stop(); }

    PeakResultNext m_next;
};
