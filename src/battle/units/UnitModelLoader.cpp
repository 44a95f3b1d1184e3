/*
 * Offers loaders for the models of roles, monsters, summons and pets, all of which return null
 * without looking at the id. A caller must check before it attaches or moves the result.
 */
#include "battle/units/UnitModelLoader.h"

namespace UnitModelLoader
{

engine::SceneObject* CreateRoleModel(const BattleRoleData&, bool)
{
    return {};
}

engine::SceneObject* CreateMonsterModel(int32_t)
{
    return {};
}

engine::SceneObject* CreateSummonModel(int32_t, bool)
{
    return {};
}

engine::SceneObject* CreateBaseModel(int32_t, bool)
{
    return {};
}

PetFollowingMgr* CreatePetModel(Battle&, engine::SceneObject&, int32_t)
{
    return {};
}

engine::SceneObject* CreateModelFromPool(int32_t)
{
    return {};
}

engine::SceneObject* CreateUnitObject(bool)
{
    return {};
}

engine::SceneObject* addModelWithId(engine::SceneObject&, int32_t)
{
    return {};
}

engine::SceneObject* addMagicWithID(engine::SceneObject&, int32_t)
{
    return {};
}

// The animators come by pointer and are not dereferenced, so null is accepted for either.
void CopyAnimatorProperty(engine::Animator*, engine::Animator*, bool) {}

} // namespace UnitModelLoader
