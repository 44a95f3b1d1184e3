#pragma once

#include "battle/BattleEnums.h"
#include "battle/actions/MoveControl.h"
#include "engine/base/Math.h"

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

namespace engine
{
class Animator;
}
class Character;
class CharacterAnimatorAgent;
class SkillCfgWraper;

/// Drives a unit: every event goes through it to the unit's actions, which play clips and move the unit by it. A unit
/// that turns into another gets a new one.
class AnimatorControl
{
public:
    static constexpr const char* IDLE_STATE_NAME = "idle";

    AnimatorControl(engine::Animator& animator, Character& unit);
    ~AnimatorControl();

    /// Goes on in the place of the other one: at the unit's own speed, and paused as often as that.
    void TakeOver(const AnimatorControl& former);
    /// Once a frame, unless the unit is paused.
    void Update(float frameTime);
    void TakeEvent(CharacterEvent event);

    Character& GetParent() const { return m_parent; }
    engine::Animator* GetAnimator() const;
    /// Whether the model has the clip; only then it can be played.
    bool containsClip(const std::string& clip) const;

    /// Counted: it goes on after as many calls of Resume.
    void Pause();
    void Resume();

    void Play(const std::string& clip, float speed = 1);
    /// The clip asked for last has run out.
    bool stateFinish();

    /// What the unit is doing.
    CharacterEvent GetCurrentState() const { return m_currentState; }
    void SetCurrentState(CharacterEvent state) { m_currentState = state; }

    // The next run, or the present one.

    void SetRunTargetPosition(engine::Vec3 position) { m_moveControl.SetTargetPosition(position); }
    engine::Vec3 GetRunTargetPosition() const { return m_moveControl.GetTargetPosition(); }
    void SetRunSpeed(float speed) { m_moveControl.SetSpeed(speed); }
    void SetRunMoveType(MoveControl::MoveType type) { m_moveControl.SetMoveType(type); }
    void SetRunDirection(engine::Vec3 direction) { m_moveControl.SetDirection(direction); }

    // What the states of actions do when a unit enters them.

    void DoAttack();
    void DoUniqueSkill();
    void DoAutoSkill();
    void DoMagic();
    void DoSkill(SkillType type);
    void DoForcePlay();
    void DoIdle();
    void DoDie();
    void DoHide();
    void DoEnter();
    void DoRun();
    void DoEscape();
    void StopRun();
    void DoHurt();
    void DoWin();

private:
    using Skill = std::shared_ptr<SkillCfgWraper>;

    /// Whether the animator plays what was asked for.
    bool ReadCurrentClip();
    // Both make the skill the unit's current one. None when it has no such skill.

    /// The release goes on by itself from now on.
    Skill DoSkillRelease(SkillType type);
    /// Only the effects, beside the clip that plays.
    Skill DoSimpleSkill(SkillType type);
    void PlayVoice(const Skill& skill) const;

    Character& m_parent;
    engine::Ref<engine::Animator> m_animator;
    MoveControl m_moveControl;
    std::vector<std::string> m_clipNameList;
    std::unique_ptr<CharacterAnimatorAgent> m_agent;
    float m_playCountTime = 0;
    float m_currentAnimationTotalTime = 0;
    std::string m_currentAnimationName;
    std::string m_nextAnimationName;
    CharacterEvent m_currentState = CharacterEvent::None;
    float m_originSpeed = 1;
    float m_currentSpeed = 1;
    int32_t m_pauseCount = 0;
};
