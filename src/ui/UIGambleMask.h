#pragma once

#include "core/RemovalAction.h"
#include "ui/UIBaseView.h"

#include <functional>

/// Covers the screen and keeps all touches away while something must not be interrupted. There is one for all: the
/// latest call says how it looks and how long it stays, and whoever closes it closes it for everybody.
class UIGambleMask : public UIBaseView
{
    COMPONENT(UIGambleMask, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::UIGambleMask;

    /// A black screen that fades in, stays and fades out. The result closes it.
    static std::function<void()> Show(float showTime, float continueTime, float hideTime);
    /// Nobody sees this one. It stays until it is closed, or for so many seconds of game time when that is above 0.
    static std::function<void()> Show(float lastTime);
    static void HideView();

private:
    void InitViewProperty() override;
    void OnShowView() override;
    void OnHideView() override { m_cancel.Run(); }

    void Fade(float alpha, float seconds, std::function<void()> then) const;
    void Later(float seconds, std::function<void()> step);

    RemovalActions m_cancel;
};
