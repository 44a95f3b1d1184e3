/*
 * Keeps the clock of a particle effect; particles aren't stored here, only the ages of their
 * births are worked out. Begin sets the age to zero, OnAnimate or AdvanceBy moves it on, and
 * whether the system emits or lives follows from comparing it with LastBirth. Enabled systems are
 * listed in g_running, where each knows its own place.
 */
#include "engine/anim/ParticleSystem.h"

#include "engine/time/Clock.h"

#include <algorithm>
#include <limits>

namespace engine
{

namespace
{
std::vector<ParticleSystem*> g_running;
}

COMPONENT_TYPE(ParticleSystem)
{
    type.Field("playOnEnabled", &ParticleSystem::playOnEnabled)
        .Field("startDelay", &ParticleSystem::startDelay)
        .Field("duration", &ParticleSystem::duration)
        .Field("looping", &ParticleSystem::looping)
        .Field("burst", &ParticleSystem::burst)
        .Field("rate", &ParticleSystem::rate)
        .Field("startLifetime", &ParticleSystem::startLifetime)
        .Field("startSize", &ParticleSystem::startSize)
        .Field("startSpeed", &ParticleSystem::startSpeed)
        .Field("startRotation", &ParticleSystem::startRotation)
        .Field("spin", &ParticleSystem::spin)
        .Field("gravity", &ParticleSystem::gravity)
        .Field("growth", &ParticleSystem::growth)
        .Field("variety", &ParticleSystem::variety)
        .Field("startColor", &ParticleSystem::startColor)
        .Field("endColor", &ParticleSystem::endColor)
        .Field("shape", &ParticleSystem::shape)
        .Field("isFlat", &ParticleSystem::isFlat)
        .Field("stretch", &ParticleSystem::stretch)
        .Field("radius", &ParticleSystem::radius)
        .Field("direction", &ParticleSystem::direction)
        .Field("spread", &ParticleSystem::spread);
}

const std::vector<ParticleSystem*>& ParticleSystem::Running()
{
    return g_running;
}

template <class F>
void ParticleSystem::ForSubtree(F call) const
{
    for (ParticleSystem* const system : Owner()->GetAllInSubtree<ParticleSystem>(true))
    {
        call(*system);
    }
}

void ParticleSystem::Begin(State state)
{
    m_state = state;
    m_age = 0;
    m_stoppedAt = -1;
}

void ParticleSystem::Play()
{
    ForSubtree(
        [](ParticleSystem& system)
        {
            if (!system.IsRunning())
            {
                return;
            }
            // An idle, stopped or finished system starts from age 0. One that still emits, such as
            // after a pause or when moved by hand, keeps its age and only changes its state.
            if (system.m_state == State::Idle || !system.IsEmitting())
            {
                system.Begin(State::Playing);
            }
            system.m_state = State::Playing;
        });
}

void ParticleSystem::Pause()
{
    ForSubtree([](ParticleSystem& system)
               { system.m_state = system.m_state == State::Idle ? State::Idle : State::Paused; });
}

void ParticleSystem::Stop()
{
    ForSubtree(
        [](ParticleSystem& system)
        {
            // Stopping twice must not move the mark, or the end of the living particles would be
            // put off.
            if (system.IsEmitting())
            {
                system.m_stoppedAt = system.m_age;
            }
        });
}

void ParticleSystem::AdvanceBy(float seconds)
{
    ForSubtree(
        [seconds](ParticleSystem& system)
        {
            if (system.m_state == State::Idle)
            {
                system.Begin(State::ByHand);
            }
            // Also takes over a playing or paused system at its present age. OnAnimate then leaves
            // it alone, so no time counts twice.
            system.m_state = State::ByHand;
            system.m_age += seconds;
        });
}

float ParticleSystem::LastBirth() const
{
    if (m_stoppedAt >= 0)
    {
        return m_stoppedAt;
    }
    return looping ? std::numeric_limits<float>::infinity() : startDelay + duration;
}

float ParticleSystem::BirthOf(int64_t number) const
{
    // The burst shares the first moment, then one follows every 1 / rate seconds. With a burst of
    // 3, a rate of 10 and no delay, numbers 0 to 2 are born at 0, number 3 at 0.1 and number 4 at
    // 0.2.
    const int64_t later = number - std::max(burst - 1, 0);
    if (later <= 0)
    {
        return startDelay;
    }
    return rate > 0 ? startDelay + static_cast<float>(static_cast<double>(later) / rate)
                    : std::numeric_limits<float>::infinity();
}

bool ParticleSystem::IsEmitting() const
{
    return m_state != State::Idle && m_age < LastBirth();
}

bool ParticleSystem::IsAlive(bool withChildren) const
{
    // With a duration of 5, a lifetime of 1 and no delay, a system that neither loops nor was
    // stopped lives until 6.
    bool alive = m_state != State::Idle && m_age < LastBirth() + startLifetime;
    if (withChildren)
    {
        ForSubtree([&](const ParticleSystem& system) { alive = alive || system.IsAlive(false); });
    }
    return alive;
}

void ParticleSystem::ScaleBy(float factor)
{
    // Overwrites the settings, so calls multiply: scaling by 2 twice makes 4.
    startSize *= factor;
    startSpeed *= factor;
    radius *= factor;
    gravity *= factor;
}

void ParticleSystem::OnEnabled()
{
    m_place = g_running.size();
    g_running.push_back(this);
    if (playOnEnabled)
    {
        Begin(State::Playing);
    }
}

void ParticleSystem::OnDisabled()
{
    // Removal without shifting: the last entry takes the freed place and must learn its new index
    // before the swap. If this system is last itself, both steps change nothing.
    g_running.back()->m_place = m_place;
    std::swap(g_running[m_place], g_running.back());
    g_running.pop_back();
    Begin(State::Idle);
}

void ParticleSystem::OnAnimate()
{
    if (m_state == State::Playing)
    {
        m_age += Clock::FrameTime();
    }
}

} // namespace engine
