#pragma once

#include "battle/skills/TemplateEvent.h"

#include <memory>
#include <optional>

class BaseEffect;
class Character;

/// Base of the events that push the unit that bears the effect. They stand still with their stage of the skill.
class MoveEvent : public TemplateEvent
{
    COMPONENT(MoveEvent, TemplateEvent)

protected:
    /// A movement that begins after a delay.
    class Timer
    {
    public:
        void Restart() { *this = {}; }
        /// The time since it began; nothing before that, nor once it is over.
        std::optional<float> Next(float deltaTime, float delay, float totalTime);
        bool IsOver(float totalTime) const { return m_hasBegun && m_elapsedTime >= totalTime; }

    private:
        float m_delayTimeCount = 0;
        float m_elapsedTime = 0;
        bool m_hasBegun = false;
    };

    MoveEvent() = default;

    void SetEffect(std::weak_ptr<const BaseEffect> effect) { m_effect = std::move(effect); }
    /// Without a stage it always runs.
    bool IsEffectRunning() const;
    /// The unit that bears the effect; without one the event has nothing to do.
    Character* FindOwner();
    static bool IsPaused(const Character& unit);

    /// The next use has another stage.
    void OnPause() override { m_effect.reset(); }

private:
    std::weak_ptr<const BaseEffect> m_effect;
};
