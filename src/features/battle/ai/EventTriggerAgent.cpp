/*
 * Runs the small tree that lets a monster release its unique skill. CheckLife flags the rows whose
 * condition holds, ConditionPassed picks one of them into m_activeEvent, and UniqueSkill acts on
 * it. UpdateCD has to be called as time passes, or no row becomes ready.
 */
#include "battle/ai/EventTriggerAgent.h"

#include "battle/actions/BehaviourCommandControl.h"
#include "battle/ai/ConditionChecker.h"
#include "battle/ai/RoleAILib.h"
#include "battle/skills/SkillCfgWraper.h"
#include "battle/skills/SkillControl.h"
#include "battle/units/Character.h"
#include "battle/units/FightForce.h"
#include "tables/battle/BattleTables.h"

using engine::TreeResult;
using RoleAILib::ActionType;

EventTriggerAgent::EventTriggerAgent(std::shared_ptr<ConditionChecker> conditions, Character& role)
    : m_role(role), m_tree(RoleAILib::EventTrigger, *this), m_conditions(std::move(conditions))
{
}

TreeResult EventTriggerAgent::Tick()
{
    // Cleared before the tree runs, so that a time left from an earlier release isn't reported
    // again.
    m_eventTime = 0;
    return m_tree.Tick();
}

void EventTriggerAgent::UpdateCD(float deltaTime)
{
    m_conditions->addCdCount(deltaTime);
}

TreeResult EventTriggerAgent::TickAction(int32_t action, engine::Tree&)
{
    switch (static_cast<ActionType>(action))
    {
    case ActionType::CheckLife:
        CheckLife();
        return TreeResult::Success;
    case ActionType::ConditionPassed:
        // UniqueSkill reads this pointer without a check; the tree reaches it only after success
        // here.
        m_activeEvent = m_conditions->GetActiveCfg();
        return m_activeEvent ? TreeResult::Success : TreeResult::Failure;
    case ActionType::UniqueSkill:
        return UniqueSkill();
    default:
        return TreeResult::Success; // rows that count enemies or time are never met
    }
}

void EventTriggerAgent::CheckLife()
{
    const FightForce& sheet = m_role.Force();
    // A full life of 0 counts as a share of 0 and avoids the division.
    const double share = sheet.life ? static_cast<double>(sheet.curLife) / static_cast<double>(sheet.life) : 0;
    for (AICfgWraper& wraper : m_conditions->getByType(BattleEnums::eAICheckConditionType::LifePercent))
    {
        // Written anew each tick, so healing takes the flag away. With 300 of 1000 life the share
        // is 0.3, which passes a conditionValue of 50 but not one of 30.
        wraper.passed = wraper.isInCD() && share < wraper.cfg->conditionValue / 100.0;
    }
}

TreeResult EventTriggerAgent::UniqueSkill()
{
    const auto skill = m_role.skillControl->GetSkillWithType(SkillType::UniqueSkill);
    if (!skill || m_activeEvent->cfg->actionTypeA != static_cast<int32_t>(BattleEnums::eAIActionType::UniqueAttack))
    {
        // The row's count is left alone here, so it stays ready for the next tick.
        return TreeResult::Failure;
    }
    m_activeEvent->resetCdCount();
    BehaviourCommandControl::ExecuteUniqueSkillCommand(m_role);
    m_eventTime = skill->GetEffectCfg()->TotalTime;
    return TreeResult::Success;
}
