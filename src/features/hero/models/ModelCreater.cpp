/*
 * Assembles figures from pooled bodies and the parts that hang on them. Parts are found again by
 * the fixed names they get here, so each Create can first remove what was there before.
 * ReturnToModelPool strips a body of its parts before the pool gets it. Pets are pooled models
 * themselves and go back the same way, through DeletePet.
 */
#include "hero/models/ModelCreater.h"

#include "core/AssetManager.h"
#include "core/Pools.h"
#include "engine/anim/Animator.h"
#include "engine/base/Log.h"
#include "fashion/FashionHelperExt.h"
#include "functional/AsynUITask.h"
#include "tables/fashion/PetTables.h"
#include "tables/items/ItemCfgHelper.h"
#include "ui/SceneObjectExtension.h"
#include "ui/UIUtility.h"

using engine::SceneObject;

namespace
{

constexpr const char* Weapon = "magic"; // children of the model
constexpr const char* Pet = "pet";
constexpr const char* Wing = "wing";

void DestroyPart(SceneObject* part)
{
    if (part)
    {
        part->DestroyAtOnce();
    }
}

void RemoveWing(const SceneObject& model)
{
    // Wings hang on a bone inside the model, not directly under it, so the whole subtree is
    // searched.
    DestroyPart(SceneObjectExtension::FindChildRecursive(&model, Wing));
}

/// Wings that move with a state of their own go over to it.
void PlayWing(const SceneObject& wing, const std::string& actionName)
{
    auto* animator = wing.Get<engine::Animator>();
    if (!animator || actionName.empty() || animator->Current().Is(actionName))
    {
        return;
    }
    // Layer 0 has been ruled out above. With three layers, 1 and 2 are looked at; if neither is in
    // the wanted state, the wings keep their present motion.
    for (int32_t layer = 1; layer < animator->LayerCount(); ++layer)
    {
        if (animator->Current(layer).Is(actionName))
        {
            animator->Play(actionName);
            return;
        }
    }
}

void PlacePet(SceneObject& pet, int32_t petModelId, ViewID view)
{
    const auto place = CONFIG_fashion::PetByHeroCfg::BestMatch(petModelId, view);
    if (!place)
    {
        // The pet stays on show without a row, but with the place and size it already has.
        engine::Log::Error("PetByHeroCfg not found:petId={},vid={}", petModelId, static_cast<int32_t>(view));
        return;
    }
    pet.SetLocalPosition(place->Pos());
    pet.SetLocalScale(place->LocalScale());
    pet.SetLocalAngles(place->Rot());
}

} // namespace

std::string ModelCreater::PathOf(int32_t modelId)
{
    return "Assets/Prefab/Model/Role/" + std::to_string(modelId) + ".prefab";
}

SceneObject* ModelCreater::CreatModelFromPool(SceneObject* parent, int32_t modelId)
{
    if (SceneObject* model = Pools::CreateFromModelPool(PathOf(modelId), parent))
    {
        model->SetName(std::to_string(modelId)); // it may have been somebody's pet before
        return model;
    }
    engine::Log::Error("[Creator] CreateModel Error modelId : {}", modelId);
    // CreatePet uses the result without a check, so a failure still has to give an object.
    return SceneObject::Create({}, parent);
}

void ModelCreater::ReturnToModelPool(engine::Ref<SceneObject>& model)
{
    if (model)
    {
        // The parts go first, or the next user of this pooled body would get it with somebody
        // else's weapon, wings or pet.
        DestroyPart(model->FindChild(Weapon));
        RemoveWing(*model);
        // DeletePet calls this function again for the pet. That ends at the first model without a
        // pet of its own, where the reference is empty and is merely cleared.
        DeletePet(model.Get());
        Pools::DeleteFromModelPool(model.Get());
    }
    model = nullptr;
}

