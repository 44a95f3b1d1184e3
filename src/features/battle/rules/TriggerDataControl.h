#pragma once

#include "battle/rules/TriggerDataEvent.h"
#include "battle/units/UnitList.h"

class Battle;

/// Tells passive skills what happens. One attack tells, in this order: SKILL_HIT; ATTACKED to the target; HP_CHANGE and
/// TEAM_DAMAGE_CHANGE while the damage is booked; SKILL_DAMAGE_RESULT; SKILL_KILL_TARGET. Without damage only the
/// first.
namespace TriggerDataControl
{
using Skill = std::shared_ptr<SkillCfgWraper>;

// To one unit: the attacker, unless told otherwise.

void SendSkillBeginReleaseEvent(Character& attacker, Character* target, const Skill& skill);
void SendSkillHitEvent(Character& attacker, Character& target, const Skill& skill);
void SendSkillEndReleaseEvent(Character& attacker, Character* target, const Skill& skill);
/// Every second, to the unit itself.
void SendIntervalTimeEvent(Character& unit, float seconds);
void SendHPChangeEvent(Character& unit);
/// To the target; the damage is that of the formula.
void SendAttackedEvent(Character& attacker, Character& target, const Skill& skill, float damage, bool isCritical);
/// The damage is what was dealt.
void SendSkillDamageResultEvent(Character& attacker, Character& target, const Skill& skill, float damage,
                                bool isCritical);
void SendSkillKillTargetEvent(Character& attacker, Character& target, const Skill& skill);

// To all units.

void SendRoleDeadEvent(Character& unit);
void SendStartFightEvent(Battle& battle);
void SendRoleDizzyOrStunOtherEvent(Character* grantor, Character& target);
void SendTeamDamageChange(Character& dealer, Character& target);

void SendEvent(Character& receiver, const TriggerDataEvent& event);
/// The player's units first, then the enemies, then summons.
void SendEvent(Battle& battle, const TriggerDataEvent& event);
void SendEventWithList(const UnitRefs& receivers, const TriggerDataEvent& event);
} // namespace TriggerDataControl
