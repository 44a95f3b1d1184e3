/*
 * Declares the window for choosing an opponent, which draws itself from the arena's data and
 * passes the player's choice on through event streams.
 */
#pragma once

#include "peakarena/PeakArenaDataMgr.h"
#include "ui/BaseView.h"

#include <memory>

/// The enemies whom the server offers for a challenge.
class PeakChoiceEnemyView : public FRP::BaseView<PeakChoiceEnemyView, PeakArenaDataMgr::DataPointer>
{
    COMPONENT(PeakChoiceEnemyView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::UIPeakArenaEnemys;
    using Enemy = std::shared_ptr<const PeakArenaService::ArenaInfo>;

    // Both enemy events carry a shared pointer, so a listener may keep the enemy after the list
    // has changed.
    FRP::EventStream<Enemy> OnEnemyItemClick; // to look at him
    FRP::EventStream<Enemy> ChallengeEnemyEvt;
    FRP::IEventStream<FP::Dummy> OnChangeBtnClick; // for others
    FRP::IEventStream<FP::Dummy> OncloseBtnClick;

private:
    void InitViewProperty() override { SetPopupViewProperty(); }
    void OnBindViewElements() override {}
    void InitReactiveEvents() override;
    void UpdateDataAndUI(const PeakArenaDataMgr::DataPointer& data) override;
};
