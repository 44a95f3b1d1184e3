#pragma once

#include "engine/base/Math.h"
#include "engine/scene/SceneObject.h"

#include <vector>

namespace engine
{

enum class ParticleShape : int32_t
{
    Glow,
    Disc,
    Smoke,
    Star,
    Petal,
    Streak, // lies along x
    Slash,  // the arc of a blade, open towards negative x
    Ring,
    Circle, // a magic one, with signs
};
ENUM_NAMES(ParticleShape, Glow, Disc, Smoke, Star, Petal, Streak, Slash, Ring, Circle)

/// An effect's particles: sparks, smoke and, one at a time, slashes, rings and flashes.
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
    int32_t burst = 0; // as many are born at the start
    float rate = 10;   // particles a second; 0: only the burst
    float startLifetime = 1;
    float startSize = 10;
    float startSpeed = 20;
    float startRotation = 0; // degrees
    float spin = 0;          // degrees a second
    float gravity = 0;
    float growth = 0.5f; // size at the end of the life, as a share of the start's
    float variety = 0;   // up to this share of size and speed is missing
    Color startColor = Color::White();
    Color endColor = Color::Clear(); // clear: the start's; either way it fades out
    ParticleShape shape = ParticleShape::Glow;
    bool isFlat = false;  // it lies in the object's own x and y and turns with it; else it faces the camera
    float stretch = 1;    // as many times as long, in the direction of its flight
    float radius = 0;     // of the ball on which they are born
    Vec3 direction{0};    // in which they fly; none: outwards
    float spread = 0.25f; // share that each flies outwards all the same
    /// All that is a length.
    void ScaleBy(float factor);

    /// Seconds since it began, the start delay included.
    float Age() const { return m_age; }
    /// The age at which the last particle is born; later than now while it is emitting.
    float LastBirth() const;
    /// The age at which a particle is born, counted from 0.
    float BirthOf(int64_t number) const;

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
