#pragma once

#include "ui/UIBaseView.h"

/// The members one beside the other, then what the wave has brought, and at last the way on.
class TeamBattleWinView : public UIBaseView
{
    COMPONENT(TeamBattleWinView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::UI_TeamBattleWinView;

    static void ShowView();
    /// Whom the player can ask for friendship.
    void UpdateFriendState() const;

private:
    void InitViewProperty() override;
    void OnBindViewElements() override;

    void UpdateView();
    void ShowMembers() const;
    void ShowReward() const;
};
