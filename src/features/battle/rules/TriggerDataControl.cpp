/*
 * Builds an event for each kind of happening and hands it to the listener control of the units
 * concerned. Skill events go to the attacker, ATTACKED to the target, ticks and HP changes to the
 * unit itself; deaths, stuns, team damage and the start of the fight go to all three unit lists of
 * the battle. Delivery is direct: a sender returns after the listeners have been called, so
 * whatever they do happens in the middle of the sender's work.
 */
#include "battle/rules/TriggerDataControl.h"

#include "battle/Battle.h"
#include "battle/rules/ListenerControl.h"
#include "battle/skills/SkillCfgWraper.h"
#include "battle/units/Character.h"
#include "battle/units/PlayerMgr.h"

// The target may be null, the skill may not: its id is read here. The event shares ownership of
// the skill but holds plain pointers to the units.
static TriggerDataEvent EventOfSkill(eTriggerDataType type, Character& attacker, Character* target,
                                     const TriggerDataControl::Skill& skill)
{
    return {.Type = type, .attacker = &attacker, .target = target, .skillId = skill->SkillId, .skill = skill};
}

static TriggerDataEvent EventOfDamage(eTriggerDataType type, Character& attacker, Character& target,
                                      const TriggerDataControl::Skill& skill, float damage, bool isCritical)
{
    // Damage events are skill events with two more fields, so listeners find attacker, target and
    // skill in the same places.
    TriggerDataEvent event = EventOfSkill(type, attacker, &target, skill);
    event.value = damage;
    event.isCritical = isCritical;
    return event;
}

namespace TriggerDataControl
{

void SendSkillBeginReleaseEvent(Character& attacker, Character* target, const Skill& skill)
{
    SendEvent(attacker, EventOfSkill(eTriggerDataType::SKILL_BEGAN_RELEASE, attacker, target, skill));
}

void SendSkillHitEvent(Character& attacker, Character& target, const Skill& skill)
{
    SendEvent(attacker, EventOfSkill(eTriggerDataType::SKILL_HIT, attacker, &target, skill));
}

void SendSkillEndReleaseEvent(Character& attacker, Character* target, const Skill& skill)
{
    SendEvent(attacker, EventOfSkill(eTriggerDataType::SKILL_ENDED_RELEASE, attacker, target, skill));
}

void SendIntervalTimeEvent(Character& unit, float seconds)
{
    SendEvent(unit, {.Type = eTriggerDataType::INTERVAL_TIME, .unit = &unit, .value = seconds});
}

void SendHPChangeEvent(Character& unit)
{
    SendEvent(unit, {.Type = eTriggerDataType::HP_CHANGE, .unit = &unit});
}

void SendAttackedEvent(Character& attacker, Character& target, const Skill& skill, float damage, bool isCritical)
{
    // Attacker and target keep their roles in the event; just the receiver differs from the other
    // skill events.
    SendEvent(target, EventOfDamage(eTriggerDataType::ATTACKED, attacker, target, skill, damage, isCritical));
}

void SendSkillDamageResultEvent(Character& attacker, Character& target, const Skill& skill, float damage,
                                bool isCritical)
{
    SendEvent(attacker,
              EventOfDamage(eTriggerDataType::SKILL_DAMAGE_RESULT, attacker, target, skill, damage, isCritical));
}

void SendSkillKillTargetEvent(Character& attacker, Character& target, const Skill& skill)
{
    SendEvent(attacker, EventOfSkill(eTriggerDataType::SKILL_KILL_TARGET, attacker, &target, skill));
}

void SendRoleDeadEvent(Character& unit)
{
    // The dead unit hears of its own death too if it is still in one of the lists.
    SendEvent(unit.GetBattle(), {.Type = eTriggerDataType::ROLE_DEAD, .unit = &unit});
}

void SendStartFightEvent(Battle& battle)
{
    SendEvent(battle, {.Type = eTriggerDataType::START_FIGHT});
}

void SendRoleDizzyOrStunOtherEvent(Character* grantor, Character& target)
{
    // The battle is taken from the target, as the grantor may be null; listeners must expect an
    // event without an attacker.
    SendEvent(target.GetBattle(),
              {.Type = eTriggerDataType::ROLE_DIZZY_OR_STUN, .attacker = grantor, .target = &target});
}

void SendTeamDamageChange(Character& dealer, Character& target)
{
    SendEvent(target.GetBattle(),
              {.Type = eTriggerDataType::TEAM_DAMAGE_CHANGE, .attacker = &dealer, .target = &target});
}

void SendEvent(Character& receiver, const TriggerDataEvent& event)
{
    // Every event ends up here, whether sent to one unit or to all, so the receiver needs a
    // listener control by then.
    receiver.listenerControl->Handler(event);
}

void SendEvent(Battle& battle, const TriggerDataEvent& event)
{
    SendEventWithList(battle.units.GetPlayerList(), event);
    SendEventWithList(battle.units.GetMonsterList(), event);
    SendEventWithList(battle.units.GetSummonList(), event);
}

void SendEventWithList(const UnitRefs& receivers, const TriggerDataEvent& event)
{
    // Index and size are read anew at each step, because a listener may add a unit and so
    // invalidate iterators. A unit appended to this list during delivery is reached as well.
    for (size_t i = 0; i < receivers.size(); ++i) // units come and go meanwhile
    {
        // A reference whose unit no longer exists yields null and is passed over.
        if (Character* unit = receivers[i].Get())
        {
            SendEvent(*unit, event);
        }
    }
}

} // namespace TriggerDataControl
