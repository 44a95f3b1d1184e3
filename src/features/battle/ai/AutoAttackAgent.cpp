/*
 * Answers the actions of the AutoAttack tree for one unit. AddCDCount has to feed in the time,
 * since the checks during Tick only compare what has been counted. An attack that may go is
 * remembered as the current skill and released by a command, and StartCommonCD then derives the
 * next pause from its length. The skill box says which skills are ready; the event trigger agent
 * brings its own skills and times.
 */
#include "battle/ai/AutoAttackAgent.h"

#include "battle/Battle.h"
#include "battle/BattleEvents.h"
#include "battle/actions/BehaviourCommandControl.h"
#include "battle/ai/AutoAttackAgentPool.h"
#include "battle/ai/EventTriggerAgent.h"
#include "battle/ai/RoleAILib.h"
#include "battle/ai/UnitTargetSelector.h"
#include "battle/rules/RoleStatusControl.h"
#include "battle/skills/MagicMgr.h"
#include "battle/skills/SkillBox.h"
#include "battle/skills/SkillCfgWraper.h"
#include "battle/skills/SkillControl.h"
#include "battle/skills/TargetControl.h"
#include "battle/units/Character.h"
#include "battle/units/CharacterUtil.h"
#include "battle/units/FightForce.h"

using engine::TreeResult;
using RoleAILib::ActionType;

static TreeResult SuccessIf(bool isSo)
{
    return isSo ? TreeResult::Success : TreeResult::Failure;
}

AutoAttackAgent::AutoAttackAgent(Character& role, std::shared_ptr<ConditionChecker> conditions)
    : m_role(role), m_tree(RoleAILib::AutoAttack, *this), m_skillBox(role.skillControl->GetSkillBox()),
      m_eventTriggerAgent(std::make_unique<EventTriggerAgent>(std::move(conditions), role))
{
    // The role's skillControl must exist by now, as the initializers have already taken the skill
    // box from it.
    Battle& battle = role.GetBattle();
    battle.autoAttacks.Add(role, *this);
    m_listeners += battle.events.Register(BattleEvent::IN_BATTLE,
                                          [this]
                                          {
                                              constexpr float Usual = 0.5f;
                                              const float own = m_role.Force().reactionTime;
                                              // A reactionTime of 0 gives a first pause of 0.5,
                                              // one of 0.8 is taken as it is. Time counted before
                                              // the battle began isn't set back.
                                              m_commonCd = own > 0 ? own : Usual;
                                          });
}

// Defined here because the header only declares EventTriggerAgent, and unique_ptr needs the whole
// type to delete it.
AutoAttackAgent::~AutoAttackAgent() = default;

TreeResult AutoAttackAgent::Tick()
{
    // Otherwise StartCommonCD could measure the pause by a skill from an earlier tick.
    m_currentSkill = nullptr;
    return m_tree.Tick();
}

void AutoAttackAgent::AddCDCount(float deltaTime)
{
    m_tickCdCount += deltaTime;
    m_commonCdCount += deltaTime;
    m_skillBox->UpdateCD(deltaTime);
    m_eventTriggerAgent->UpdateCD(deltaTime);
}

void AutoAttackAgent::ResetCommonCD(float seconds)
{
    // The count starts again from zero, so whatever was left of the old pause is gone.
    m_commonCd = seconds;
    m_commonCdCount = 0;
}

TreeResult AutoAttackAgent::TickAction(int32_t action, engine::Tree&)
{
    switch (static_cast<ActionType>(action))
    {
    case ActionType::CheckHold:
        return SuccessIf(!m_role.statusControl->IsDizzy());
    case ActionType::DoHold:
        return DoHold();
    case ActionType::CheckCommonCD:
        return SuccessIf(CheckCommonCD());
    case ActionType::Retarget:
        return SuccessIf(Retarget());
    case ActionType::AutoMagic:
        return SuccessIf(AutoMagic());
    case ActionType::AutoUniqueSkill:
        return SuccessIf(AutoUniqueSkill());
    case ActionType::EventTrigger:
        return SuccessIf(EventTrigger());
    case ActionType::SkillAttack:
        return SuccessIf(SkillAttack());
    case ActionType::NormalAttack:
        return SuccessIf(NormalAttack());
    case ActionType::ResetCommonCD:
        // Despite its name the action works out a new length first; ResetCommonCD only stores one.
        StartCommonCD();
        return TreeResult::Success;
    default:
        return TreeResult::Success; // time has been counted before the tick
    }
}

