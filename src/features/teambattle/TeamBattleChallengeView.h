/*
 * Declares the screen for the team's room. Both of its drawing methods are const, so neither of
 * them can change m_wasShown.
 */
#pragma once

#include "ui/UIBaseView.h"

/// The room of TeamBattleChallengeLogic, where the members stand.
class TeamBattleChallengeView : public UIBaseView
{
    COMPONENT(TeamBattleChallengeView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::UI_TeamBattleTeamView;

    void UpdateView() const;

private:
    void InitViewProperty() override;
    void OnBindViewElements() override;
    void OnShowView() override;

    void UpdateOtherView() const;

    bool m_wasShown = false;
};
