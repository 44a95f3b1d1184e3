#pragma once

#include "battle/units/UnitList.h"

namespace CONFIG_battle
{
struct skillEffect;
}

namespace SkillBulletTargetSelector
{
/// Whom a projectile hits that flies at the target.
UnitList FindBulletTargetList(const CONFIG_battle::skillEffect& effect, Character& attacker, Character* target);
} // namespace SkillBulletTargetSelector
