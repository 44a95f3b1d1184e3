/*
 * Loads, replaces and removes the one pet model that belongs to a fashion set. The update with a
 * follow target builds on UpdatePetModel, which compares pet ids to decide between keeping,
 * swapping and removing. The stored id also picks the row from which PlayAction takes animation
 * and voice. Callers shouldn't hold on to the scene object across an update, since that may
 * destroy it.
 */
#include "maincity/PetModel.h"

#include "core/AssetManager.h"
#include "core/SoundManager.h"
#include "core/UIEventMgr.h"
#include "engine/anim/Animator.h"
#include "fashion/FashionHelperExt.h"
#include "maincity/FollowTarget.h"
#include "tables/fashion/FashionTables.h"
#include "tables/fashion/PetTables.h"
#include "ui/SceneObjectExtension.h"

using CONFIG_fashion::FashionCommonCfg;
using engine::SceneObject;

namespace
{

constexpr float BlendSeconds = 0.2f;

} // namespace

std::shared_ptr<PetModel> PetModel::Create(const FashionUsed* fashion)
{
    auto pet = std::make_shared<PetModel>();
    if (fashion)
    {
        pet->UpdatePetModel(fashion);
    }
    return pet;
}

std::shared_ptr<PetModel> PetModel::CreateWithFollowTarget(const FashionUsed* fashion, SceneObject* owner)
{
    auto pet = std::make_shared<PetModel>();
    if (fashion)
    {
        pet->UpdatePetModelAndFollowTarget(fashion, owner);
    }
    return pet;
}

bool PetModel::UpdatePetModel(const FashionUsed* fashion)
{
    const int32_t model = FashionHelperExt::GetPetModelId(fashion);
    if (model < 1)
    {
        DestroyPetModel();
    }
    else if (m_petGO && m_fashionID == FashionHelperExt::GetPetID(fashion))
    {
        // The id alone isn't enough: if the object has gone with its scene, the same pet is loaded
        // again.
        return false;
    }
    else
    {
        DeletePet();
        m_petGO = AssetManager::LoadRes<SceneObject>("Assets/Prefab/Model/Role/" + std::to_string(model) + ".prefab");
    }
    m_fashionID = FashionHelperExt::GetPetID(fashion);
    return true;
}

void PetModel::UpdatePetModelAndFollowTarget(const FashionUsed* fashion, SceneObject* owner)
{
    if (!owner)
    {
        DestroyPetModel();
        return;
    }
    UpdatePetModel(fashion);
    if (m_petGO)
    {
        // Done even when the pet was kept, so that a new owner is followed too.
        m_petGO->GetOrAdd<FollowTarget>()->Init(owner, m_petGO.Get(), FashionHelperExt::GetPetModelCfg(fashion).get());
    }
}

void PetModel::DestroyPetModel()
{
    DeletePet();
    m_fashionID = 0;
}

void PetModel::DeletePet()
{
    if (m_petGO)
    {
        // Listeners are told while the model still exists, since Destroy comes after; they have to
        // let go of it here.
        UIEventMgr::Raise("DeleteMainPet", m_petGO);
    }
    if (m_petGO)
    {
        m_petGO->Destroy();
        m_petGO = nullptr;
    }
}

void PetModel::HideModel()
{
    SceneObjectExtension::FastVisible(m_petGO.Get(), false);
}

void PetModel::ShowModel()
{
    SceneObjectExtension::FastVisible(m_petGO.Get(), true);
}

void PetModel::PlayAction(bool isActionPlayed, bool isVoicePlayed)
{
    const auto row = FashionCommonCfg::GetByKey(m_fashionID);
    if (!row)
    {
        return;
    }
    auto* animator = m_petGO ? m_petGO->GetInSubtree<engine::Animator>() : nullptr;
    if (isActionPlayed && animator && !row->actionName.empty())
    {
        animator->CrossFade(row->actionName, BlendSeconds);
    }
    // The voice needs no model: it plays even when the pet is missing or has no animator.
    if (isVoicePlayed && !row->voice.empty())
    {
        SoundManager::Instance().PlayEffectSound("Assets/Audio/Role/" + row->voice);
    }
}
