/*
 * Shows one purchase as a popup. The amount lives in the logic, so UpdateCount takes no argument
 * and needs no field.
 */
#pragma once

#include "ui/UIBaseView.h"

/// The dialog of TeamBattleExchangeItemLogic.
class TeamBattleExchangeItemView : public UIBaseView
{
    COMPONENT(TeamBattleExchangeItemView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::UI_TeamBattleExchangeItemView;

private:
    void InitViewProperty() override { SetPopupViewProperty(); }
    void OnBindViewElements() override;
    void OnShowView() override;

    void UpdateCount() const;
};
