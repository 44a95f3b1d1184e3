#pragma once

#include "ui/UIBaseView.h"

class PartItemIcon;

/// The dialog of ItemComposeLogic. It closes when something is made.
class UIItemComposeView : public UIBaseView
{
    COMPONENT(UIItemComposeView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::UIItemCompose;

private:
    void InitViewProperty() override;
    void OnBindViewElements() override;
    void OnShowView() override;

    void Refresh();

    Ref<PartItemIcon> m_mate;
    Ref<PartItemIcon> m_new;
};
