#pragma once

#include "battle/skills/TemplateEvent.h"

#include <memory>

class BaseEffect;
class Character;

/// Base of the events that push the unit that bears the effect. They stand still with their stage of the skill.
class MoveEvent : public TemplateEvent
{
    COMPONENT(MoveEvent, TemplateEvent)

protected:
    MoveEvent() = default;

    void SetEffect(std::weak_ptr<const BaseEffect> effect) { m_effect = std::move(effect); }
    /// Without a stage it always runs.
    bool IsEffectRunning() const;
    /// The unit that bears the effect; without one the event has nothing to do.
    Character* FindOwner();

private:
    std::weak_ptr<const BaseEffect> m_effect;
};
