#pragma once

#include "engine/scene/SceneObject.h"
#include "util/GameTypes.h"
#include "util/ViewID.h"

#include <cstdint>
#include <string>

class FashionUsed;

/// Puts models together: a body from the pool, and on it a magic weapon, wings and beside it a pet. All of them are
/// known by model ids, weapons by their items.
class ModelCreater
{
public:
    using SceneObject = engine::SceneObject;

    static std::string PathOf(int32_t modelId);
    /// An empty object, with a line in the log, for a model that there isn't.
    static SceneObject* CreatModelFromPool(SceneObject* parent, int32_t modelId);
    /// Without what it carries. The reference is cleared.
    static void ReturnToModelPool(engine::Ref<SceneObject>& model);

    /// Takes the place of the present one; 0 and what is no weapon only take it away.
    static void CreateMagicModel(SceneObject* model, int32_t weaponId);
    static void CreateWingFashion(SceneObject* model, const FashionUsed* fashion);
    static void CreateWingFashion(SceneObject* model, int32_t wingModelId, const std::string& actionName);

    /// The set's pet, placed as the view wants it, instead of the parent's present one; or none.
    static SceneObject* CreatePet(const FashionUsed* fashion, SceneObject* parent, ViewID view);
    static void DeletePet(SceneObject* parent);

    /// Somebody in his suit, or as the default model, with his wings.
    static SceneObject* CreateRoleModelWithDefault(const FashionUsed* fashion, int32_t defaultModelId,
                                                   SceneObject* parent, eCareerType career, eSex sex);
    static SceneObject* CreateRoleAndPetModelWithDefault(const FashionUsed* fashion, int32_t defaultModelId,
                                                         SceneObject* parent, eCareerType career, eSex sex,
                                                         ViewID view);
};
