#pragma once

#include "core/RemovalAction.h"
#include "functional/AsynUITask.h"
#include "guide/GuideSupporter.h"
#include "ui/UIBaseView.h"

#include <cstdint>
#include <functional>
#include <memory>
#include <string>
#include <string_view>

class CutoutTexcoord;
class Guidance;
namespace CONFIG_Guidance
{
struct Actions;
}

/// The layer over everything with which the guide shows a step: all is dark but for the target, and a hand points at
/// it. Others use it to keep the player's touches away.
class GuidanceView : public UIBaseView
{
    COMPONENT(GuidanceView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::GuidanceView;
    /// What takes the touches. As a step's target it means the whole screen.
    static constexpr std::string_view BgWidgetName = "UI_Guidance/GuideCollider";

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

    // --- steps

    /// The present step of a guide. One of the two is called, once.
    struct Request
    {
        std::shared_ptr<const Guidance> guide;
        TargetOnScreen target;
        std::function<void()> onFire;   // the player has touched the target, which got his click
        std::function<void()> onCancel; // it can't be done now
    };
    static void Show(Request request);
    /// A step has the screen.
    static bool isGuiding();
    /// Gives up a step that the player needn't do; false when there is none.
    static bool CloseIfWeak();
    /// A step that is given up goes at once, to make room for another one.
    static void FinishCancelling();
    /// Something disappears that may be the target, or hold it.
    static void WhenHiding(const engine::SceneObject& object);

    /// The chat lies over the screen; only what the player must do goes on then.
    static bool SpecialHide() { return s_isChatOpen; }
    /// Hears of the chat. Once per process.
    static void Listen();

private:
    enum class ViewState
    {
        Init, // nothing to show
        Guiding,
        Masked,
    };
    using Step = std::shared_ptr<const CONFIG_Guidance::Actions>;

    void InitViewProperty() override;
    void OnBindViewElements() override;
    void OnUpdate() override;
    void ViewWillDestroy() override;
    void OnApplicationPaused(bool isPaused) override;

    void Mask(float time);
    void Unmask();

    // Showing a step
    void Accept(Request request);
    void Display();
    /// Throws when the step can't be shown.
    void ShowParts(const CONFIG_Guidance::Actions& step);
    void ShowConductress(const CONFIG_Guidance::Actions& step);
    void HideParts() const;
    void Watch(const CONFIG_Guidance::Actions& step);
    void WhenActive(ViewID view);
    void CheckTarget();

    // The hand
    void ResetPosition();
    void MoveHole() const;
    engine::Vec3 PlaceOfTarget() const;
    void TurnHand() const;
    void AwaitTarget();

    // Touches
    void WhenTouched();
    void WhenMissed(engine::Vec2 point);
    void ShowWrongTouch();
    void PassOn(engine::Vec2 point) const;
    void Fire();

    // Its end
    void CancelCurrent();
    void Cancel();
    Request TakeRequest();

    static inline bool s_isChatOpen = false;
    static inline int32_t s_refusals = 0; // one after the other

    ViewState m_state = ViewState::Init;
    Request m_request;
    Step m_step; // the one on the screen
    bool m_isCancelling = false;
    bool m_isTipRunning = false;
    int32_t m_alarms = 0;        // since the hand was in sight
    engine::Vec3 m_lastPlace{0}; // of the target
    bool m_isHoleFollowing = true;
    int32_t m_holeMoves = 0; // that are left: each costs a redraw of the dark layer

    Ref<SceneObject> m_collider;
    Ref<CutoutTexcoord> m_dark;
    Ref<SceneObject> m_hand;
    Ref<SceneObject> m_particles;
    Ref<SceneObject> m_scaleTip;
    Ref<SceneObject> m_conductress;

    const MultiTasks::EndFrameTask m_cancelAtFrameEnd{[view = Ref<GuidanceView>(this)]
                                                      {
                                                          if (view && view->m_isCancelling)
                                                          {
                                                              view->Cancel();
                                                          }
                                                      }};
    RemovalActions m_untilUnmasked;
    RemovalActions m_untilEnded; // what watches the step
    RemovalActions m_untilInSight;
};
