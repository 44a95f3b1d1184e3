/*
 * Finds the units that a projectile hits, starting from the target it flies at. The row's bullet
 * type chooses between the target alone, the units within a range of it, and its whole camp; in
 * each case the status pool must call a unit attackable. The attacker plays no part in the choice.
 */
#include "battle/skills/SkillBulletTargetSelector.h"

#include "battle/Battle.h"
#include "battle/actions/CharacterStatusPool.h"
#include "battle/skills/TargetSelectorUtil.h"
#include "battle/skills/TargetTypes.h"
#include "battle/units/Character.h"
#include "battle/units/PlayerMgr.h"
#include "core/GameDebug.h"
#include "tables/battle/skillEffect.h"

namespace
{
bool CanBeStruck(const Character& unit)
{
    return unit.GetBattle().statusPool.IsAttackable(unit);
}

/// On the target's side, with its summons.
UnitList StruckWithin(const Character& target, const Condition& condition)
{
    return target.GetBattle().units.GetUnitListByCamp(
        target.m_playerCamp, true, [&](const Character& unit) { return CanBeStruck(unit) && condition(unit); });
}

UnitList GetSingleUnitTarget(Character& target)
{
    return CanBeStruck(target) ? UnitList{&target} : UnitList();
}

// The range is measured from the target, not from the attacker, and a unit exactly at the range is
// still hit.
UnitList GetRangeUnitTarget(const Character& target, float range)
{
    return StruckWithin(target,
                        [&](const Character& unit) { return TargetSelectorUtil::GetDistance(target, unit) <= range; });
}

UnitList GetAllUnitTarget(const Character& target)
{
    return StruckWithin(target, [](const Character&) { return true; });
}
} // namespace

namespace SkillBulletTargetSelector
{

UnitList FindBulletTargetList(const CONFIG_battle::skillEffect& effect, Character&, Character* target)
{
    // Without a target, or with a type that has no case, control falls through to the log and an
    // empty list. A known type that finds nobody returns its empty list without a log entry.
    if (target)
    {
        switch (static_cast<BulletType>(effect.BulletTargetType))
        {
        case BulletType::Single:
            return GetSingleUnitTarget(*target);
        case BulletType::Range:
            return GetRangeUnitTarget(*target, effect.BulletTargetParam);
        case BulletType::All:
            return GetAllUnitTarget(*target);
        }
    }
    GameDebug::LogWithFormat(engine::LogKind::Information,
                             "[SkillTargetSelector] FindBulletTargetList can not find target, skill id:{}, Target:{}",
                             effect.Id, target ? target->Name() : "");
    return {};
}

} // namespace SkillBulletTargetSelector
