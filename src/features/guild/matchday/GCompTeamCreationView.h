#pragma once

#include "ui/UIBaseView.h"

#include <vector>

class GCompTeamMember;

/// The player's team of the match day, and who else of his guild could join it.
class GCompTeamCreationView : public UIBaseView
{
    COMPONENT(GCompTeamCreationView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::GCompCreateTeam;

    /// Tells the player too if he has been sent away.
    void UpdateView();

private:
    void InitViewProperty() override { SetNormalViewProperty(); }
    void OnBindViewElements() override;
    void OnShowView() override;
    void OnHideView() override { CancelAllCalls(); }

    void UpdateMembers() const;
    void UpdateOnlineList() const;
    void UpdateButton() const;

    std::vector<Ref<GCompTeamMember>> m_members;
};
