/*
 * Carries out one skill release at a time by ticking a behaviour tree whose actions come back
 * through TickAction. AttackInit stores the skill and target and rewinds the tree; nothing starts
 * before the next Tick. The release type picks the branch: a normal release attacks as it begins,
 * a chant attacks after its loop, and a guide hands an attacker to the skill manager when its loop
 * starts. Events sent on the way can make the unit change its state, which calls Leave or
 * AttackInit in the middle of a tick, so m_skill and m_isStarted decide whether that tick may
 * continue.
 */
#include "battle/actions/AttackAgent.h"

#include "battle/Battle.h"
#include "battle/actions/AnimatorControl.h"
#include "battle/actions/CharacterAnimatorLib.h"
#include "battle/flow/FrameTimers.h"
#include "battle/rules/RoleStatusControl.h"
#include "battle/rules/TriggerDataControl.h"
#include "battle/skills/SkillCfgWraper.h"
#include "battle/skills/SkillEffectEnum.h"
#include "battle/skills/SkillGuideAttacker.h"
#include "battle/skills/SkillMgr.h"
#include "battle/units/Character.h"
#include "battle/units/PlayerMgr.h"
#include "engine/base/Log.h"

#include <utility>

using CharacterAnimatorLib::ActionType;
using engine::TreeResult;
using SkillEffectEnum::ReleaseType;

AttackAgent::AttackAgent(AnimatorControl& animator)
    : m_animator(animator), m_attacker(animator.GetParent()), m_tree(CharacterAnimatorLib::Attack, *this),
      m_loopTimeCounter(std::make_unique<battle::RealTimeCounter>())
{
}

AttackAgent::~AttackAgent() = default;

void AttackAgent::AttackInit(Character* target, std::shared_ptr<SkillCfgWraper> skill, SkillType type)
{
    m_target = target;
    m_skill = std::move(skill);
    m_skillType = type;
    // If this is called from inside a tick of the former release, IsReleasing is now false and the
    // rest of that tick can't act on the new skill.
    m_isStarted = false;
    m_tree.Reset();
}

void AttackAgent::Leave()
{
    // Enough to stop a tick that is under way, since TickAction asks IsReleasing before each
    // action.
    m_skill = nullptr;
}

TreeResult AttackAgent::Tick()
{
    if (m_tree.ActiveActor())
    {
        return TreeResult::Running; // something that the release has set off asks; it goes on by itself
    }
    if (!m_skill)
    {
        // The owner takes anything but Running as the end, so a unit that entered an attack state
        // without having the skill leaves it again.
        return TreeResult::Failure;
    }
    m_isStarted = true;
    // Set back for each tick, so that what ChantLoopCheck finds is a loop within one tick and not
    // a long chant.
    m_deadLoopChecker.Reset();
    return m_tree.Tick();
}

TreeResult AttackAgent::TickAction(int32_t action, engine::Tree&)
{
    // The actions below use m_skill and m_SkillMgr without testing them; this check is what allows
    // it.
    if (!IsReleasing())
    {
        return TreeResult::Running; // so that the tree goes no further
    }
    switch (static_cast<ActionType>(action))
    {
    case ActionType::IsNormal:
        return IsStyle(ReleaseType::Normal);
    case ActionType::IsChant:
        return IsStyle(ReleaseType::Chant);
    case ActionType::IsGuide:
        return IsStyle(ReleaseType::Guide);
    case ActionType::NormalRelease:
        return NormalRelease();
    case ActionType::ChantBegin:
    case ActionType::GuideBegin:
        // Chants and guides begin at the unit's own speed; only a normal release uses the skill's
        // Speed.
        return Begin(1);
    case ActionType::RunningCheck:
        return m_animator.stateFinish() ? TreeResult::Success : TreeResult::Running;
    case ActionType::ChantLoop:
        return Loop();
    case ActionType::GuideLoop:
        return GuideLoop();
    case ActionType::ChantLoopCheck:
        return ChantLoopCheck();
    case ActionType::GuideLoopCheck:
        return checkIfNeedRelease() ? TreeResult::Success : TreeResult::Running;
    case ActionType::ChantRelease:
        return ChantRelease();
    case ActionType::GuideRelease:
        return GuideRelease();
    case ActionType::SkillEnd:
        return SkillEnd();
    default:
        return TreeResult::Failure;
    }
}

bool AttackAgent::IsReleasing() const
{
    return m_skill && m_isStarted && m_attacker.m_SkillMgr;
}

