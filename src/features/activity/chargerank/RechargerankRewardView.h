#pragma once

#include "ui/UIBaseView.h"

struct ChargeRankTier;

/// Lists the rewards for the places of the ranking.
class RechargerankRewardView : public UIBaseView
{
    COMPONENT(RechargerankRewardView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::UI_RechargerankReward;

private:
    void InitViewProperty() override { SetPopupViewProperty(); }
    void OnBindViewElements() override;
    void OnShowView() override;
};

/// Places with the same reward.
class PartRechargerankReward : public engine::Component
{
    COMPONENT(PartRechargerankReward, engine::Component)

public:
    static constexpr const char* Path = "Assets/Prefab/UI/MainCity/Activity/Part_RechargerankReward.prefab";

    void SetData(const ChargeRankTier& tier) const;
};
