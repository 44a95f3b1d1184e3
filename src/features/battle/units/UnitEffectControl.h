#pragma once

#include "engine/base/Object.h"

#include <cstdint>
#include <unordered_map>

namespace engine
{
class SceneObject;
}
class Character;

/// The dust below running units. Each keeps its own until the battle ends.
class UnitEffectControl
{
public:
    void PlayRunEffect(const Character& unit);
    void StopRunEffect(const Character& unit);
    void Clean() { m_runEffects.clear(); }

private:
    std::unordered_map<uint64_t, engine::Ref<engine::SceneObject>> m_runEffects; // by the unit's instance id
};
