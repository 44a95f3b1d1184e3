#pragma once

#include "pve/battletower/BattleTowerDataMgr.h"
#include "ui/BaseView.h"

#include <array>
#include <cstdint>
#include <functional>

class FriendItem;
class PartBattleTowerBoss;

/// The battle tower: how high the player has come, the friend ahead of him, bosses that wait for him, and the sweep.
class UIBattleTowerMainView : public FRP::BaseView<UIBattleTowerMainView, BattleTowerDataMgr::Data>
{
    COMPONENT(UIBattleTowerMainView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::BattleTowerMainView;

    FRP::IEventStream<FP::Dummy> OnfriendClick;
    FRP::IEventStream<FP::Dummy> OnruleClick;
    FRP::IEventStream<FP::Dummy> OnchestClick;
    FRP::IEventStream<FP::Dummy> OnresetClick;
    FRP::IEventStream<FP::Dummy> OnsweepBtnClick;
    FRP::IEventStream<FP::Dummy> OnchallengeClick;
    FRP::IEventStream<FP::Dummy> OncloseClick;

    struct FightBossReq
    {
        int32_t bossCopyId = 0; // the level in which he is fought
        int32_t bossUUID = 0;
    };
    /// What the buttons beside the bosses do.
    void SetFightBtnHandler(std::function<void(const FightBossReq&)> handler);
    /// Fires after each second that the data was counted down by: times are drawn anew. It takes the place of the
    /// stream before, and may be none.
    void SetCountdownTiming(const FRP::IEventStream<FP::Dummy>& ticks);
    /// The red point of the chests.
    void UpdateHotPoint(bool show);

private:
    void InitViewProperty() override { SetNormalViewProperty(); }
    void OnBindViewElements() override;
    void InitReactiveEvents() override;
    void UpdateDataAndUI(const BattleTowerDataMgr::Data& data) override;
    void BeforeHideView() override { m_countdown.Run(); }

    void ShowBosses(IBattleTowerData& data);
    void ShowSweepTimes(BattleTowerServer::IOpenMainViewRspMsg& main);
    void RefreshTimes();

    Ref<FriendItem> m_friend;
    std::array<Ref<PartBattleTowerBoss>, 3> m_bosses;
    std::function<void(const FightBossReq&)> m_onFight;
    RemovalActions m_countdown;
};
