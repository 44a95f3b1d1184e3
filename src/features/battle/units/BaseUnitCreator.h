#pragma once

#include "battle/BattleEnums.h"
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

/// With camp, model, sheet, skills, wing and pet, but without AI and type, and not on the field yet. None for a dead
/// one and for one that the tables lack.
Character* create(Battle& battle, const BattleRoleData& role, bool isSelf);
/// Locked skills are left out.
void InitSkills(Character& unit, const BattleRoleData::SkillList& skills, bool isSelf);
/// It looks down the field from now on.
void TurnToEnemySide(Character& unit);
/// Into the battle of two armies, on one of its sides.
void EnterPVP(Character& unit, ePlayerType type, bool isSelf);
} // namespace BaseUnitCreator