TreeResult AttackAgent::IsStyle(ReleaseType style) const
{
    return m_skill->GetEffectCfg()->ReleaseType == static_cast<int32_t>(style) ? TreeResult::Success
                                                                               : TreeResult::Failure;
}

// --- phases

TreeResult AttackAgent::Begin(float speed)
{
    // A copy, because listeners of the event may bring about Leave, which drops m_skill while the
    // skill is still in use here.
    const auto skill = m_skill;
    // Sent before the clip and the effects, so that a release broken off by a listener shows
    // nothing.
    TriggerDataControl::SendSkillBeginReleaseEvent(m_attacker, m_target.Get(), skill);
    if (!IsReleasing())
    {
        return TreeResult::Running; // a passive skill has broken it off
    }
    m_animator.Play(skill->GetEffectCfg()->ModelActionName, speed);
    m_attacker.m_SkillMgr->DoBegin(m_attacker, m_target.Get(), skill);
    doSkillMark();
    return TreeResult::Success;
}

TreeResult AttackAgent::NormalRelease()
{
    const TreeResult result = Begin(m_skill->Speed);
    // Anything else means that the release was broken off and m_skill may be gone.
    if (result == TreeResult::Success)
    {
        m_attacker.m_SkillMgr->DoFlyAndAttack(m_attacker, m_target.Get(), m_skill);
    }
    return result;
}

TreeResult AttackAgent::Loop()
{
    const auto& row = m_skill->GetEffectCfg();
    m_animator.Play(row->LoopModelAction);
    m_attacker.m_SkillMgr->DoLoop(m_attacker, m_target.Get(), row);
    // Set back before the time is added, so that nothing left from an earlier loop counts. With an
    // EffectLoopTime of 3 this loop gets 3, whatever the last one had.
    m_loopTimeCounter->Reset();
    m_loopTimeCounter->addDelta(row->EffectLoopTime);
    return TreeResult::Success;
}

TreeResult AttackAgent::GuideLoop()
{
    Loop();
    SkillMgr& effects = *m_attacker.m_SkillMgr;
    // The skill manager takes ownership, so the attacker doesn't depend on this agent's m_skill,
    // which Leave clears.
    effects.SetGuideAttacker(std::make_unique<SkillGuideAttacker>(effects, m_attacker, m_target.Get(), m_skill));
    return TreeResult::Success;
}

TreeResult AttackAgent::ChantLoopCheck()
{
    if (m_deadLoopChecker.isDeadLoop())
    {
        engine::Log::Error("[AttackAgent] dead loop, skill: {}", m_skill->SkillId);
        return TreeResult::Failure;
    }
    return checkIfNeedRelease() ? TreeResult::Success : TreeResult::Running;
}

TreeResult AttackAgent::ChantRelease()
{
    const auto& row = m_skill->GetEffectCfg();
    m_animator.Play(row->LoopReleaseModelAction);
    m_attacker.m_SkillMgr->LoopRelease(m_attacker, m_target.Get(), row);
    // The attack itself comes only here, after the loop; GuideRelease has no such call because its
    // attacker was set up in GuideLoop.
    m_attacker.m_SkillMgr->DoFlyAndAttack(m_attacker, m_target.Get(), m_skill);
    return TreeResult::Success;
}

TreeResult AttackAgent::GuideRelease()
{
    const auto& row = m_skill->GetEffectCfg();
    m_attacker.m_SkillMgr->LoopRelease(m_attacker, m_target.Get(), row);
    m_animator.Play(row->LoopReleaseModelAction);
    return TreeResult::Success;
}

TreeResult AttackAgent::SkillEnd()
{
    // Held for the same reason as in Begin: a listener may make the unit leave the release during
    // the call.
    const auto skill = m_skill;
    TriggerDataControl::SendSkillEndReleaseEvent(m_attacker, m_target.Get(), skill);
    return TreeResult::Success;
}

void AttackAgent::doSkillMark()
{
    if (m_skillType == SkillType::UniqueSkill || m_skillType == SkillType::MagicSkill)
    {
        m_attacker.m_SkillMgr->DoSkillMark(m_attacker, m_target.Get(), m_skill->GetEffectCfg(), false);
    }
}

bool AttackAgent::checkIfNeedRelease() const
{
    // Besides the time, the loop ends once no opponent is left or the unit is dizzy or silenced.
    // The checks answer Success in each case, so a loop cut short goes on in the tree just like
    // one that has run out.
    return m_attacker.GetBattle().units.OpposeAllDie(m_attacker) || m_loopTimeCounter->isTimesUP() ||
           m_attacker.statusControl->IsDizzy() || m_attacker.statusControl->IsSilence();
}
