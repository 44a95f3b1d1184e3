#pragma once

#include "ui/UIBaseView.h"

#include <cstdint>

struct WBRankAwardCfg;

/// The rules of the world boss.
class WBRuleView : public UIBaseView
{
    COMPONENT(WBRuleView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::WB_RuleView;

private:
    void InitViewProperty() override { SetPopupViewProperty(); }
    void OnBindViewElements() override;
    void OnShowView() override;
};

struct WBRuleLogic
{
    static void ShowLogicView();
};

/// What each rank brings, the player's own first.
class WBRewardRuleView : public UIBaseView
{
    COMPONENT(WBRewardRuleView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::WB_RewardRuleView;

private:
    void InitViewProperty() override { SetPopupViewProperty(); }
    void OnBindViewElements() override;
    void OnShowView() override;

    bool ShowOwn(int32_t rank) const;

    engine::Vec3 m_top{0};      // where the tiers begin without the player's own reward,
    engine::Vec3 m_belowOwn{0}; // and with it
};

struct WBRewardRuleLogic
{
    static void ShowView();
};

/// Ranks with the same reward.
class PartRewardRule : public engine::Component
{
    COMPONENT(PartRewardRule, engine::Component)

public:
    static constexpr const char* Path = "Assets/Prefab/UI/MainCity/WorldBoss/Part_RankRewardItems.prefab";

    void Show(const WBRankAwardCfg& tier) const;
};
