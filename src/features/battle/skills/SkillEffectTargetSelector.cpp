/*
 * Turns the target type of a skill effect into a list of units. FindSkillTargetList first settles
 * the camp to pick from, then calls the rule that the table holds for the type, and last sorts the
 * result from left to right. Some rules pick units by their values or distance; others create an
 * invisible unit at a place, register it with the battle for the length of the effect and return
 * it alone. GetComboRandomTargetList stands apart and spreads shots over a list that is already
 * found.
 */
#include "battle/skills/SkillEffectTargetSelector.h"

#include "battle/Battle.h"
#include "battle/BattleHooks.h"
#include "battle/rules/RoleStatusControl.h"
#include "battle/skills/TargetControl.h"
#include "battle/skills/TargetSelectorUtil.h"
#include "battle/skills/TargetTypes.h"
#include "battle/units/BattlePositionHelper.h"
#include "battle/units/BattleUtil.h"
#include "battle/units/InvisibleNpcHolder.h"
#include "battle/units/NpcCharacter.h"
#include "battle/units/NpcCreator.h"
#include "core/GameDebug.h"
#include "tables/battle/skillEffect.h"
#include "util/Numbers.h"

#include <algorithm>
#include <array>

using CONFIG_battle::skillEffect;
using engine::Vec3;

namespace
{
constexpr float PlaceRow = 6; // the row of the grid in the middle of the field

using EffectRule = UnitList (*)(ePlayerCamp camp, Character& attacker, Character* target, const skillEffect& effect);

// Fits a general selection rule to the signature of the table, with the row's target number as its
// parameter.
template <TargetSelectorUtil::Rule PickOnes>
UnitList PickAsMany(ePlayerCamp camp, Character& attacker, Character* target, const skillEffect& effect)
{
    return PickOnes(camp, attacker, target, static_cast<float>(effect.EffectTargetNumber));
}

/// Nobody strikes himself.
template <TargetSelectorUtil::Rule PickOnes>
UnitList PickNear(ePlayerCamp camp, Character& attacker, Character* target, const skillEffect& effect)
{
    UnitList units = PickAsMany<PickOnes>(camp, attacker, target, effect);
    if (static_cast<SkillType>(effect.Type) == SkillType::NormalAttack)
    {
        // The attacker is removed after the pick and nobody moves up into his place, so the list
        // can be shorter than the rule made it, or empty.
        std::erase(units, &attacker);
    }
    return units;
}

/// By EffectTargetType, from 1 on.
constexpr std::array<EffectRule, 17> EffectRules{
    PickNear<TargetSelectorUtil::GetXAxisNearTarget>,
    PickAsMany<TargetSelectorUtil::GetAllUnitsTarget>,
    SkillEffectTargetSelector::GetForwardTarget,
    PickAsMany<TargetSelectorUtil::GetMinHpPercentTarget>,
    PickAsMany<TargetSelectorUtil::GetMaxHpTarget>,
    PickAsMany<TargetSelectorUtil::GetFarDistanceTarget>,
    PickAsMany<TargetSelectorUtil::GetMaxAttackTarget>,
    SkillEffectTargetSelector::GetRandomTarget,
    SkillEffectTargetSelector::GetFixDistanceTarget,
    SkillEffectTargetSelector::GetFixTargetDistanceTarget,
    PickNear<TargetSelectorUtil::GetRealNearDistanceTarget>,
    SkillEffectTargetSelector::GetCenterTarget,
    PickAsMany<TargetSelectorUtil::GetMaxPhysicsAttackTarget>,
    PickAsMany<TargetSelectorUtil::GetMaxSpiritAttackTarget>,
    PickAsMany<TargetSelectorUtil::GetMaxDefenseTarget>,
    PickAsMany<TargetSelectorUtil::GetMaxPhysiqueDefenseTarget>,
    PickAsMany<TargetSelectorUtil::GetMaxSpiritDefenseTarget>,
};

ePlayerCamp OpponentsOf(ePlayerCamp camp)
{
    return camp == ePlayerCamp::Me ? ePlayerCamp::Enemy : ePlayerCamp::Me;
}

// A skill for oneself picks from the attacker's camp, others from the target's camp, or from the
// opposing one if there is no target. Confusion then flips the result: a Me attacker aiming at an
// Enemy target picks from Me.
ePlayerCamp CampToPickFrom(const Character& attacker, const skillEffect& effect, const Character* target)
{
    ePlayerCamp camp = attacker.m_playerCamp;
    if (static_cast<TargetType>(effect.TargetType) != TargetType::Self)
    {
        camp = target ? target->m_playerCamp : OpponentsOf(camp);
    }
    return attacker.statusControl->IsPuzzle() ? OpponentsOf(camp) : camp;
}

/// It goes when the skill has no more use for it.
UnitList KeepPlace(Battle& battle, NpcCharacter& place, const skillEffect& effect)
{
    place.minAliveTime = effect.TotalTime;
    battle.invisibleNpcs.AddNpc(&place);
    return {&place};
}

// Only z comes from the grid; x and y stay as they were.
void MoveToMiddleRow(const Character& place)
{
    Vec3 position = place.Position();
    position.z = BattlePositionHelper::GetPosition(0, PlaceRow).z;
    place.Owner()->SetPosition(position);
}

NpcCharacter* CreatePlaceBefore(Battle& battle, Vec3 from, ePlayerCamp camp, const skillEffect& effect)
{
    // The camp gives the sign: a distance of 3 becomes -3 for Enemy and stays 3 for Me.
    const float steps = camp == ePlayerCamp::Enemy ? -effect.Distance : effect.Distance;
    NpcCharacter* place = NpcCreator::CreateFixInvisible(battle, from, camp, steps);
    if (place)
    {
        MoveToMiddleRow(*place);
    }
    return place;
}
} // namespace

