#pragma once

#include "ui/UIBaseView.h"

/// The difficulties for which the player can found a team.
class TeamBattleCreateView : public UIBaseView
{
    COMPONENT(TeamBattleCreateView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::UI_TeamBattleCreateView;

    void UpdateView() const;

private:
    void InitViewProperty() override { SetPopupViewProperty(); }
    void OnBindViewElements() override;
    void OnShowView() override;
};
