#pragma once

#include "ui/UIBaseView.h"

/// The window of MagicHandbookLogic: types on the left, cards on the right.
class MagicHandbookView : public UIBaseView
{
    COMPONENT(MagicHandbookView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::UI_MagicHandbook;

    void UpdateView() const;

private:
    void InitViewProperty() override;
    void OnBindViewElements() override;
    void OnShowView() override { UpdateView(); }

    void UpdateSelectList() const;
    void UpdateMagicList() const;
};
