/*
 * Entry points for announcing moments of a fight: a skill's start, hit and end, elapsed time, life
 * changes, kills and deaths. The named senders take the units involved, while the general ones
 * take a ready event for a unit, a battle or a list of units. None of them forwards anything, so
 * no listener reacts through these calls.
 */
#include "battle/rules/TriggerDataControl.h"

namespace TriggerDataControl
{

void SendSkillBeginReleaseEvent(Character&, Character*, const Skill&) {}

void SendSkillHitEvent(Character&, Character&, const Skill&) {}

void SendSkillEndReleaseEvent(Character&, Character*, const Skill&) {}

void SendIntervalTimeEvent(Character&, float) {}

void SendHPChangeEvent(Character&) {}

void SendAttackedEvent(Character&, Character&, const Skill&, float, bool) {}

void SendSkillDamageResultEvent(Character&, Character&, const Skill&, float, bool) {}

void SendSkillKillTargetEvent(Character&, Character&, const Skill&) {}

void SendRoleDeadEvent(Character&) {}

void SendStartFightEvent(Battle&) {}

void SendRoleDizzyOrStunOtherEvent(Character*, Character&) {}

void SendTeamDamageChange(Character&, Character&) {}

void SendEvent(Character&, const TriggerDataEvent&) {}

void SendEvent(Battle&, const TriggerDataEvent&) {}

void SendEventWithList(const UnitRefs&, const TriggerDataEvent&) {}

} // namespace TriggerDataControl
