#pragma once

#include "engine/anim/Curve.h"
#include "engine/base/EnumNames.h"
#include "engine/base/Math.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/CallbackList.h"

#include <functional>
#include <vector>

namespace engine
{

enum class TweenStyle : int32_t
{
    Once,
    Loop,
    PingPong,
};
ENUM_NAMES(TweenStyle, Once, Loop, PingPong)

/// Moves one value of its object from `from` to `to`. Runs while enabled, in real time unless asked otherwise.
class Tween : public Component
{
    COMPONENT(Tween, Component)

public:
    float duration = 1;
    float delay = 0;
    Curve curve = Curve::Linear();
    TweenStyle style = TweenStyle::Once;
    bool scaledTime = false;
    /// Every activation plays it from the beginning (effects).
    bool replay = false;

    /// 0 to 1, passes through the curve.
    float Factor() const { return m_factor; }
    void SetFactor(float factor);
    void PlayForward() { Play(true); }
    void PlayBackward() { Play(false); }
    /// From the present factor.
    void Play(bool forward);
    /// Value and all; the next run is a forward one.
    void ResetToStart();
    void JumpToEnd();

    /// (curved factor, finished) on every update.
    std::function<void(float, bool)> onUpdate;
    /// Once at the end of each run, after the last value is set.
    CallbackList onFinished;

    /// All tweens on an object or below it.
    template <class T = Tween>
    static std::vector<T*> Of(const SceneObject& object)
    {
        return object.GetAllInSubtree<T>(true);
    }

    // Those of derived classes call these.
    void OnEnabled() override;
    void OnDisabled() override;
    void OnAnimate() override;

protected:
    /// Sets the value that belongs to a factor from the curve, which may lie beyond 0 and 1.
    virtual void Apply(float factor) = 0;
    /// What Begin does once the new values are set; 0 seconds or less is at the end at once, and the finish list runs
    /// in the next frame, so that it can still be filled.
    void StartAnew(float seconds);

private:
    void SetValue();
    /// True when the run is over.
    bool Move(float seconds);

    float m_factor = 0;
    float m_waited = 0;
    bool m_forward = true;
    bool m_idle = false;            // at its end, though enabled
    bool m_objectComesAlive = true; // when it is enabled next
    int64_t m_since = 0;            // frame of its start
};

/// Of the widget or panel, else of all below.
class TweenAlpha : public Tween
{
    COMPONENT(TweenAlpha, Tween)

public:
    float from = 1;
    float to = 1;
    /// Takes the object's tween or adds one, from = present value, without delay. A running one starts again; its
    /// finish list is empty then.
    static TweenAlpha* Begin(SceneObject& object, float seconds, float alpha);

protected:
    void Apply(float factor) override;
};

class TweenColor : public Tween
{
    COMPONENT(TweenColor, Tween)

public:
    Color from;
    Color to;
    static TweenColor* Begin(SceneObject& object, float seconds, const Color& color);

protected:
    void Apply(float factor) override;
};

class TweenPosition : public Tween
{
    COMPONENT(TweenPosition, Tween)

public:
    Vec3 from{0};
    Vec3 to{0};
    bool worldSpace = false;
    static TweenPosition* Begin(SceneObject& object, float seconds, Vec3 position, bool worldSpace = false);

protected:
    void Apply(float factor) override;
};

/// Angles.
class TweenRotation : public Tween
{
    COMPONENT(TweenRotation, Tween)

public:
    Vec3 from{0};
    Vec3 to{0};
    static TweenRotation* Begin(SceneObject& object, float seconds, Vec3 angles);

protected:
    void Apply(float factor) override;
};

class TweenScale : public Tween
{
    COMPONENT(TweenScale, Tween)

public:
    Vec3 from{1};
    Vec3 to{1};
    static TweenScale* Begin(SceneObject& object, float seconds, Vec3 scale);

protected:
    void Apply(float factor) override;
};

} // namespace engine
