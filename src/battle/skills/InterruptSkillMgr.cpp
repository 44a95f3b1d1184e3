/*
 * Takes interrupts and status changes for a unit and leaves its status and running skill
 * untouched.
 */
#include "battle/skills/InterruptSkillMgr.h"

namespace InterruptSkillMgr
{

void BuffInterrupt(Character&, eBuffType, CharacterStatus, bool) {}

void ForceInterrupt(Character&) {}

void ChangeToStatus(Character&, CharacterStatus, bool) {}

} // namespace InterruptSkillMgr
