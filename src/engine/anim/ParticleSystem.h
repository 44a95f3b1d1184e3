#pragma once

#include "engine/base/Math.h"
#include "engine/scene/SceneObject.h"

#include <vector>

namespace engine
{

/// An effect's particles, counted and timed; drawn plainly.
class ParticleSystem : public Component
{
    COMPONENT(ParticleSystem, Component)

public:
    // These act on the systems below too.

    /// Goes on after a pause; else begins anew, unless it is playing.
    void Play();
    void Pause();
    /// Living particles end by themselves.
    void Stop();
    /// Moves on without a restart. From then on it moves only so, until it is played again: effects that run in real
    /// time call this in every frame.
    void AdvanceBy(float seconds);

    /// While any particle lives or may still come.
    bool IsAlive(bool withChildren = true) const;
    /// Whether new particles may still come; also while paused.
    bool IsEmitting() const;
    bool IsPaused() const { return m_state == State::Paused; }

    bool playOnEnabled = true;
    float startDelay = 0;
    float duration = 5;
    bool looping = false;
    float rate = 10; // particles a second
    float startLifetime = 1;
    float startSize = 10;
    float startSpeed = 20;
    float startRotation = 0;
    float gravity = 0;
    Color startColor = Color::White();
    /// Start size, start speed and gravity.
    void ScaleBy(float factor);

    /// Seconds since it began, the start delay included.
    float Age() const { return m_age; }
    /// The age at which the last particle is born; later than now while it is emitting.
    float LastBirth() const;

    /// Those on active objects, in no order.
    static const std::vector<ParticleSystem*>& Running();

    void OnEnabled() override;
    void OnDisabled() override;
    void OnAnimate() override;

private:
    enum class State
    {
        Idle,
        Playing,
        Paused,
        ByHand, // moves only by AdvanceBy
    };
    template <class F>
    void ForSubtree(F call) const;
    void Begin(State state);

    State m_state = State::Idle;
    float m_age = 0;
    float m_stoppedAt = -1;
    size_t m_place = 0; // in the list of running ones
};

} // namespace engine
