/*
 * Status interface for units, with empty setters; GetStatus() and isAllExistWin() answer false.
 * Add, Remove, GetStatus and SetStatus take the unit as const, while the calls for idling, hard
 * straight, pausing and entering ask for one that may be changed.
 */
#include "battle/actions/CharacterStatusPool.h"

void CharacterStatusPool::Reset() {}

void CharacterStatusPool::Add(const Character&) {}

void CharacterStatusPool::Remove(const Character&) {}

bool CharacterStatusPool::GetStatus(const Character&, CharacterStatus) const
{
    return {};
}

void CharacterStatusPool::SetStatus(const Character&, CharacterStatus, bool) {}

void CharacterStatusPool::SetIdle(Character&, bool) {}

void CharacterStatusPool::SetHardStraight(Character&, bool) {}

void CharacterStatusPool::PauseAI(Character&) {}

void CharacterStatusPool::ResumeAI(Character&) {}

void CharacterStatusPool::Pause(Character&) {}

void CharacterStatusPool::Resume(Character&) {}

void CharacterStatusPool::SetEntering(Character&, bool) {}

bool CharacterStatusPool::isAllExistWin() const
{
    return {};
}
