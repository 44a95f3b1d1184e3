#pragma once

#include "peakarena/PeakArenaDataMgr.h"
#include "peakarena/PeakResultNext.h"
#include "ui/BaseView.h"

/// After a lost battle of a series: how the series stands, and what would make the player stronger.
class PeakResultLose : public FRP::BaseView<PeakResultLose, PeakArenaDataMgr::DataPointer>
{
    COMPONENT(PeakResultLose, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::PeakResult_Lose;

    FRP::IEventStream<FP::Dummy> OnnextBtnClick;
    FRP::IEventStream<FP::Dummy> OndetailBtnClick; // hidden
    FRP::IEventStream<FP::Dummy> OnequipBtnClick;
    FRP::IEventStream<FP::Dummy> OnstarBtnClick;
    FRP::IEventStream<FP::Dummy> OnskillBtnClick;
    FRP::IEventStream<FP::Dummy> OnmagicBtnClick;

private:
    void InitViewProperty() override;
    void InitReactiveEvents() override;
    void UpdateDataAndUI(const PeakArenaDataMgr::DataPointer& data) override;
    void BeforeHideView() override { m_next.Stop(); }

    PeakResultNext m_next;
};
