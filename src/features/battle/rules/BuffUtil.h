#pragma once

#include <cstdint>
#include <string>
#include <vector>

namespace engine
{
class SceneObject;
}
class Character;

/// How skills and listeners put buffs on units: each by its own chance.
namespace BuffUtil
{
void AddBuffToTarget(Character* attacker, Character& target, int32_t buffId, int32_t level);
/// Nothing for the dead.
void AddBuffsToTarget(Character* attacker, Character& target, const std::vector<int32_t>& buffIds, int32_t level);
void AddBuffsToTarget(Character* attacker, Character& target, const std::vector<std::string>& buffIds, int32_t level);
/// An effect from the battle pool; none for an empty id.
engine::SceneObject* LoadBuffer(const std::string& effectId);
} // namespace BuffUtil
