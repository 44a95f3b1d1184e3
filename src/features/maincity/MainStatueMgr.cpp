/*
 * Keeps one default statue per career and puts models of worshipped players where a given statue
 * stands. SetPlayerStatue builds a model and records it; ClearPlayerStatue empties that record and
 * hands the models back to the pool.
 */
#include "maincity/MainStatueMgr.h"

#include "engine/scene/Collider.h"
#include "hero/models/ModelCreater.h"
#include "protocol/FashionService/FashionUsed.h"
#include "protocol/WorshipService/WorshipService.pb.h"

using engine::SceneObject;

namespace
{

void SetTouchable(const SceneObject& model, bool isTouchable)
{
    if (auto* const collider = model.Get<engine::BoxCollider>())
    {
        collider->SetEnabled(isTouchable);
    }
}

} // namespace

// Null for a career without an entry, and also where the entry itself holds null.
SceneObject* MainStatueMgr::StatueOf(eCareerType career) const
{
    const auto found = m_defaultStatueList.find(career);
    return found == m_defaultStatueList.end() ? nullptr : found->second.Get();
}

void MainStatueMgr::SetPlayerStatue(const WorshipService::WorshipInfo& player, SceneObject& statue)
{
    FashionUsed fashion(player.fashionusage());
    fashion.career = player.career();
    fashion.gender = player.sex();
    SceneObject* const model = ModelCreater::CreateRoleAndPetModelWithDefault(
        &fashion, player.modelid(), statue.Parent(), static_cast<eCareerType>(fashion.career),
        static_cast<eSex>(fashion.gender), ViewID::MainView);
    if (!model)
    {
        return;
    }
    model->SetName("CareerGo");
    // Local values fit because the statue's own parent was handed to the creation call.
    model->SetLocalPosition(statue.LocalPosition());
    model->SetLocalAngles(statue.LocalAngles());
    model->SetLocalScale(statue.LocalScale());
    SetTouchable(*model, false); // the building behind it is tapped
    m_playerStatueList.emplace_back(model);
}

void MainStatueMgr::ClearPlayerStatue()
{
    // The list is emptied before the loop, so no model is returned twice.
    for (engine::Ref<SceneObject>& model : std::exchange(m_playerStatueList, {}))
    {
        if (model)
        {
            // Undoes the switch-off in SetPlayerStatue, so the pool gets the model back touchable.
            SetTouchable(*model, true);
            ModelCreater::DeletePet(model->Parent()); // it stands beside him
            ModelCreater::ReturnToModelPool(model);
        }
    }
}
