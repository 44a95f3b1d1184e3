#pragma once

#include "ui/UIBaseView.h"

/// The player bets on a guild: how much, and what it would bring.
class GCompGuessCreationView : public UIBaseView
{
    COMPONENT(GCompGuessCreationView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::GCompMatchGuessCreate;

private:
    void InitViewProperty() override { SetPopupViewProperty(); }
    void OnBindViewElements() override;
    void OnShowView() override;

    void UpdateView() const;
    void SetMenuItem() const;
    void SelectItem() const;
    void MemuClick(bool isOpen) const;
};
