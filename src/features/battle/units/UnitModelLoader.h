#pragma once

#include <cstdint>
#include <string>

namespace engine
{
class Animator;
class SceneObject;
} // namespace engine
class Battle;
class PetFollowingMgr;
struct BattleRoleData;

/// Makes the objects of units from the battle pool: one that carries the components and the shadow, and below it the
/// model, named by its id. None when the pool lacks one of them.
namespace UnitModelLoader
{
inline constexpr const char* MagicObject = "magicObj"; // the magic weapon below a main role's model

engine::SceneObject* CreateRoleModel(const BattleRoleData& role, bool isSelf);
engine::SceneObject* CreateMonsterModel(int32_t modelId);
engine::SceneObject* CreateSummonModel(int32_t modelId, bool isWithShadow);
engine::SceneObject* CreateBaseModel(int32_t modelId, bool isWithShadow);
/// It follows the owner once it is told to.
PetFollowingMgr* CreatePetModel(Battle& battle, engine::SceneObject& owner, int32_t modelId);

engine::SceneObject* CreateModelFromPool(int32_t modelId);
engine::SceneObject* CreateUnitObject(bool isWithShadow);
/// From now on the unit's own animator moves this model. Without a model the unit's object goes back to the pool.
engine::SceneObject* addModelWithId(engine::SceneObject& unit, int32_t modelId);
/// In place of the one that it has; none for what is no magic weapon.
engine::SceneObject* addMagicWithID(engine::SceneObject& model, int32_t magicId);
/// Nothing when one of them is missing.
void CopyAnimatorProperty(engine::Animator* destination, engine::Animator* source, bool isSourceEnabled);
} // namespace UnitModelLoader