// --- when

TreeResult AutoAttackAgent::DoHold()
{
    if (m_role.statusControl->IsDizzy())
    {
        return TreeResult::Running;
    }
    // Starts the pause when the stun is over, not when it began. The value is taken as it is,
    // without the fallback that StartCommonCD has.
    ResetCommonCD(m_role.Force().reactionTime);
    return TreeResult::Success;
}

bool AutoAttackAgent::CheckCommonCD()
{
    // With 0.04 added per frame the count runs 0.04, 0.08, 0.12, so the third look gets through.
    // Setting it to 0 drops the extra 0.02.
    if (m_tickCdCount <= TickCd)
    {
        return false;
    }
    m_tickCdCount = 0;
    // Strictly greater: a pause of 0.5 isn't over at exactly 0.5.
    return m_commonCdCount > m_commonCd;
}

bool AutoAttackAgent::Retarget()
{
    // Without such a target the present one stays and the action fails.
    Character* target = UnitTargetSelector::FindLaughedBuffTarget(m_role);
    if (target)
    {
        m_role.targetControl->SetTarget(target);
    }
    return target;
}

void AutoAttackAgent::StartCommonCD()
{
    constexpr float Usual = 3;
    // The time of an event goes before that of the chosen skill. A skill of 1.2 with a
    // reactionTime of 0.8 gives a pause of 2; if the sum isn't positive, 3 is used.
    float skillTime = m_eventTriggerAgent->EventTime();
    if (skillTime <= 0 && m_currentSkill)
    {
        skillTime = m_currentSkill->GetEffectCfg()->TotalTime;
    }
    const float pause = skillTime + m_role.Force().reactionTime;
    ResetCommonCD(pause > 0 ? pause : Usual);
}

// --- with what

bool AutoAttackAgent::AutoMagic()
{
    if (!CharacterUtil::CanReleaseProactiveSkill(m_role) || !CharacterUtil::CanAutoReleaseMagic(m_role))
    {
        return false;
    }
    // Remembered for StartCommonCD, which needs its TotalTime.
    m_currentSkill = m_skillBox->GetMagicSkill();
    m_role.GetBattle().magic.ReleaseMagic(m_role);
    // Tells that the release was asked for, not how it went.
    return true;
}

bool AutoAttackAgent::AutoUniqueSkill()
{
    if (!CharacterUtil::CanReleaseProactiveSkill(m_role) || !CharacterUtil::CanAutoReleaseUniqueSkill(m_role))
    {
        return false;
    }
    m_currentSkill = m_skillBox->GetUnique();
    BehaviourCommandControl::ExecuteUniqueSkillCommand(m_role);
    return true;
}

bool AutoAttackAgent::EventTrigger()
{
    // Anything but Success, Running included, counts as a failure here. No current skill is set,
    // since StartCommonCD asks the agent for EventTime.
    return CharacterUtil::CanReleaseProactiveSkill(m_role) && m_eventTriggerAgent->Tick() == TreeResult::Success;
}

bool AutoAttackAgent::SkillAttack()
{
    // Automatic skills have a check of their own instead of the one for proactive skills, and the
    // box must have one active.
    if (!CharacterUtil::CanReleaseAutoSkill(m_role) || !m_skillBox->IsAutoSkillActive())
    {
        return false;
    }
    m_currentSkill = m_skillBox->GetAutoSkill();
    BehaviourCommandControl::ExecuteAutoSkillCommand(m_role);
    return true;
}

bool AutoAttackAgent::NormalAttack()
{
    // Only the skill box is asked; there is no check through CharacterUtil as in the other
    // releases.
    if (!m_skillBox->IsANormalActive())
    {
        return false;
    }
    m_currentSkill = m_skillBox->GetNormal();
    BehaviourCommandControl::ExecuteNormalAttackCommand(m_role);
    return true;
}
