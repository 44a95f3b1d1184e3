#pragma once

#include "engine/ui/CallbackList.h"
#include "engine/ui/UIEvents.h"
#include "engine/ui/Widget.h"

namespace engine
{

class ScrollView;

/// Value 0 to 1, clamped, exact at both ends; the foreground shows the share at once.
class Slider : public Component, public UIEventReceiver
{
    COMPONENT(Slider, Component)

public:
    float Value() const { return m_value; }
    void SetValue(float value);
    /// A sprite that is filled by the value; its child "Foreground" when none is set.
    Ref<Widget> foreground;
    /// Stands at the value; its child "Thumb" when none is set.
    Ref<SceneObject> thumb;
    bool vertical = false; // from below to above
    bool inverted = false;
    int32_t steps = 0; // 0: any value; else the number of places
    /// On every real change, by code too.
    CallbackList onChanged;
    /// Moves this view, and follows it.
    void BindTo(ScrollView* view);

    void OnWake() override;
    void OnFirstFrame() override;

protected:
    void OnPress(bool pressed) override;
    void OnDrag(Vec2 movement) override;
    /// The widget along which touches move the value.
    Widget* Trough() const;

    float m_value = 1;
    Ref<ScrollView> m_view;

private:
    friend class ScrollView;

    void FollowView(float amount);
    /// True when it is another value.
    bool Take(float value);
    void Show();

    float m_dragged = 0; // where the touch stands, not rounded to steps
};

/// A slider that no touch moves.
class ProgressBar : public Slider
{
    COMPONENT(ProgressBar, Slider)

protected:
    void OnPress(bool) override {}
    void OnDrag(Vec2) override {}
};

} // namespace engine
