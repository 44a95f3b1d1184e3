#pragma once

#include "pve/battletower/BattleTowerDataMgr.h"
#include "ui/BaseView.h"

#include <cstdint>
#include <vector>

namespace CONFIG_battleTower
{
struct BattleTowerChestCfg;
}

/// A chest, and how many keys the player has for it.
class BattleTowerChestItem : public engine::Component
{
    COMPONENT(BattleTowerChestItem, engine::Component)

public:
    BattleTowerServer::EKeyType type{};

    void UpdateItem(const CONFIG_battleTower::BattleTowerChestCfg& chest);
    void SetCount(IBattleTowerData& data);
};

/// The chests, and the keys that the player has for them.
class UIBattleTowerChestView : public FRP::BaseView<UIBattleTowerChestView, BattleTowerDataMgr::Data>
{
    COMPONENT(UIBattleTowerChestView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::BattleTowerChestView;

    FRP::IEventStream<FP::Dummy> OntipBtnClick;
    FRP::IEventStream<FP::Dummy> OnbackBtnClick;

    struct UseLuckReq
    {
        BattleTowerServer::EKeyType ty{};
        int32_t number = 0; // as many as one try may use and the player has
    };
    FRP::EventStream<UseLuckReq> OnUseLuck; // a chest was pressed

private:
    void InitViewProperty() override { SetPopupViewProperty(); }
    void OnBindViewElements() override;
    void InitReactiveEvents() override;
    void UpdateDataAndUI(const BattleTowerDataMgr::Data& data) override;
    void UseKeys(BattleTowerServer::EKeyType type) const;

    std::vector<Ref<BattleTowerChestItem>> m_chests;
};
