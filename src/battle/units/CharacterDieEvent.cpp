/*
 * Remembers the address of the unit given at construction, so that unit must outlive any use of
 * the pointer; both hooks do nothing.
 */
#include "battle/units/CharacterDieEvent.h"

#include "battle/units/Character.h"

CharacterDieEvent::CharacterDieEvent(Character& unit) : m_unit(&unit) {}

void CharacterDieEvent::OnDie() {}

void CharacterDieEvent::Remove() {}
