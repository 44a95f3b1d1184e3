/*
 * Ties one engine animator to one unit and to the control that moves it. The constructor sets up
 * these links and GetAnimator() gives the animator back; the action methods have empty bodies, and
 * the three bool queries answer false.
 */
#include "battle/actions/AnimatorControl.h"

#include "battle/actions/CharacterAnimatorAgent.h"
#include "engine/anim/Animator.h"

// The same unit goes to m_parent and to m_moveControl, so movement and animation concern one
// character. The animator is passed by reference, so there must be one, but it is stored by
// address.
AnimatorControl::AnimatorControl(engine::Animator& animator, Character& unit)
    : m_parent(unit), m_animator(&animator), m_moveControl(unit)
{
}

AnimatorControl::~AnimatorControl() = default;

void AnimatorControl::Update(float) {}

void AnimatorControl::TakeEvent(CharacterEvent) {}

engine::Animator* AnimatorControl::GetAnimator() const
{
    // Unwraps the holder filled in the constructor; the caller gets a plain pointer.
    return m_animator.Get();
}

bool AnimatorControl::containsClip(const std::string&) const
{
    return {};
}

void AnimatorControl::Pause() {}

void AnimatorControl::Resume() {}

void AnimatorControl::Play(const std::string&, float) {}

bool AnimatorControl::stateFinish()
{
    return {};
}

void AnimatorControl::DoAttack() {}

void AnimatorControl::DoUniqueSkill() {}

void AnimatorControl::DoAutoSkill() {}

void AnimatorControl::DoMagic() {}

void AnimatorControl::DoSkill(SkillType) {}

void AnimatorControl::DoForcePlay() {}

void AnimatorControl::DoIdle() {}

void AnimatorControl::DoDie() {}

void AnimatorControl::DoHide() {}

void AnimatorControl::DoEnter() {}

void AnimatorControl::DoRun() {}

void AnimatorControl::DoEscape() {}

void AnimatorControl::StopRun() {}

void AnimatorControl::DoHurt() {}

void AnimatorControl::DoWin() {}

bool AnimatorControl::ReadCurrentClip()
{
    return {};
}
