#pragma once

#include "battle/units/BattleRoleData.h"

#include <cstdint>
#include <memory>

namespace CONFIG_battle
{
struct skillEffect;
}
class Battle;
class Character;
struct SkillCfg;

/// Makes main roles and puts them on the field; none when BaseUnitCreator makes none. A given effect is their magic
/// skill in place of that of their weapon.
namespace PlayerCreator
{
using Effect = std::shared_ptr<const CONFIG_battle::skillEffect>;

Character* create(Battle& battle, const BattleRoleData& role, const Effect& magicSkill, bool isSelf);
Character* createPVP(Battle& battle, const BattleRoleData& role, const Effect& magicSkill, bool isSelf);

void InitMagicSkill(Character& unit, const ArmyMagic* magic, bool isSelf);
/// The object in the model's hand.
void SetWeapon(Character& unit);
std::shared_ptr<const SkillCfg> GetSkillCfg(int32_t skillId, int32_t level);
} // namespace PlayerCreator
