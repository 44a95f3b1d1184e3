/*
 * Assembles a unit from two pooled objects: a bare unit object, with or without a shadow, and the
 * model that addModelWithId hangs below it. The builders for roles, monsters, summons and pets
 * share these steps and differ in names and extras. The model child is named after the model id,
 * by which UnitInfo finds it. If the model can't be had, the unit object goes back to the pool and
 * the builder returns null.
 */
#include "battle/units/UnitModelLoader.h"

#include "battle/units/BattleRoleData.h"
#include "battle/units/CharacterPet.h"
#include "battle/units/PetFollowingMgr.h"
#include "core/AssetManager.h"
#include "core/GameDebug.h"
#include "core/Pools.h"
#include "engine/anim/Animator.h"
#include "hero/models/ModelCreater.h"
#include "tables/items/ItemCfgHelper.h"
#include "ui/SceneObjectExtension.h"

using engine::SceneObject;

namespace UnitModelLoader
{

SceneObject* CreateRoleModel(const BattleRoleData& role, bool isSelf)
{
    SceneObject* unit = CreateUnitObject(true);
    // A suit with model 205 on a role with model 101 loads 205, while both names below still say
    // 101. With a suit id of 0, model 101 itself is loaded.
    const int32_t suit = role.FashionData.Suit.modelId;
    SceneObject* model = unit ? addModelWithId(*unit, suit > 0 ? suit : role.ModelID) : nullptr;
    if (!model)
    {
        return nullptr;
    }
    unit->SetName((isSelf ? "Player_" : "Enemy_") + std::to_string(role.ModelID));
    model->SetName(std::to_string(role.ModelID)); // by which the unit finds it, also in a suit
    if (role.IsMainPlayer)
    {
        // Called even without magic data, because it first removes a magic object that the pooled
        // model may still carry from earlier use.
        addMagicWithID(*model, role.MagicData ? role.MagicData->modelId : 0);
    }
    return unit;
}

SceneObject* CreateMonsterModel(int32_t modelId)
{
    SceneObject* unit = CreateBaseModel(modelId, true);
    if (unit)
    {
        unit->SetName("Enemy_" + std::to_string(modelId));
    }
    return unit;
}

SceneObject* CreateSummonModel(int32_t modelId, bool isWithShadow)
{
    SceneObject* unit = CreateBaseModel(modelId, isWithShadow);
    if (unit)
    {
        unit->SetName("Summon_" + std::to_string(modelId));
    }
    return unit;
}

SceneObject* CreateBaseModel(int32_t modelId, bool isWithShadow)
{
    SceneObject* unit = CreateUnitObject(isWithShadow);
    // On failure addModelWithId has already given the unit back, so the pointer must not be used
    // or returned again.
    return unit && addModelWithId(*unit, modelId) ? unit : nullptr;
}

PetFollowingMgr* CreatePetModel(Battle& battle, SceneObject& owner, int32_t modelId)
{
    SceneObject* object = CreateBaseModel(modelId, false);
    if (!object)
    {
        return nullptr;
    }
    // Replaces the name of the unit object only; the model below keeps its id as name.
    object->SetName("pet_" + std::to_string(modelId));
    object->SetLocalRotation(owner.LocalRotation());
    auto* following = object->Add<PetFollowingMgr>();
    auto* pet = object->Add<CharacterPet>();
    pet->ModelId = modelId;
    pet->InitData(battle);
    return following;
}

SceneObject* CreateModelFromPool(int32_t modelId)
{
    SceneObject* model = Pools::CreateFromBattlePool(ModelCreater::PathOf(modelId), nullptr, true, false);
    if (!model)
    {
        GameDebug::LogError("[BattleUnitCreator] CreateModelFromPool Error modelId : " + std::to_string(modelId));
        return nullptr;
    }
    // Set on each use, since a pooled model may still bear the role's id that CreateRoleModel gave
    // it.
    model->SetName(std::to_string(modelId));
    return model;
}

SceneObject* CreateUnitObject(bool isWithShadow)
{
    return Pools::CreateFromBattlePool(isWithShadow ? "Assets/Prefab/Model/Role/Unit.prefab"
                                                    : "Assets/Prefab/Model/Role/Unit_NoShadow.prefab");
}

SceneObject* addModelWithId(SceneObject& unit, int32_t modelId)
{
    SceneObject* model = CreateModelFromPool(modelId);
    if (!model)
    {
        // Ownership ends here: after a null the caller must not touch the unit.
        Pools::DeleteFromBattlePool(&unit);
        return nullptr;
    }
    // The model's animator hands its settings to the unit's and is switched off, so that two
    // animators don't drive the same model.
    CopyAnimatorProperty(unit.Get<engine::Animator>(), model->Get<engine::Animator>(), false);
    model->SetParent(&unit, engine::Attach::Reset);
    return model;
}

SceneObject* addMagicWithID(SceneObject& model, int32_t magicId)
{
    if (SceneObject* present = SceneObjectExtension::FindChildRecursive(&model, MagicObject))
    {
        // At once, so that a search by this name finds only the new object. Magic objects are
        // loaded, not pooled, so the old one is destroyed instead of given back.
        present->DestroyAtOnce();
    }
    const auto row = ItemCfgHelper::getMagicCfg(magicId);
    SceneObject* magic = row ? AssetManager::LoadRes<SceneObject>(ModelCreater::PathOf(row->modleId)) : nullptr;
    if (magic)
    {
        magic->SetName(MagicObject);
        magic->SetParent(&model, engine::Attach::Reset);
    }
    return magic;
}

void CopyAnimatorProperty(engine::Animator* destination, engine::Animator* source, bool isSourceEnabled)
{
    // If either animator is missing nothing changes, and the source keeps its enabled state.
    if (destination && source)
    {
        destination->CopySettings(*source);
        source->SetEnabled(isSourceEnabled);
    }
}

} // namespace UnitModelLoader
