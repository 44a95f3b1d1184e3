#pragma once

#include "ui/UIBaseView.h"

/// A page of the difficulties, the player's score, and the ways to store and rules.
class TeamBattleMainView : public UIBaseView
{
    COMPONENT(TeamBattleMainView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::UI_TeamBattleMainView;

    void UpdateView() const;

private:
    void InitViewProperty() override { SetNormalViewProperty(); }
    void OnBindViewElements() override;
    void OnShowView() override;

    void UpdateBossItem() const;
    void ShowOtherView() const;
    void UpdatePageItem() const;
    void UpdateRedPoint() const;

    Ref<SceneObject> m_pageMark; // the first one; the others are its copies
};
