/*
 * Holds the steps that the units' trees share: keeping a target, getting into range and releasing
 * skills. Tick stores the frame's time and runs the tree, which calls back into TickAction;
 * derived agents answer their own actions first and pass the rest on. The steps work together
 * through m_targetInView, which has to be found before the others use it, and through the unit's
 * status. Attacks themselves are left to the AutoAttackAgent.
 */
#include "battle/ai/RoleAgent.h"

#include "battle/Battle.h"
#include "battle/BattleEvents.h"
#include "battle/actions/AnimatorControl.h"
#include "battle/actions/BehaviourCommandControl.h"
#include "battle/actions/CharacterStatusPool.h"
#include "battle/ai/AutoAttackAgent.h"
#include "battle/ai/RoleAILib.h"
#include "battle/ai/UnitTargetSelector.h"
#include "battle/rules/RoleStatusControl.h"
#include "battle/skills/SkillControl.h"
#include "battle/skills/TargetControl.h"
#include "battle/units/BattleUtil.h"
#include "battle/units/Character.h"
#include "battle/units/CharacterUtil.h"

using BattleEnums::eUnitBattleStatus;
using engine::TreeResult;
using RoleAILib::ActionType;

RoleAgent::RoleAgent(const engine::TreeShape& shape, Character& role, std::shared_ptr<ConditionChecker> conditions)
    : m_role(role), m_autoAttackAgent(std::make_unique<AutoAttackAgent>(role, std::move(conditions))),
      m_tree(shape, *this)
{
    // The event replaces the target even if the present one is still valid. The handler captures
    // the agent, so it must not outlive it.
    m_listeners += role.GetBattle().events.Register(eAIEvent::ANEW_FIND_VIEW_TARGET, [this] { FindTarget(); });
}

RoleAgent::~RoleAgent() = default;

TreeResult RoleAgent::Tick(float deltaTime)
{
    // Actions get no time of their own; the cooldowns and the attack delay read it from here.
    m_deltaTime = deltaTime;
    return m_tree.Tick();
}

void RoleAgent::ReplaceSkillBox()
{
    m_autoAttackAgent->ReplaceSkillBox(m_role.skillControl->GetSkillBox());
}

TreeResult RoleAgent::TickAction(int32_t action, engine::Tree& tree)
{
    switch (static_cast<ActionType>(action))
    {
    case ActionType::FindInviewTarget:
        return FindTargetOrLeave();
    case ActionType::InAttackRange:
        return InAttackRange();
    case ActionType::RunForTarget:
        return RunForTarget();
    case ActionType::DoStartSkill:
        return DoStartSkill();
    case ActionType::DoBeginBattleSkill:
        return DoBeginBattleSkill();
    default:
        return TreeActor::TickAction(action, tree);
    }
}

// --- the target

void RoleAgent::FindTarget()
{
    const auto isReleaseStartSkill = [](const Character& unit)
    { return unit.statusControl->IsContainStatus(RoleStatusEnum::RELEASE_START_SKILL); };
    m_targetInView = UnitTargetSelector::FindLaughedBuffTarget(m_role, isReleaseStartSkill);
}

bool RoleAgent::IsTargetValid() const
{
    if (!m_targetInView || m_targetInView->IsDie())
    {
        return false;
    }
    // A taunted unit attacks itself and a confused one its own side, but no longer than that.
    if (m_targetInView == &m_role)
    {
        return m_role.statusControl->IsLaughed();
    }
    return m_targetInView->m_playerCamp != m_role.m_playerCamp || m_role.statusControl->IsPuzzle();
}

bool RoleAgent::HasTargetInView()
{
    // A valid target is kept, even if another has come nearer.
    if (!IsTargetValid())
    {
        FindTarget();
    }
    if (m_targetInView)
    {
        // Without a target this time isn't counted.
        m_autoAttackAgent->AddCDCount(m_deltaTime);
    }
    return static_cast<bool>(m_targetInView);
}

TreeResult RoleAgent::FindTargetOrLeave()
{
    if (HasTargetInView())
    {
        return TreeResult::Success;
    }
    // While more enemies are to come, the unit keeps its status and the step merely fails; with
    // none left it leaves the battle.
    if (!UnitTargetSelector::HasMoreEnemy(m_role))
    {
        m_role.m_status = eUnitBattleStatus::Outbattle;
        BehaviourCommandControl::ExecuteStopCommand(m_role);
    }
    return TreeResult::Failure;
}

