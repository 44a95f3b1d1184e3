#pragma once

#include "engine/base/Math.h"
#include "engine/scene/SceneObject.h"

namespace engine
{

/// An effect's particles, counted and timed; drawn plainly.
class ParticleSystem : public Component
{
    COMPONENT(ParticleSystem, Component)

public:
    // These act on the children's systems too.
    void Play();
    void Pause();
    /// Living particles end by themselves.
    void Stop();
    /// Without restart (effects in real time).
    void AdvanceBy(float seconds);

    /// While any particle lives or may still come.
    bool IsAlive(bool withChildren = true) const;
    bool IsEmitting() const;
    bool IsPaused() const { return m_paused; }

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
    /// Start size, start speed, gravity and trails.
    void ScaleBy(float factor);

    void OnEnabled() override;
    void OnDisabled() override;
    /// Used by the frame loop.
    void Advance(float seconds);
    float Age() const { return m_age; }

private:
    float m_age = 0;
    float m_stoppedAt = -1;
    bool m_playing = false;
    bool m_paused = false;
};

} // namespace engine
