#pragma once

#include "ui/UIBaseView.h"

/// The teams that wait for another member, and the choice of a difficulty.
class TeamBattleJoinView : public UIBaseView
{
    COMPONENT(TeamBattleJoinView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::UI_TeamBattleJoinView;

    /// The choice closes.
    void UpdateView() const;

private:
    void InitViewProperty() override { SetPopupViewProperty(); }
    void OnBindViewElements() override;
    void OnShowView() override { UpdateView(); }

    void ClickSelectBtnEvent() const;
    void ShowTeamList() const;
};
