/*
 * Resolves the target settings of a listener to a list of units. SINGLE is answered directly with
 * the attacker or the target at hand. Other select types take their rule from ListenerTargetRules,
 * which is called with the camp that GetTargetCamp works out. A select type without a rule is
 * logged and gives an empty list, so a caller can loop over the result without a check.
 */
#include "battle/rules/ListenerTargetSelector.h"

#include "battle/rules/RoleStatusControl.h"
#include "battle/skills/TargetSelectorUtil.h"
#include "battle/units/Character.h"
#include "engine/base/Log.h"

#include <unordered_map>

namespace
{
// SINGLE has no entry because FindBufferTargetList answers it before the lookup.
const std::unordered_map<eListenerTargetType, TargetSelectorUtil::Rule> ListenerTargetRules = {
    {eListenerTargetType::ALL, TargetSelectorUtil::GetAllUnitsTarget},
    {eListenerTargetType::MIN_HP, TargetSelectorUtil::GetMinHpTarget},
    {eListenerTargetType::MAX_HP, TargetSelectorUtil::GetMaxHpTarget},
    {eListenerTargetType::MAX_PHYSICS_ATTACK, TargetSelectorUtil::GetMaxPhysicsAttackTarget},
    {eListenerTargetType::MAX_SPIRIT_ATTACK, TargetSelectorUtil::GetMaxSpiritAttackTarget},
    {eListenerTargetType::MAX_ATTACK_TOTAL, TargetSelectorUtil::GetMaxAttackTarget},
    {eListenerTargetType::MAX_DISTANCE, TargetSelectorUtil::GetFarDistanceTarget},
    {eListenerTargetType::SELF_CENTER_RANGE, TargetSelectorUtil::GetAttackerRangeUnitTarget},
    {eListenerTargetType::X_AXIS_NEAR, TargetSelectorUtil::GetXAxisNearTarget},
    {eListenerTargetType::REAL_NEAR, TargetSelectorUtil::GetRealNearDistanceTarget},
    {eListenerTargetType::TARGET_CENTER_RANGE, TargetSelectorUtil::GetRangeUnitTarget},
};

/// Whoever isn't of the player's side has it as his rival.
ePlayerCamp Opposite(ePlayerCamp camp)
{
    return camp == ePlayerCamp::Me ? ePlayerCamp::Enemy : ePlayerCamp::Me;
}
} // namespace

namespace ListenerTargetSelector
{

UnitList FindBufferTargetList(Character& attacker, Character* target, eTargetType targetType,
                              eListenerTargetType selectType, float parameter)
{
    if (selectType == eListenerTargetType::SINGLE)
    {
        return GetSingleTarget(targetType, attacker, target);
    }
    const auto rule = ListenerTargetRules.find(selectType);
    if (rule == ListenerTargetRules.end())
    {
        engine::Log::Error("[BUFF没有该目标类型，目标类型：{}]", EnumName(selectType));
        return {};
    }
    const ePlayerCamp camp = GetTargetCamp(attacker, target, targetType);
    // A puzzled attacker has the sides swapped: for a unit of the player's, Rival gives Enemy and
    // the swap makes it Me, so it turns on its own. SINGLE has returned by now and isn't affected.
    return rule->second(attacker.statusControl->IsPuzzle() ? Opposite(camp) : camp, attacker, target, parameter);
}

UnitList GetSingleTarget(eTargetType targetType, Character& attacker, Character* target)
{
    switch (targetType)
    {
    case eTargetType::Attacker:
        return {&attacker};
    case eTargetType::Targeter:
        // An empty list, not one that holds a null, since ListenerUtil dereferences each entry.
        return target ? UnitList{target} : UnitList();
    default:
        engine::Log::Error("[侦听器目标类型有误，单体不能选择我方或敌方类型，选择的目标类型：{}]",
                           EnumName(targetType));
        return {};
    }
}

ePlayerCamp GetTargetCamp(const Character& attacker, const Character* target, eTargetType targetType)
{
    const ePlayerCamp camp = attacker.m_playerCamp;
    switch (targetType)
    {
    case eTargetType::Attacker:
        return camp;
    case eTargetType::Targeter:
        // Without a target, the rival's side stands in for it.
        return target ? target->m_playerCamp : Opposite(camp);
    case eTargetType::Self:
        // Any camp but Me counts as Enemy here, whereas Attacker above returns the camp unchanged.
        return camp == ePlayerCamp::Me ? ePlayerCamp::Me : ePlayerCamp::Enemy;
    case eTargetType::Rival:
        return Opposite(camp);
    }
    // Reached only by a number outside the enum, which is possible because the type is cast from a
    // table cell.
    return ePlayerCamp::Other;
}

} // namespace ListenerTargetSelector
