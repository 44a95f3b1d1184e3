/*
 * Turns touches of a projectile into hits. Bullet waits for one chosen target and then hits its
 * whole list through HitResult; BulletPassThrough hits each listed unit by itself as it is
 * touched.
 */
#include "battle/skills/Bullet.h"

#include "battle/skills/BulletUtil.h"
#include "battle/units/Character.h"
#include "core/GameDebug.h"
#include "engine/scene/Collider.h"

#include <algorithm>

using engine::SceneObject;

COMPONENT_TYPE(BulletPassThrough) {}

COMPONENT_TYPE(Bullet)
{
    type.Field("AllTrigger", &Bullet::AllTrigger);
}

/// The box of a unit is that of its model, which lies below it.
static SceneObject* TouchedObject(const engine::Collider& collider)
{
    SceneObject* const parent = collider.Owner()->Parent();
    return parent ? parent : collider.Owner();
}

void Bullet::Init(Character& attacker, Character& target, std::shared_ptr<SkillCfgWraper> skill, UnitRefs targets)
{
    AllTrigger = false;
    const bool isInReach = BulletUtil::IsInReach(attacker, target);
    // For a target out of reach both stay empty, so no touch will count and AllTrigger stays
    // false.
    m_attacker = isInReach ? &attacker : nullptr;
    m_target = isInReach ? &target : nullptr;
    m_skill = std::move(skill);
    m_targetList = std::move(targets);
}

void Bullet::OnTriggerEntered(engine::Collider& other)
{
    if (AllTrigger || !m_target || !m_attacker || TouchedObject(other) != m_target->Owner())
    {
        return;
    }
    // Set before the hit is dealt, so that a second touch, even one during the hit, does nothing.
    AllTrigger = true;
    if (m_targetList.empty())
    {
        GameDebug::LogError("A projectile has nobody to hit: model " + std::to_string(m_target->ModelId) + ", " +
                            m_target->Owner()->Name());
        return;
    }
    // The hit may end the attacker, and another shot may use this object then.
    const auto skill = m_skill;
    const UnitRefs targets = m_targetList;
    BulletUtil::HitResult(m_attacker.Get(), skill, targets);
}

void BulletPassThrough::Init(Character& attacker, std::shared_ptr<SkillCfgWraper> skill, UnitRefs targets)
{
    m_attacker = &attacker;
    m_skill = std::move(skill);
    m_targetList = std::move(targets);
}

void BulletPassThrough::OnTriggerEntered(engine::Collider& other)
{
    const SceneObject* const touched = TouchedObject(other);
    // Units may vanish during the flight, so each reference is tested before its owner is
    // compared.
    const auto isTouched = [touched](const engine::Ref<Character>& unit) { return unit && unit->Owner() == touched; };
    const auto found = std::ranges::find_if(m_targetList, isTouched);
    // There is no flag for having hit: a unit that is entered again is hit again.
    if (m_attacker && found != m_targetList.end())
    {
        const auto skill = m_skill;
        BulletUtil::HitUnit(*m_attacker, **found, skill);
    }
}
