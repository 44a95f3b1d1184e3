/*
 * Ties a unit's clips, movement and action states together. An event goes through TakeEvent to the
 * agent, whose states call back the Do methods, and these start a clip, the movement or a skill.
 * Update is the other drive: once the last clip has run its time, it ticks the agent without an
 * event, so that the state can pass on to what follows. Both paths share the play time, which Play
 * sets back to zero, and the pause count, which stops Update altogether.
 */
#include "battle/actions/AnimatorControl.h"

#include "battle/Battle.h"
#include "battle/actions/CharacterAnimatorAgent.h"
#include "battle/actions/CharacterStatusPool.h"
#include "battle/actions/CharactorClipsMgr.h"
#include "battle/skills/MagicMgr.h"
#include "battle/skills/SkillCfgWraper.h"
#include "battle/skills/SkillControl.h"
#include "battle/skills/SkillMgr.h"
#include "battle/skills/TargetControl.h"
#include "battle/units/Character.h"
#include "battle/units/CharacterTmpDataPool.h"
#include "core/SoundManager.h"
#include "engine/anim/Animator.h"
#include "util/Numbers.h"

#include <algorithm>

// The agent is built from this half-made object and its AttackAgent asks for GetParent at once, so
// m_parent has to stay declared before m_agent.
AnimatorControl::AnimatorControl(engine::Animator& animator, Character& unit)
    : m_parent(unit), m_animator(&animator), m_moveControl(unit),
      m_clipNameList(CharactorClipsMgr::GetById(ToText(unit.ModelId))),
      m_agent(std::make_unique<CharacterAnimatorAgent>(*this)), m_originSpeed(animator.speed),
      m_currentSpeed(animator.speed)
{
    animator.keepState = true; // a hidden unit goes on with what it was doing
}

// Defaulted here because the header only declares CharacterAnimatorAgent, and unique_ptr needs the
// whole type to delete it.
AnimatorControl::~AnimatorControl() = default;

void AnimatorControl::TakeOver(const AnimatorControl& former)
{
    m_originSpeed = m_currentSpeed = former.m_originSpeed;
    // Resume calls for the former's pauses will arrive here. With a count of 2 the new animator
    // stands still until the second of them.
    m_pauseCount = former.m_pauseCount;
    if (m_animator)
    {
        m_animator->speed = m_pauseCount > 0 ? 0 : m_currentSpeed;
    }
}

void AnimatorControl::Update(float frameTime)
{
    if (m_pauseCount > 0)
    {
        return;
    }
    if (stateFinish())
    {
        m_agent->Tick(CharacterEvent::None);
    }
    // Counted after the tick, so a clip that the tick has just started already gets this frame's
    // time.
    m_playCountTime += frameTime;
    // StopAI holds back only the movement; clips and states go on above.
    if (!m_parent.GetBattle().statusPool.GetStatus(m_parent, CharacterStatus::StopAI))
    {
        m_moveControl.OnUpdate();
    }
}

void AnimatorControl::TakeEvent(CharacterEvent event)
{
    m_agent->Tick(event);
}

engine::Animator* AnimatorControl::GetAnimator() const
{
    return m_animator.Get();
}

bool AnimatorControl::containsClip(const std::string& clip) const
{
    return std::ranges::find(m_clipNameList, clip) != m_clipNameList.end();
}

// --- clips

void AnimatorControl::Pause()
{
    ++m_pauseCount;
    if (m_animator)
    {
        m_animator->speed = 0;
    }
}

void AnimatorControl::Resume()
{
    // The test for zero keeps a surplus Resume from making the count negative, after which the
    // next Pause would bring it to 0 and Update would not stop.
    if (m_pauseCount > 0 && --m_pauseCount == 0 && m_animator)
    {
        m_animator->speed = m_currentSpeed;
    }
}

void AnimatorControl::Play(const std::string& clip, float speed)
{
    // Set back even if the clip is missing: the names and the length then stay those of the clip
    // before, and the state is timed by them.
    m_playCountTime = 0;
    if (!m_animator || !containsClip(clip))
    {
        return;
    }
    m_nextAnimationName = clip;
    // The factor applies to the unit's own speed, not to that of the last clip, so factors don't
    // pile up: 1.5 after 2 gives 1.5 times the origin.
    m_currentSpeed = m_originSpeed * speed;
    m_animator->Play(clip);
    m_animator->speed = m_currentSpeed;
    m_animator->EvaluateNow();
}

bool AnimatorControl::stateFinish()
{
    // Without an animator every state counts as finished, so that the unit doesn't hang in one.
    return !m_animator || (ReadCurrentClip() && m_playCountTime > m_currentAnimationTotalTime);
}

