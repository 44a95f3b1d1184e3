/*
 * Offers donations in a popup that rereads the level's total bonus from its logic each time it
 * becomes active.
 */
#pragma once

#include "ui/UIBaseView.h"

/// What a donation costs and brings.
class GroupCopyDonateView : public UIBaseView
{
    COMPONENT(GroupCopyDonateView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::GroupCopyDonateView;

    void UpdateView();

private:
    void InitViewProperty() override { SetPopupViewProperty(); }
    void OnBindViewElements() override;
    void OnActive() override { UpdateView(); }
};
