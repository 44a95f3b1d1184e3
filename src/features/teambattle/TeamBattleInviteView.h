#pragma once

#include "ui/UIBaseView.h"

/// Friends, members of the guild and the world, to be asked into the player's team.
class TeamBattleInviteView : public UIBaseView
{
    COMPONENT(TeamBattleInviteView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::UI_TeamBattleInviteFirendView;

    void UpdateView() const;

private:
    void InitViewProperty() override;
    void OnBindViewElements() override;
    void OnShowView() override { UpdateView(); }

    void ShowPeople() const;
    void ShowWorldInviteView() const;
};
