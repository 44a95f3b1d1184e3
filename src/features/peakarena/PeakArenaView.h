#pragma once

#include "peakarena/PeakArenaDataMgr.h"
#include "peakarena/PeakArenaHelper.h"
#include "ui/BaseView.h"

#include <cstdint>
#include <functional>
#include <utility>
#include <vector>

class PeakArenaTeamItem;

/// The peak arena's home: the player's place and income, how often he can challenge, and his three teams in the order
/// in which they fight.
class PeakArenaView : public FRP::BaseView<PeakArenaView, PeakArenaDataMgr::DataPointer>
{
    COMPONENT(PeakArenaView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::UIPeakArena;

    FRP::IEventStream<FP::Dummy> OncloseBtnClick;
    FRP::IEventStream<FP::Dummy> OnrankBtnClick; // hidden, as is the reward button
    FRP::IEventStream<FP::Dummy> OnstoreBtnClick;
    FRP::IEventStream<FP::Dummy> OnrecordBtnClick;
    FRP::IEventStream<FP::Dummy> OnruleBtnClick;
    FRP::IEventStream<FP::Dummy> OngetRewardBtnClick;
    FRP::IEventStream<FP::Dummy> OnfuncBtnClick; // what it does, PeakArenaHelper::GetOperateState tells
    FRP::IEventStream<FP::Dummy> OnadjustBtnClick;
    FRP::IEventStream<FP::Dummy> OnswitchBtnClick;

    /// Two of his teams are to change places: their places in the order, from 0.
    FRP::EventStream<std::pair<int32_t, int32_t>> OnTeamSwitchEvt;
    /// He has seen how the last series ended.
    FRP::EventStream<FP::Dummy> BattleResultTipEvt;

    /// Takes the place of OnswitchBtnClick.
    void SetSwitchBtnEvent(std::function<void()> action) const;
    /// Begins or ends the choice of two teams that change places.
    void ShowTeamSwitchBtn();
    /// They have changed places.
    void SignalTeamSwitchSuccess() { isSwitchState = false; }
    /// The seconds until the next challenge.
    void UpdateCDTime(int32_t seconds) const;
    /// Whether a reward for his score waits.
    void SetRedPointState(bool show) const;

private:
    void InitViewProperty() override { SetNormalViewProperty(); }
    void OnBindViewElements() override;
    void InitReactiveEvents() override;
    void UpdateDataAndUI(const PeakArenaDataMgr::DataPointer& data) override;
    void AfterShowView() override;
    void BeforeHideView() override { HideBattleResultTips(); }

    void ShowTeams(const PeakArenaData& data);
    void UpdateOperationArea(PeakArenaOperateState state, const PeakArenaData& data) const;
    /// The team that is to change places with another one.
    void TeamSwitchBtnHandler(int32_t teamId);
    void ConfirmSwitch(int32_t teamId) const;
    void HideBattleResultTips() const;
    void CloseBattleResultTip() const;
    std::vector<PeakArenaTeamItem*> TeamItems() const;

    Ref<SceneObject> m_funcBtn; // its name tells what it does
    int32_t lastTeamID = -1;
    bool isSwitchState = false;
};
