#pragma once

#include "engine/scene/SceneObject.h"

#include <cstdint>
#include <memory>

class FashionUsed;

/// The pet of a fashion set, as it walks beside its owner in the city. It ends with this object's scene or when it is
/// told to; a set with the same pet keeps it.
class PetModel
{
public:
    static std::shared_ptr<PetModel> Create(const FashionUsed* fashion);
    static std::shared_ptr<PetModel> CreateWithFollowTarget(const FashionUsed* fashion, engine::SceneObject* owner);

    /// True when there is another pet now, or none any more.
    bool UpdatePetModel(const FashionUsed* fashion);
    /// The same, and the pet follows its owner. Without an owner there is no pet.
    void UpdatePetModelAndFollowTarget(const FashionUsed* fashion, engine::SceneObject* owner);
    void DestroyPetModel();

    void HideModel();
    void ShowModel();
    void PlayAction(bool isActionPlayed, bool isVoicePlayed);

    engine::SceneObject* PetGO() const { return m_petGO.Get(); }

private:
    /// Takes the present pet away and tells everybody.
    void DeletePet();

    int32_t m_fashionID = 0; // of the set that was applied last
    engine::Ref<engine::SceneObject> m_petGO;
};
