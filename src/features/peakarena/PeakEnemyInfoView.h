/*
 * Declares the window that shows the chosen opponent in detail; it only displays, and closing is
 * the one event it offers.
 */
#pragma once

#include "peakarena/PeakArenaDataMgr.h"
#include "ui/BaseView.h"

/// The current enemy and his teams.
class PeakEnemyInfoView : public FRP::BaseView<PeakEnemyInfoView, PeakArenaDataMgr::DataPointer>
{
    COMPONENT(PeakEnemyInfoView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::UIPeakArenaEnemyInfo;

    FRP::IEventStream<FP::Dummy> OncloseBtnClick;

private:
    void InitViewProperty() override { SetTipsProperty(); }
    void OnBindViewElements() override {}
    // The base's OnClose and the public stream are the same one, so a single click serves both.
    void InitReactiveEvents() override { OnClose = OncloseBtnClick = Clicks("offset/BtnClose"); }
    void UpdateDataAndUI(const PeakArenaDataMgr::DataPointer& data) override;

    void ShowHead(const PeakArenaData& data, const PeakArenaService::ArenaData& enemy) const;
};
