#pragma once

#include "battle/BattleEnums.h"

#include <cstdint>
#include <string>
#include <vector>

namespace CONFIG_battle
{
struct Summon;
}
namespace engine
{
class SceneObject;
}
class Character;

/// Makes what a unit summons. Whoever asks puts it on the field.
namespace SummonCreator
{
/// What the caller's table says of the place. For one that attacks: how far before the target, or nothing. For a
/// runner: the grantor's child where it starts, the range of its headings in degrees, the range of its speeds.
using PositionParameters = std::vector<std::string>;

/// None for a row that isn't there or is of another type.
Character* Create(Character& grantor, Character& target, const std::string& summonId, int32_t level,
                  const PositionParameters& position = {});
Character* CreateAttackSummon(Character& grantor, Character& target, const CONFIG_battle::Summon& row,
                              const PositionParameters& position);
Character* CreateRunSummon(Character& grantor, Character& target, const CONFIG_battle::Summon& row,
                           const PositionParameters& position);
Character* CreateCharacter(Character& grantor, Character& target, const CONFIG_battle::Summon& row, ePlayerCamp camp,
                           bool isWithShadow);
void SetTransformInfo(Character& summon, const Character& grantor, const CONFIG_battle::Summon& row,
                      const Character& target, const PositionParameters& position);
void SetRunTransformInfo(Character& summon, const Character& grantor, const CONFIG_battle::Summon& row,
                         const PositionParameters& position);
/// Also for a unit that turns into this creature.
void AddSkills(Character& grantor, Character& summon, const CONFIG_battle::Summon& row);
void AddAttackAI(Character& summon, const CONFIG_battle::Summon& row);
void AddRunAI(Character& summon, Character& parent, float minSpeed, float maxSpeed);
} // namespace SummonCreator
