/*
 * Declares the invitation window and its rows. It draws itself when shown, and RBRecommendLogic
 * calls Refresh after a change.
 */
#pragma once

#include "ui/UIBaseView.h"

struct Invitee;

/// Whom the player can ask for help against a random boss.
class RBRecommendView : public UIBaseView
{
    COMPONENT(RBRecommendView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::RBRecommendView;

    void Refresh();

private:
    void InitViewProperty() override { SetPopupViewProperty(); }
    void OnBindViewElements() override;
    void OnShowView() override { Refresh(); }
    void OnHideView() override { CancelAllCalls(); }

    // Takes the seconds still to wait; 0 leaves the button usable and the label empty.
    void ShowCountDown(int32_t seconds);
};

/// One of them.
class RBPartRecommendItem : public engine::Component
{
    COMPONENT(RBPartRecommendItem, engine::Component)

public:
    static constexpr const char* Path = "Assets/Prefab/UI/MainCity/RandomBoss/Part_YaoQingZhuZhan.prefab";

    // The flag decides which of the two lists a click on the row changes.
    void ShowItem(const Invitee& person, bool isFriend) const;
};
