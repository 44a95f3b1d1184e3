/*
 * Declares the list window and its cards. Refresh fills a card through ShowItem, which goes on to
 * ShowState and, for a living boss, to ShowBossLeaveTime.
 */
#pragma once

#include "randomboss/RBMainLogic.h"
#include "ui/UIBaseView.h"

/// The random bosses that the player may fight.
class RBMainView : public UIBaseView
{
    COMPONENT(RBMainView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::RBMainView;

    // Public because RBMainLogic::RefreshView calls it when new records have come.
    void Refresh();

private:
    void InitViewProperty() override;
    void OnBindViewElements() override;
    void OnShowView() override;
};

/// One of them.
class RBPartBossItem : public engine::Component
{
    COMPONENT(RBPartBossItem, engine::Component)

public:
    static constexpr const char* Path = "Assets/Prefab/UI/MainCity/RandomBoss/Part_MoShenTaoFa.prefab";

    void ShowItem(const RBBossInfo& boss);

private:
    void ShowState(const RandomBossData& boss);
    // Must follow ShowState, which adds the countdown component.
    void ShowBossLeaveTime(const RandomBossData& boss);
};