// --- the way to it

bool RoleAgent::IsTargetInRange() const
{
    return CharacterUtil::IsInAttackRange(m_role, m_targetInView.Get());
}

bool RoleAgent::AimInRange()
{
    if (!IsTargetInRange())
    {
        return false;
    }
    // Set before any attack can follow, since the tree attacks only after this has succeeded.
    m_role.targetControl->SetTarget(m_targetInView.Get());
    BehaviourCommandControl::ExecuteStopCommand(m_role);
    return true;
}

TreeResult RoleAgent::InAttackRange()
{
    if (!AimInRange())
    {
        return TreeResult::Failure;
    }
    m_role.m_status = eUnitBattleStatus::Inbattle;
    return TreeResult::Success;
}

TreeResult RoleAgent::RunForTarget()
{
    // The tree comes here after the range check has failed, so running is the usual case. The
    // other cases stop the unit instead of sending it after a target that is gone, dead or already
    // near enough.
    if (!m_targetInView || m_targetInView->IsDie() || IsTargetInRange())
    {
        BehaviourCommandControl::ExecuteStopCommand(m_role);
        m_role.m_status = eUnitBattleStatus::Inbattle;
    }
    else
    {
        // Commanded anew on each pass with the target's present position, so the unit follows one
        // that moves. The step doesn't report Running for that.
        BehaviourCommandControl::ExecuteRunCommand(m_role, m_targetInView->Position());
    }
    return TreeResult::Success;
}

// --- skills. Those of once a fight end the pass, so that nothing else is commanded in it.

TreeResult RoleAgent::DoStartSkill()
{
    SkillBox& skills = *m_role.skillControl->GetSkillBox();
    if (!skills.CanDoStartSkill())
    {
        return TreeResult::Success;
    }
    // Cleared before the command, so the next pass finds nothing to do and goes on to the fight.
    skills.SetStartSkillState(false);
    m_role.targetControl->SetTarget(m_targetInView.Get());
    BehaviourCommandControl::ExecuteStartSkillCommand(m_role);
    return TreeResult::Failure;
}

TreeResult RoleAgent::DoBeginBattleSkill()
{
    SkillBox& skills = *m_role.skillControl->GetSkillBox();
    // Unlike the start skill, this one needs the target in range. Until then its flag stays set
    // and success lets the tree run on towards the target.
    if (!skills.CanDoBeginBattleSkill() || !IsTargetInRange())
    {
        return TreeResult::Success;
    }
    const auto animator = m_role.animatorControl;
    // The flag is still set here, so the skill isn't lost while the start skill plays. A unit
    // without an animator doesn't wait.
    if (animator && animator->GetCurrentState() == CharacterEvent::BattleStartSkill)
    {
        return TreeResult::Running; // the unit wouldn't listen
    }
    skills.SetBeginBattleSkillState(false);
    m_role.targetControl->SetTarget(m_targetInView.Get());
    BehaviourCommandControl::ExecuteBeginBattleSkillCommand(m_role);
    return TreeResult::Failure;
}

TreeResult RoleAgent::AutoAttack()
{
    return m_autoAttackAgent->Tick();
}

TreeResult RoleAgent::AutoAttackAfterDelay()
{
    // With a delay of 1 and frames of 0.25, the count is 1.0 after four calls, which isn't enough;
    // the fifth makes it 1.25 and the sixth attacks. The count isn't reset here, so the delay
    // comes before the first attack and not between attacks.
    if (m_attackDelayTimeCount > m_attackDelayTime && m_role.GetBattle().statusPool.IsAttackable(m_role))
    {
        return AutoAttack();
    }
    m_attackDelayTimeCount += m_deltaTime;
    return TreeResult::Success;
}

float RoleAgent::DrawAttackDelay()
{
    constexpr float Least = 0.5f;
    constexpr float Range = 2;
    // A draw of 0.25 gives 0.25 * 2 + 0.5, or 1 second.
    return BattleUtil::Random01() * Range + Least;
}
