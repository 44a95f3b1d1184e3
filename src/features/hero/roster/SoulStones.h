#pragma once

namespace engine
{
class SceneObject;
}
namespace CONFIG_role
{
struct RoleCfg;
}

/// How far the player is on the way to summoning a hero.
namespace SoulStones
{
/// On the object's "Bar" and "Count". True when he has enough.
bool Show(engine::SceneObject& area, const CONFIG_role::RoleCfg& hero);
} // namespace SoulStones
