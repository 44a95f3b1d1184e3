/*
 * Runs passive skills when battle code reports an event for a unit. PassiveSkillPool keeps one
 * PassiveSkillMgr per unit and picks whose to ask; the manager passes the event on to those of its
 * skills whose trigger type matches. The pool is a single shared instance.
 */
#include "battle/rules/PassiveSkills.h"

#include "battle/units/Character.h"
#include "battle/units/FightForce.h"

#include <algorithm>

BasePassiveSkill::BasePassiveSkill(Character& owner, ePassiveTriggerEvent triggerEvent)
    : m_owner(&owner), m_triggerEvent(triggerEvent)
{
}

BasePassiveSkill::~BasePassiveSkill() = default;

void DoubleDamagePSkill::Trigger(Character&)
{
    if (m_owner)
    {
        // The owner gains, not the unit that the event is about; with TriggerAll these can differ.
        m_owner->Force().physiqueAttack *= 2;
        m_owner->Force().spiritAttack *= 2;
    }
}

void PassiveSkillMgr::Trigger(Character& unit, ePassiveTriggerEvent event) const
{
    for (const auto& skill : passiveSkillList)
    {
        if (skill->GetTriigerType() == event)
        {
            skill->Trigger(unit);
        }
    }
}

PassiveSkillPool& PassiveSkillPool::Instance()
{
    static PassiveSkillPool pool;
    return pool;
}

void PassiveSkillPool::Add(Character& unit, Manager manager)
{
    // Keeps it to one entry per unit; a second Add replaces the first manager.
    Remove(unit);
    m_PassiveSkillMgrPool.emplace_back(&unit, std::move(manager));
}

void PassiveSkillPool::Remove(Character& unit)
{
    // Entries whose unit is gone are cleared out on the way.
    std::erase_if(m_PassiveSkillMgrPool, [&](const auto& entry) { return !entry.first || entry.first == &unit; });
}

PassiveSkillPool::Manager PassiveSkillPool::get(const Character& unit) const
{
    const auto entry =
        std::ranges::find_if(m_PassiveSkillMgrPool, [&](const auto& each) { return each.first.Get() == &unit; });
    return entry == m_PassiveSkillMgrPool.end() ? nullptr : entry->second;
}

void PassiveSkillPool::TriggerOne(Character& unit, ePassiveTriggerEvent event) const
{
    if (const Manager manager = get(unit))
    {
        manager->Trigger(unit, event);
    }
}

void PassiveSkillPool::TriggerAll(Character& unit, ePassiveTriggerEvent event) const
{
    // Goes through a copy, because a skill may add or remove entries while it runs. Owners are
    // tested one by one, as an earlier skill may have ended them.
    for (const auto& [owner, manager] : std::vector(m_PassiveSkillMgrPool))
    {
        if (owner)
        {
            manager->Trigger(unit, event);
        }
    }
}
