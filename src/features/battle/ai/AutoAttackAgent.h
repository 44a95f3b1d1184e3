#pragma once

#include "core/RemovalAction.h"
#include "engine/bt/Tree.h"

#include <memory>

class Character;
class ConditionChecker;
class EventTriggerAgent;
class SkillBox;
class SkillCfgWraper;

/// Decides whether a unit attacks now, and with what. Each release makes the next one wait.
class AutoAttackAgent : public engine::TreeActor
{
public:
    AutoAttackAgent(Character& role, std::shared_ptr<ConditionChecker> conditions);
    ~AutoAttackAgent() override;

    engine::TreeResult Tick();
    /// Time passes for its skills.
    void AddCDCount(float deltaTime);
    void ResetCommonCD(float seconds);
    void ReplaceSkillBox(std::shared_ptr<SkillBox> skillBox) { m_skillBox = std::move(skillBox); }

    engine::TreeResult TickAction(int32_t action, engine::Tree& tree) override;

private:
    // What it can do, the first one that it may goes. False when it may not.

    bool AutoMagic();
    bool AutoUniqueSkill();
    bool EventTrigger();
    bool SkillAttack();
    bool NormalAttack();

    /// A unit that was stunned takes a moment before it attacks again.
    engine::TreeResult DoHold();
    bool CheckCommonCD();
    bool Retarget();
    void StartCommonCD();

    static constexpr float TickCd = 0.1f; // between two looks at the pause

    Character& m_role;
    engine::Tree m_tree;
    std::shared_ptr<SkillBox> m_skillBox;
    const std::unique_ptr<EventTriggerAgent> m_eventTriggerAgent;
    std::shared_ptr<SkillCfgWraper> m_currentSkill; // chosen in this tick
    float m_commonCdCount = 0;
    float m_commonCd = 0;
    float m_tickCdCount = 0;
    RemovalActions m_listeners;
};
