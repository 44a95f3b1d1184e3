/*
 * Shared part of a skill stage. Pausing, resuming and destroying leave its state as it was, and
 * the finish, play and due checks answer false.
 */
#include "battle/skills/BaseEffect.h"

#include "battle/skills/EffectObjectWraper.h"

// Defined here because destroying the list of unique pointers needs EffectObjectWraper as a
// complete type, which the header only declares.
BaseEffect::~BaseEffect() = default;

void BaseEffect::Pause() {}

void BaseEffect::Resume() {}

void BaseEffect::Destroy() {}

bool BaseEffect::IsFinish() const
{
    return {};
}

bool BaseEffect::CanPlayEffect(const Character*, const Character*)
{
    return {};
}

void BaseEffect::PlayeEffectSound(const std::string&) {}

bool BaseEffect::IsDue()
{
    return {};
}

void BaseEffect::UpdateObjects() {}
