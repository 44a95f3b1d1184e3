#pragma once

#include "ui/UIBaseView.h"

#include <functional>

/// The same button as a view, for whoever wants to skip something else.
class UIPlotSkipView : public UIBaseView
{
    COMPONENT(UIPlotSkipView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::UIPlotSkip;

    static void Show();

    std::function<void()> OnSkipClick;
    /// Has the button call it.
    void AddDelegate();

private:
    void InitViewProperty() override;
};
