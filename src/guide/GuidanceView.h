#pragma once

#include "core/RemovalAction.h"
#include "ui/UIBaseView.h"

#include <functional>

/// The layer over everything with which the guide shows a step. Others use it to keep the player's touches away.
class GuidanceView : public UIBaseView
{
    COMPONENT(GuidanceView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::GuidanceView;

    // --- touches. Times are unscaled.

    /// Keeps them away for so many seconds from now, whatever an earlier call said. While a step is shown nothing
    /// happens.
    static void ShowAsMask(float time);
    /// The same until the next frame.
    static void ShowAsMaskOneFrame() { ShowAsMask(0); }
    /// Ends that early, in the next frame.
    static void HideIfMasked();
    /// Locks all input, also that of the steps, then calls onTimeEnd.
    static void ShowMask(float time, std::function<void()> onTimeEnd = {});

    /// A step has the screen.
    static bool isGuiding();

private:
    enum class ViewState
    {
        Init, // nothing to show
        Guiding,
        Masked,
    };

    void InitViewProperty() override;
    void OnBindViewElements() override;

    void Mask(float time);
    void Unmask();

    ViewState m_state = ViewState::Init;
    Ref<SceneObject> m_collider; // takes every touch
    RemovalActions m_untilUnmasked;
};