void ModelCreater::CreateMagicModel(SceneObject* model, int32_t weaponId)
{
    if (!model)
    {
        return;
    }
    DestroyPart(model->FindChild(Weapon));
    const auto row = ItemCfgHelper::getMagicCfg(weaponId);
    // The weapon's id is an item's; the path needs the model id from its row.
    SceneObject* weapon = row ? AssetManager::LoadRes<SceneObject>(PathOf(row->modleId)) : nullptr;
    if (weapon)
    {
        weapon->SetName(Weapon);
        weapon->SetParent(model, engine::Attach::Reset);
        // A camera that draws only the body's layer, like the one on RoleModel's stage, would
        // otherwise leave the weapon out.
        weapon->SetLayerOfSubtree(model->GetLayer());
    }
}

void ModelCreater::CreateWingFashion(SceneObject* model, const FashionUsed* fashion)
{
    const FashionHelperExt::Wing wing = FashionHelperExt::GetWingModelID(fashion);
    CreateWingFashion(model, wing.modelId, wing.actionName);
}

void ModelCreater::CreateWingFashion(SceneObject* model, int32_t wingModelId, const std::string& actionName)
{
    if (!model)
    {
        return;
    }
    // Before the check of the id, so that 0 takes the present wings off.
    RemoveWing(*model);
    if (wingModelId < 1)
    {
        return;
    }
    SceneObject* bone = SceneObjectExtension::FindChildRecursive(model, FashionHelperExt::WingHangPath);
    if (!bone)
    {
        engine::Log::Error("cannot find parentObj by path : {}", FashionHelperExt::WingHangPath);
        return;
    }
    SceneObject* wing =
        UIUtility::AddChildToTarget(bone, AssetManager::LoadRes<SceneObject>("Assets/Prefab/Model/Clothes/" +
                                                                             std::to_string(wingModelId) + ".prefab"));
    if (wing)
    {
        PlayWing(*wing, actionName);
        // RemoveWing finds the wings by this name alone.
        wing->SetName(Wing);
    }
}

SceneObject* ModelCreater::CreatePet(const FashionUsed* fashion, SceneObject* parent, ViewID view)
{
    // Before the checks, so that a set without a pet also removes the present one. A null parent
    // is allowed here.
    DeletePet(parent);
    const int32_t modelId = FashionHelperExt::GetPetModelId(fashion);
    if (!parent || modelId == 0)
    {
        return nullptr;
    }
    SceneObject* pet = CreatModelFromPool(parent, modelId);
    // Replaces the model id that CreatModelFromPool gave as a name; DeletePet looks for this one.
    pet->SetName(Pet);
    PlacePet(*pet, modelId, view);
    return pet;
}

void ModelCreater::DeletePet(SceneObject* parent)
{
    engine::Ref<SceneObject> pet = parent ? parent->FindChild(Pet) : nullptr;
    ReturnToModelPool(pet);
}

SceneObject* ModelCreater::CreateRoleModelWithDefault(const FashionUsed* fashion, int32_t defaultModelId,
                                                      SceneObject* parent, eCareerType career, eSex sex)
{
    // The default stands in where the fashion has no suit to offer.
    const int32_t modelId = FashionHelperExt::GetSuitModelIdWithDefault(fashion, career, sex, defaultModelId);
    SceneObject* model = CreatModelFromPool(parent, modelId);
    CreateWingFashion(model, fashion);
    return model;
}

SceneObject* ModelCreater::CreateRoleAndPetModelWithDefault(const FashionUsed* fashion, int32_t defaultModelId,
                                                            SceneObject* parent, eCareerType career, eSex sex,
                                                            ViewID view)
{
    SceneObject* model = CreateRoleModelWithDefault(fashion, defaultModelId, parent, career, sex);
    // The pet becomes a child of the parent, not of the body. Returning the body to the pool
    // therefore leaves the pet standing, and DeletePet has to be called with the parent.
    CreatePet(fashion, parent, view);
    return model;
}
