#pragma once

#include "battle/units/BattleRoleData.h"
#include "engine/base/Math.h"

class Battle;
class Character;

/// What the creators of roles and heroes have in common.
namespace BaseUnitCreator
{
// Where units look, in degrees, and the scale of a model that looks the other way.
inline constexpr engine::Vec3 OurRotation{0, 90, 0};
inline constexpr engine::Vec3 EnemyRotation{0, -90, 0};
inline constexpr engine::Vec3 UnitMirror{-1, 1, 1};

/// With model, sheet, skills, wing and pet, but without AI, type and camp, and not on the field yet. None for a dead
/// one and for one that the tables lack.
Character* create(Battle& battle, const BattleRoleData& role, bool isSelf);
/// Locked skills are left out.
void InitSkills(Character& unit, const BattleRoleData::SkillList& skills, bool isSelf);
} // namespace BaseUnitCreator