bool AnimatorControl::ReadCurrentClip()
{
    // The names differ from Play until the animator reports the new clip. Until then the known
    // length belongs to the old clip and must not decide anything.
    if (m_currentAnimationName == m_nextAnimationName)
    {
        return true;
    }
    const std::vector<engine::AnimationClip> clips = m_animator->PlayingClips();
    if (!clips.empty())
    {
        // Real playing time, as m_playCountTime counts it: a clip of 2 seconds at speed 0.5 takes
        // 4.
        m_currentAnimationTotalTime = clips.front().length / m_currentSpeed;
        m_currentAnimationName = clips.front().name;
    }
    // False even if the right clip has just been read; the next call finds equal names and may
    // compare the time.
    return false;
}

// --- what states do

void AnimatorControl::DoAttack()
{
    DoSkillRelease(SkillType::NormalAttack);
}

void AnimatorControl::DoUniqueSkill()
{
    PlayVoice(DoSkillRelease(SkillType::UniqueSkill));
}

void AnimatorControl::DoAutoSkill()
{
    PlayVoice(DoSkillRelease(SkillType::AutoSkill));
}

void AnimatorControl::DoMagic()
{
    if (const Skill skill = DoSkillRelease(SkillType::MagicSkill))
    {
        m_parent.GetBattle().magic.DoMagic(m_parent, m_parent.targetControl->GetTarget(), skill);
    }
}

void AnimatorControl::DoSkill(SkillType type)
{
    const Skill skill = DoSkillRelease(type);
    if (skill && !skill->GetEffectCfg()->Voice.empty())
    {
        SoundManager::Instance().PlayEffectSound("Assets/Audio/" + skill->GetEffectCfg()->Voice);
    }
}

AnimatorControl::Skill AnimatorControl::DoSkillRelease(SkillType type)
{
    Skill skill = m_parent.skillControl->GetSkillWithType(type);
    if (skill)
    {
        // Nothing is released yet. The agent keeps the skill, and its later ticks play the clips
        // and effects.
        m_agent->AttackInit(m_parent.targetControl->GetTarget(), skill, type);
        m_parent.skillControl->SetCurrent(skill);
    }
    return skill;
}

AnimatorControl::Skill AnimatorControl::DoSimpleSkill(SkillType type)
{
    Skill skill = m_parent.skillControl->GetSkillWithType(type);
    const auto effects = m_parent.m_SkillMgr;
    // Without a skill manager the skill is still returned but doesn't become the current one, so a
    // caller can play its voice all the same.
    if (skill && effects)
    {
        effects->DoSimpleSkill(m_parent, m_parent.targetControl->GetTarget(), skill);
        m_parent.skillControl->SetCurrent(skill);
    }
    return skill;
}

void AnimatorControl::PlayVoice(const Skill& skill) const
{
    if (!skill)
    {
        return;
    }
    constexpr int32_t End = -1;
    constexpr int32_t Wait = 0;
    constexpr int32_t GoOn = 1;
    // The callback tells the sound whether to end, wait or go on. Whether the unit was dead at the
    // start is captured, because a death voice begins with IsDie already true and would otherwise
    // be cut off at once; other voices end when their unit dies.
    SoundManager::Instance().PlayProtoSound(
        skill->GetEffectCfg()->Voice,
        [unit = engine::Ref<Character>(&m_parent), isDying = m_parent.IsDie()]
        {
            if (!unit || (unit->IsDie() && !isDying))
            {
                return End;
            }
            return unit->GetBattle().statusPool.GetStatus(*unit, CharacterStatus::Paused) ? Wait : GoOn;
        });
}

void AnimatorControl::DoForcePlay()
{
    // ExecuteForcePlayCommand stores the clip before it sends the event that leads here.
    Play(m_parent.GetBattle().tmpData.GetForcePlayClip(m_parent));
}

void AnimatorControl::DoIdle()
{
    Play(IDLE_STATE_NAME);
}

void AnimatorControl::DoDie()
{
    Play("die");
    PlayVoice(DoSimpleSkill(SkillType::DieSkill));
}

void AnimatorControl::DoHide()
{
    Play("hide");
}

void AnimatorControl::DoEnter()
{
    const Skill skill = m_parent.skillControl->GetSkillWithType(SkillType::EnterSkill);
    // The skill may bring an entrance clip of its own; DoSimpleSkill then adds just the effects
    // and leaves this clip alone.
    Play(skill ? skill->GetEffectCfg()->ModelActionName : "enter");
    DoSimpleSkill(SkillType::EnterSkill);
}

void AnimatorControl::DoRun()
{
    m_moveControl.Run();
    Play("run");
}

void AnimatorControl::DoEscape()
{
    m_moveControl.Run();
    Play("escape");
}

void AnimatorControl::StopRun()
{
    m_moveControl.Stop();
    Play(IDLE_STATE_NAME);
}

void AnimatorControl::DoHurt()
{
    Play("hit");
}

void AnimatorControl::DoWin()
{
    Play("win");
}