namespace SkillEffectTargetSelector
{

UnitList FindSkillTargetList(Character& attacker, const skillEffect& effect, Character* target)
{
    // The types start at 1 and the table at 0. Type 0 wraps round to a huge unsigned value, so the
    // one comparison below catches numbers that are too small as well as too large.
    const auto index = static_cast<size_t>(effect.EffectTargetType) - 1;
    if (index >= EffectRules.size())
    {
        GameDebug::LogWithFormat(engine::LogKind::Error, "[没有该目标类型，目标类型：{}]", effect.EffectTargetType);
        return {};
    }
    UnitList units = EffectRules[index](CampToPickFrom(attacker, effect, target), attacker, target, effect);
    // The rule has already chosen by its own order, so sorting changes only the sequence. Being
    // stable, it keeps the rule's order among units with the same x.
    std::ranges::stable_sort(units, [](const Character* a, const Character* b) { return XAxisSort(*a, *b); });
    return units;
}

// Draws with replacement: a unit stays in the pool until its hits reach the limit. With 2 targets,
// a limit of 2 and 5 shots, at most 4 shots land. Once the pool is empty, the remaining shots add
// nothing, so the result can be shorter than the number of shots. A limit below 1 works like 1,
// since hits are compared after the shot is counted.
UnitList GetComboRandomTargetList(const UnitList& targets, int32_t shots, int32_t limit)
{
    struct Candidate
    {
        Character* unit;
        int32_t hits;
    };
    std::vector<Candidate> pool;
    std::ranges::transform(targets, std::back_inserter(pool), [](Character* unit) { return Candidate{unit, 0}; });

    UnitList result;
    for (int32_t i = 0; i < shots; ++i)
    {
        const auto index = ToInt<size_t>(BattleUtil::Random(0, static_cast<float>(pool.size())));
        if (index >= pool.size())
        {
            continue; // the draw includes its upper end: this shot misses
        }
        result.push_back(pool[index].unit);
        if (++pool[index].hits >= limit)
        {
            pool.erase(pool.begin() + static_cast<std::ptrdiff_t>(index));
        }
    }
    return result;
}

bool XAxisSort(const Character& a, const Character& b)
{
    return a.Position().x < b.Position().x;
}

UnitList GetForwardTarget(ePlayerCamp camp, Character& attacker, Character* target, const skillEffect& effect)
{
    if (!target)
    {
        return {};
    }
    // The direction follows where the attacker faces, not his camp as in CreatePlaceBefore. The
    // target must exist but lends only its name.
    const float steps = attacker.Owner()->Forward().x < 0 ? -effect.Distance : effect.Distance;
    NpcCharacter* place = NpcCreator::CreateInvisible(attacker, camp, steps);
    if (!place)
    {
        return {};
    }
    place->SetName("Npc_Foward_" + target->Name());
    MoveToMiddleRow(*place);
    const UnitList places = KeepPlace(attacker.GetBattle(), *place, effect);
    if (!attacker.targetControl)
    {
        return {};
    }
    // The place has already been moved to the middle row, so the attacker turns to its final
    // position.
    attacker.targetControl->FaceTarget(place->Position());
    return places;
}

// Nothing is drawn by chance here: all units that the rule finds are returned, and the row's
// target number is not used.
UnitList GetRandomTarget(ePlayerCamp camp, Character& attacker, Character* target, const skillEffect&)
{
    return TargetSelectorUtil::GetAllUnitsTarget(camp, attacker, target, 0);
}

UnitList GetFixDistanceTarget(ePlayerCamp camp, Character& attacker, Character*, const skillEffect& effect)
{
    Battle& battle = attacker.GetBattle();
    NpcCharacter* place = CreatePlaceBefore(battle, BattleHooks::Instance().battleCenter(), camp, effect);
    return place ? KeepPlace(battle, *place, effect) : UnitList();
}

UnitList GetFixTargetDistanceTarget(ePlayerCamp camp, Character& attacker, Character* target, const skillEffect& effect)
{
    Battle& battle = attacker.GetBattle();
    // One null check below covers both a missing target and a place that could not be created, so
    // the target can be used for the name after it.
    NpcCharacter* place = target ? CreatePlaceBefore(battle, target->Position(), camp, effect) : nullptr;
    if (!place)
    {
        return {};
    }
    place->SetName("Npc_Fix_Distance_" + target->Name());
    return KeepPlace(battle, *place, effect);
}

UnitList GetCenterTarget(ePlayerCamp camp, Character& attacker, Character* target, const skillEffect& effect)
{
    // These units serve only to work out the centre; the list returned holds just the place. Its
    // distance is 0 and, unlike the other places, it is not moved to the middle row.
    const UnitList units = TargetSelectorUtil::GetAllUnitsTarget(camp, attacker, target, 0);
    Battle& battle = attacker.GetBattle();
    NpcCharacter* place =
        NpcCreator::CreateFixInvisible(battle, BattlePositionHelper::GetMutilPointXAxisCenter(units), camp, 0);
    if (!place)
    {
        return {};
    }
    place->SetName("NPC_Center");
    return KeepPlace(battle, *place, effect);
}

} // namespace SkillEffectTargetSelector
