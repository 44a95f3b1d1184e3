/*
 * Declares the crusade window and the two parts that its grids repeat, one for a group of rewards
 * and one for a fight. The parts get their data through ShowItem and don't ask the logic
 * themselves.
 */
#pragma once

#include "randomboss/RBCrusadeLogic.h"
#include "ui/UIBaseView.h"

/// The rewards for fighting a random boss, or the log of the fights.
class RBCrusadeView : public UIBaseView
{
    COMPONENT(RBCrusadeView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::RBCrusadeView;

    // Const because it changes only widgets; the tab and the data belong to RBCrusadeLogic.
    void Refresh() const;

private:
    void InitViewProperty() override { SetPopupViewProperty(); }
    void OnBindViewElements() override;
    // Draws at once on showing, so the logic's state must be set before the view is opened.
    void OnShowView() override { Refresh(); }

    void UpdateRewardView() const;
    void UpdateCrusadeView() const;
};

/// Rewards of one kind.
class RBPartCrusadeRewardItem : public engine::Component
{
    COMPONENT(RBPartCrusadeRewardItem, engine::Component)

public:
    // Names the template that UpdateRewardView takes from the pool.
    static constexpr const char* Path = "Assets/Prefab/UI/MainCity/RandomBoss/Part_TaoFaxiangqing_jiangli.prefab";

    void ShowItem(const std::string& title, const std::vector<TagItemInfo>& rewards) const;
};

/// A fight.
class RBPartCrusadeDetailItem : public engine::Component
{
    COMPONENT(RBPartCrusadeDetailItem, engine::Component)

public:
    static constexpr const char* Path = "Assets/Prefab/UI/MainCity/RandomBoss/Part_TaoFaxiangqing.prefab";

    void ShowItem(const BattleNewsData& fight, const std::string& bossName) const;
};
