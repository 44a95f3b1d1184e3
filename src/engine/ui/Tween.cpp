/*
 * Moves the alpha, colour, position, rotation or scale of an object over time. Each frame
 * OnAnimate waits out the delay, Move advances m_factor by the style, and SetValue sends it
 * through the curve to the Apply of the derived class. The Begin methods take the present value as
 * the start, and StartAnew then sets up a single forward run. m_since is the frame of the latest
 * start: in that frame the tween doesn't advance.
 */
#include "engine/ui/Tween.h"

#include "engine/scene/World.h"
#include "engine/time/Clock.h"
#include "engine/ui/Panel.h"
#include "engine/ui/Widget.h"

#include <algorithm>
#include <cmath>

namespace engine
{

namespace
{

template <class V>
V Between(const V& from, const V& to, float factor)
{
    return from * (1 - factor) + to * factor; // curves may lead past both ends
}

Color Between(const Color& from, const Color& to, float factor)
{
    const auto part = [factor](float a, float b) { return Between(a, b, factor); };
    return {part(from.r, to.r), part(from.g, to.g), part(from.b, to.b), part(from.a, to.a)};
}

} // namespace

// --- base

COMPONENT_TYPE(Tween)
{
    type.Field("duration", &Tween::duration)
        .Field("delay", &Tween::delay)
        .Field("curve", &Tween::curve)
        .Field("style", &Tween::style)
        .Field("scaledTime", &Tween::scaledTime)
        .Field("replay", &Tween::replay)
        .Method("ResetToStart", &Tween::ResetToStart)
        .Method("PlayForward", &Tween::PlayForward);
}

void Tween::OnEnabled()
{
    // Only when the object itself comes alive. Switching on just the tween, as Play does, must
    // keep the factor, or a backward run from the end would begin at 0.
    if (replay && m_objectComesAlive)
    {
        ResetToStart();
    }
    m_since = Clock::FrameCount();
    m_idle = false;
}

void Tween::OnDisabled()
{
    m_objectComesAlive = IsEnabled(); // the next time; else only the tween was switched off
}

void Tween::SetValue()
{
    World::Guard(*this, "Apply", [this] { Apply(curve.At(m_factor)); });
}

void Tween::SetFactor(float factor)
{
    // 1.3 becomes 1 and -0.2 becomes 0. Only the factor is limited, the curve may still lead
    // beyond.
    m_factor = factor > 0 ? std::min(factor, 1.0f) : 0;
    SetValue();
}

void Tween::ResetToStart()
{
    m_forward = true;
    // The delay is waited for again. Play leaves this alone, so a run that turns back doesn't wait
    // a second time.
    m_waited = 0;
    SetFactor(0);
}

void Tween::JumpToEnd()
{
    SetFactor(1);
}

void Tween::Play(bool forward)
{
    m_forward = forward;
    // Set here as well as in OnEnabled, for a tween that is enabled already, such as an idle one
    // with replay.
    m_idle = false;
    m_since = Clock::FrameCount();
    SetEnabled(true);
    if (delay <= 0 && m_factor == (forward ? 0 : 1))
    {
        SetValue(); // this frame still draws the object, which may stand at the end of its way
    }
}

void Tween::StartAnew(float seconds)
{
    // The callbacks of a run that is cut short are dropped without being called.
    onFinished.Clear();
    delay = 0;
    duration = std::max(seconds, 0.0f);
    style = TweenStyle::Once;
    // Without a duration the factor is at the end already and the value is set here, since Play
    // sets it only at a factor of 0. The next frame's Move then reports the end.
    m_factor = duration > 0 ? 0 : 1;
    if (duration <= 0)
    {
        SetValue();
    }
    Play(true);
}

bool Tween::Move(float seconds)
{
    constexpr float Tolerance = 1e-5f; // frame times add up to a hair less than they should
    // Without a duration one step covers the whole way.
    m_factor += (m_forward ? 1 : -1) * (duration > 0 ? seconds / duration : 1);
    const bool isPast = m_forward ? m_factor >= 1 - Tolerance : m_factor <= Tolerance;
    if (!isPast)
    {
        return false;
    }
    if (style == TweenStyle::Loop && duration > 0)
    {
        // Whole rounds are taken off and the rest is kept: forward 1.25 becomes 0.25, backward
        // -0.25 becomes 0.75. The tolerance makes 0.999995 count as a full round, which leaves a
        // hair below 0 for the clamp.
        m_factor -= std::floor(m_factor + (m_forward ? Tolerance : -Tolerance));
        m_factor = std::clamp(m_factor, 0.0f, 1.0f);
        return false;
    }
    if (style == TweenStyle::PingPong && duration > 0)
    {
        // The way beyond the end is walked back: forward 1.25 turns and becomes 0.75, backward
        // -0.25 becomes 0.25. A frame longer than several ways still turns only once.
        const float beyond = std::fmod(std::abs(m_forward ? m_factor - 1 : m_factor), 1.0f);
        m_forward = !m_forward;
        m_factor = m_forward ? beyond : 1 - beyond;
        return false;
    }
    m_factor = m_forward ? 1 : 0;
    // Loop and PingPong get here only without a duration. They stay at the end and never finish.
    return style == TweenStyle::Once;
}

void Tween::OnAnimate()
{
    // Time runs from the call that started it, not from the beginning of that frame.
    if (m_idle || m_since == Clock::FrameCount())
    {
        return;
    }
    const float seconds = scaledTime ? Clock::FrameTime() : Clock::UnscaledFrameTime();
    m_waited += seconds;
    if (m_waited < delay)
    {
        return;
    }
    // Only the time behind the delay counts: with a delay of 0.5 and 0.48 waited, a frame of 0.03
    // moves by 0.01.
    const bool finished = Move(std::min(seconds, m_waited - delay));
    SetValue();
    // A copy, so that the handler may replace or clear onUpdate while it runs.
    if (const std::function<void(float, bool)> hook = onUpdate)
    {
        World::Guard(*this, "onUpdate", [&] { hook(curve.At(m_factor), finished); });
    }
    // A start in this frame before the call would have returned above, so this one came from Apply
    // or the hook. The new run must not be ended by the old one's finish.
    const bool wasStartedAnew = m_since == Clock::FrameCount();
    if (finished && IsRunning() && !wasStartedAnew)
    {
        // A replayed one stays enabled, so that it hears of its object's next activation.
        m_idle = true;
        // Before the finish list, since a callback may start the tween again and would otherwise
        // be switched off afterwards.
        SetEnabled(replay);
        onFinished.Run(this, "finish list");
    }
}

// --- alpha

COMPONENT_TYPE(TweenAlpha)
{
    type.Field("from", &TweenAlpha::from).Field("to", &TweenAlpha::to);
}

namespace
{

/// The object's widget or panel, else the topmost ones below it: what lies below those fades with them.
template <class Visit>
void ForEachFading(SceneObject& object, Visit visit)
{
    // The widget goes first: on an object with both, the panel isn't visited.
    if (Widget* widget = object.Get<Widget>())
    {
        visit(*widget);
        return;
    }
    if (Panel* panel = object.Get<Panel>())
    {
        visit(*panel);
        return;
    }
    for (SceneObject* child : object.Children())
    {
        ForEachFading(*child, visit);
    }
}

} // namespace

TweenAlpha* TweenAlpha::Begin(SceneObject& object, float seconds, float alpha)
{
    TweenAlpha* tween = object.GetOrAdd<TweenAlpha>();
    bool found = false;
    ForEachFading(object,
                  [&](const auto& fading)
                  {
                      // The first one found gives the start, and Apply sets all of them to the
                      // same alpha. With none, the old start stays.
                      tween->from = found ? tween->from : fading.Alpha();
                      found = true;
                  });
    tween->to = alpha;
    tween->StartAnew(seconds);
    return tween;
}

void TweenAlpha::Apply(float factor)
{
    ForEachFading(*Owner(), [alpha = Between(from, to, factor)](auto& fading) { fading.SetAlpha(alpha); });
}

// --- colour

COMPONENT_TYPE(TweenColor)
{
    type.Field("from", &TweenColor::from).Field("to", &TweenColor::to);
}

TweenColor* TweenColor::Begin(SceneObject& object, float seconds, const Color& color)
{
    TweenColor* tween = object.GetOrAdd<TweenColor>();
    const Widget* widget = object.GetInSubtree<Widget>(true);
    // The same search as in Apply, so the start comes from the widget that will be coloured.
    tween->from = widget ? widget->GetColor() : tween->from;
    tween->to = color;
    tween->StartAnew(seconds);
    return tween;
}

void TweenColor::Apply(float factor)
{
    if (Widget* widget = Owner()->GetInSubtree<Widget>(true))
    {
        widget->SetColor(Between(from, to, factor));
    }
}

// --- position

COMPONENT_TYPE(TweenPosition)
{
    type.Field("from", &TweenPosition::from)
        .Field("to", &TweenPosition::to)
        .Field("worldSpace", &TweenPosition::worldSpace);
}

TweenPosition* TweenPosition::Begin(SceneObject& object, float seconds, Vec3 position, bool worldSpace)
{
    TweenPosition* tween = object.GetOrAdd<TweenPosition>();
    // Set before the run starts, as a reused tween may have been in the other space. The start,
    // the target and Apply must agree on it.
    tween->worldSpace = worldSpace;
    tween->from = worldSpace ? object.Position() : object.LocalPosition();
    tween->to = position;
    tween->StartAnew(seconds);
    return tween;
}

void TweenPosition::Apply(float factor)
{
    const Vec3 position = Between(from, to, factor);
    worldSpace ? Owner()->SetPosition(position) : Owner()->SetLocalPosition(position);
}

// --- rotation

COMPONENT_TYPE(TweenRotation)
{
    type.Field("from", &TweenRotation::from).Field("to", &TweenRotation::to);
}

TweenRotation* TweenRotation::Begin(SceneObject& object, float seconds, Vec3 angles)
{
    TweenRotation* tween = object.GetOrAdd<TweenRotation>();
    tween->from = object.LocalAngles();
    tween->to = angles;
    tween->StartAnew(seconds);
    return tween;
}

void TweenRotation::Apply(float factor)
{
    // Each angle runs as a plain number, not by the shorter way: from 350 to 10 it passes 180.
    Owner()->SetLocalAngles(Between(from, to, factor));
}

// --- scale

COMPONENT_TYPE(TweenScale)
{
    type.Field("from", &TweenScale::from).Field("to", &TweenScale::to);
}

TweenScale* TweenScale::Begin(SceneObject& object, float seconds, Vec3 scale)
{
    TweenScale* tween = object.GetOrAdd<TweenScale>();
    tween->from = object.LocalScale();
    tween->to = scale;
    tween->StartAnew(seconds);
    return tween;
}

void TweenScale::Apply(float factor)
{
    // With a curve that leads to 1.1, a scale from 1 to 2 reaches 2.1 on the way.
    Owner()->SetLocalScale(Between(from, to, factor));
}

} // namespace engine
