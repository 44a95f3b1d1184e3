#pragma once

#include "engine/bt/Tree.h"

#include <memory>

class AICfgWraper;
class Character;
class ConditionChecker;

/// Lets a monster use its unique skill when its row says so.
class EventTriggerAgent : public engine::TreeActor
{
public:
    EventTriggerAgent(std::shared_ptr<ConditionChecker> conditions, Character& role);

    engine::TreeResult Tick();
    void UpdateCD(float deltaTime);
    /// How long the skill takes that the last tick has released; 0 for none.
    float EventTime() const { return m_eventTime; }

    engine::TreeResult TickAction(int32_t action, engine::Tree& tree) override;

private:
    void CheckLife();
    engine::TreeResult UniqueSkill();

    Character& m_role;
    engine::Tree m_tree;
    const std::shared_ptr<ConditionChecker> m_conditions;
    AICfgWraper* m_activeEvent = nullptr;
    float m_eventTime = 0;
};
