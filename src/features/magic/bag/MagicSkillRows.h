#pragma once

#include "engine/base/Math.h"

#include <cstdint>

struct MagicCfg;
namespace engine
{
class SceneObject;
}

/// The skills of magic weapons in the windows of the bag, in a scrolling container whose child "Item" is the template
/// of a line.
namespace MagicSkillRows
{

/// Where a window has its lines.
struct Places
{
    engine::Vec2 first;
    float height = 0; // from one to the next
    float tipX = 0;   // of the line in between, "Yijiesuo"
};

/// What the weapon has at its level, and what it will have once it has advanced.
void ShowAll(engine::SceneObject& container, const MagicCfg& weapon, int32_t level, const Places& places);
/// Only the latter.
void ShowUnlocked(engine::SceneObject& container, const MagicCfg& weapon, const Places& places);

} // namespace MagicSkillRows
