#pragma once

#include "pve/battletower/BattleTowerDataMgr.h"
#include "ui/BaseView.h"

#include <array>

class BattleLayerBossItem;
class PartItemIcon;

/// The floors that come next, who stands on them, and what they bring. After a won group they come into sight with an
/// effect, once.
class UIBattleTowerMainIntoView : public FRP::BaseView<UIBattleTowerMainIntoView, BattleTowerDataMgr::Data>
{
    COMPONENT(UIBattleTowerMainIntoView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::BattleTowerMainIntoView;
    static constexpr int32_t LayerCount = 3;

    FRP::IEventStream<FP::Dummy> OnbattleBtnClick;
    FRP::IEventStream<FP::Dummy> OnresetBtnClick;
    FRP::IEventStream<FP::Dummy> OnchestBtnClick;
    FRP::IEventStream<FP::Dummy> OnstrategyBtnClick;
    /// Also fired by the window itself when there is no group left.
    FRP::EventStream<FP::Dummy> OnbackBtnClick;

    /// The red point of the chests.
    void UpdateHotPoint(bool show);

private:
    void InitViewProperty() override { SetNormalViewProperty(); }
    void OnBindViewElements() override;
    void InitReactiveEvents() override;
    void UpdateDataAndUI(const BattleTowerDataMgr::Data& data) override;
    void AfterShowView() override;
    void BeforeHideView() override { m_entry.Run(); }
    void Activated() override;

    void ShowRewards(BattleTowerServer::IOpenChallengeViewRspMsg& challenge);
    void PlayEntry();
    void ShowAreas(float seconds);

    std::array<Ref<BattleLayerBossItem>, LayerCount> m_floors;
    std::array<Ref<PartItemIcon>, 2> m_rewards;
    RemovalActions m_entry; // the effect's next step
};
