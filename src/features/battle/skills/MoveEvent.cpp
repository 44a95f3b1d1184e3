/*
 * Gives push events their shared clock and the checks they make before moving a unit.
 */
#include "battle/skills/MoveEvent.h"

#include "battle/Battle.h"
#include "battle/actions/CharacterStatusPool.h"
#include "battle/skills/BaseEffect.h"
#include "battle/units/Character.h"

#include <utility>

COMPONENT_TYPE(MoveEvent)
{
    type.Group(engine::FrameGroup::Effects);
}

std::optional<float> MoveEvent::Timer::Next(float deltaTime, float delay, float totalTime)
{
    m_delayTimeCount += deltaTime;
    m_hasBegun = m_delayTimeCount > delay;
    if (!m_hasBegun || m_elapsedTime >= totalTime)
    {
        return {};
    }
    // Returns the time before this frame is added, so a movement starts at 0: with a delay of 0.5
    // and frames of 0.2 the third call gives 0 and the fourth 0.2.
    return std::exchange(m_elapsedTime, m_elapsedTime + deltaTime);
}

bool MoveEvent::IsEffectRunning() const
{
    const auto effect = m_effect.lock();
    // An effect that has expired counts as running too.
    return !effect || effect->State() == EffectState::RUNNING;
}

Character* MoveEvent::FindOwner()
{
    auto* const unit = Owner()->GetAbove<Character>();
    if (!unit)
    {
        Deactive();
    }
    return unit;
}

bool MoveEvent::IsPaused(const Character& unit)
{
    return unit.GetBattle().statusPool.GetStatus(unit, CharacterStatus::Paused);
}
