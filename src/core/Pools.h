#pragma once

#include <cstdint>
#include <string>

namespace engine
{
class SceneObject;
}

enum class PoolType : int32_t
{
    COMMMON_POOL, // icons and widgets
    MODEL_POOL,   // role models outside battle
    AUDIO_POOL,
    BATTLE_POOL, // everything that a battle spawns
    ALL,         // none of them
};

/// Copies of templates that are used again instead of being made and destroyed each time, by the template's path.
///
/// Creating gives none when the template is missing. Give an object back to the pool that it came from: any other
/// destroys it. Every scene load in the background clears all pools, so keep an engine::Ref.
namespace Pools
{
/// Loads the template and makes so many copies ahead. With isCull, idle copies above the limit go after 30 s. Does
/// nothing for a template that was preloaded before.
void Preload(PoolType type, const std::string& assetPath, int32_t amount = 0, bool isCull = false,
             int32_t cullAbove = 50);

/// Active, at its parent's origin and in its parent's layer. A widget lies in front of what its parent has so far.
engine::SceneObject* CreateFromCommonPool(const std::string& assetPath, engine::SceneObject* parent = nullptr);
/// The same, with its collider on and in its default pose. It keeps the pose that it is asked for while it is hidden.
engine::SceneObject* CreateFromModelPool(const std::string& assetPath, engine::SceneObject* parent = nullptr);
/// Reset, it is like the first. Else it keeps the place and layer that it had when it was given back, and is active
/// only if asked for.
engine::SceneObject* CreateFromBattlePool(const std::string& assetPath, engine::SceneObject* parent = nullptr,
                                          bool active = true, bool isReset = true);

void DeleteFromCommonPool(engine::SceneObject* object);
void DeleteFromModelPool(engine::SceneObject* object);
void DeleteFromBattlePool(engine::SceneObject* object);

/// Destroys all its copies, those in use too.
void ClearPool(PoolType type);
void ClearAllPool();
} // namespace Pools
