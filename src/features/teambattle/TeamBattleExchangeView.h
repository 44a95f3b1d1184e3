#pragma once

#include "ui/UIBaseView.h"

/// The goods of TeamBattleExchangeLogic, and what the player has to pay with.
class TeamBattleExchangeView : public UIBaseView
{
    COMPONENT(TeamBattleExchangeView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::UI_TeamBattleExchangeView;

    void UpdateView() const;

private:
    void InitViewProperty() override { SetPopupViewProperty(); }
    void OnBindViewElements() override;
    void OnShowView() override;
    void OnActive() override { UpdateView(); }
};
