/*
 * Declares the popup that shows one half of the draw's rewards at a time and remembers which half
 * it is.
 */
#pragma once

#include "ui/UIBaseView.h"

/// The list of StoreWatchLogic.
class StoreWatchView : public UIBaseView
{
    COMPONENT(StoreWatchView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::StoreWatchView;

private:
    void InitViewProperty() override { SetPopupViewProperty(); }
    void OnBindViewElements() override;
    void OnShowView() override;

    void BindingData(bool pieces);

    bool m_arePieces = false; // what the list shows
};
