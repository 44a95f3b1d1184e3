#pragma once

#include "ui/UIBaseView.h"

/// The rules of the team battle, over the screen.
class TeamBattleRuleView : public UIBaseView
{
    COMPONENT(TeamBattleRuleView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::UI_TeamBattleRuleView;

    void UpdateView(const std::string& rule) const;

private:
    void InitViewProperty() override;
    void OnBindViewElements() override;
};

struct TeamBattleRuleLogic
{
    static void Show(const std::string& rule);
};
