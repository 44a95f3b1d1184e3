#pragma once

#include <cstdint>
#include <string>

namespace engine
{
class SceneObject;
}
class Character;

/// Takes effects from the battle pool and puts them on units. A point is a bone of the unit; without one the effect
/// stands at the unit.
namespace EffectTemplateLoader
{
/// Switched off; none when there is no such effect. "Common/fx_hit" belongs to all, "fx_cast" to the unit's model.
engine::SceneObject* Load(Character& owner, int32_t skillId, const std::string& effectName);
void InitBindInfo(const Character& attacker, Character& owner, engine::SceneObject& effect,
                  const std::string& bindPoint);
/// Where a projectile starts.
void InitFlyBindInfo(Character& owner, engine::SceneObject& effect, const std::string& bindPoint);
/// And where it starts again.
void InitLinkBindInfo(Character& owner, engine::SceneObject& effect);
} // namespace EffectTemplateLoader
