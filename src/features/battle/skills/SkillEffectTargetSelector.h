#pragma once

#include "battle/BattleEnums.h"
#include "battle/units/UnitList.h"

#include <cstdint>

namespace CONFIG_battle
{
struct skillEffect;
}

/// Finds whom a skill reaches. Some skills aim at a place: then that place is a unit too.
namespace SkillEffectTargetSelector
{
/// From left to right. A confused attacker picks from the other side.
UnitList FindSkillTargetList(Character& attacker, const CONFIG_battle::skillEffect& effect, Character* target);
/// For each shot one of them by chance, none more often than the limit.
UnitList GetComboRandomTargetList(const UnitList& targets, int32_t shots, int32_t limit);
/// Whether a stands left of b.
bool XAxisSort(const Character& a, const Character& b);

UnitList GetForwardTarget(ePlayerCamp camp, Character& attacker, Character* target,
                          const CONFIG_battle::skillEffect& effect);
UnitList GetRandomTarget(ePlayerCamp camp, Character& attacker, Character* target,
                         const CONFIG_battle::skillEffect& effect);
UnitList GetFixDistanceTarget(ePlayerCamp camp, Character& attacker, Character* target,
                              const CONFIG_battle::skillEffect& effect);
UnitList GetFixTargetDistanceTarget(ePlayerCamp camp, Character& attacker, Character* target,
                                    const CONFIG_battle::skillEffect& effect);
UnitList GetCenterTarget(ePlayerCamp camp, Character& attacker, Character* target,
                         const CONFIG_battle::skillEffect& effect);
} // namespace SkillEffectTargetSelector
