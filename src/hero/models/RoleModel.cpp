/*
 * Puts a character on a small stage of its own, with a camera, background pictures and two
 * effects. The constructor loads the stage and binds touches; if there is no setting or no prefab,
 * m_pModel stays unset and the methods that build or move a model return early. Heroes, dressed
 * roles and pets all stand in the one RoleModelView, so each new model takes the place of the
 * last. heroModelId remembers which hero was asked for by id, and is 0 after the other ways of
 * filling the stage.
 */
#include "hero/models/RoleModel.h"

#include "core/AssetManager.h"
#include "engine/base/Log.h"
#include "engine/render/MeshRenderer.h"
#include "engine/scene/Camera.h"
#include "engine/ui/EventListener.h"
#include "fashion/FashionHelperExt.h"
#include "hero/models/ModelCreater.h"
#include "hero/models/RoleModelView.h"
#include "maincity/FeatureHooks.h"
#include "playerdata/GameData.h"
#include "playerdata/tagItemData.h"
#include "playerdata/tagPlayerData.h"
#include "protocol/FashionService/FashionUsed.h"
#include "tables/fashion/PetTables.h"
#include "ui/UIUtility.h"

#include <algorithm>

using CONFIG_fashion::PetModelCfg;
using engine::Camera;
using engine::SceneObject;
using engine::Vec3;
using UIUtility::Find;

namespace
{

constexpr const char* StagePath = "Assets/Prefab/UI/MainCity/RoleInfo/Role/Base/Part_Model.prefab";
constexpr int32_t StageLayer = 10; // which only the stage's camera draws
// The stage's camera is orthographic outside the fashion scene, so there this distance doesn't
// change the model's size; cameraSize does.
constexpr float CameraDistance = 10;
// Used when the pet table has no row -1, whose hanging point otherwise places the camera.
constexpr Vec3 FashionCamera{-1, 0.84f, -6.1f};
constexpr float DegreesPerDrag = 10;
constexpr float EffectSeconds = 2;

Vec3 HangingPoint(const PetModelCfg& pet)
{
    return {pet.hangX, pet.hangY, pet.hangZ};
}

/// A picture behind the model; none hides its place.
void ShowPicture(SceneObject& place, engine::Texture* picture)
{
    place.SetActive(picture);
    if (auto* renderer = picture ? place.Get<engine::MeshRenderer>() : nullptr)
    {
        renderer->OwnMaterial()->SetMainTexture(picture);
    }
}

} // namespace

RoleModel::RoleModel(EModelSetting key, SceneObject* touchArea, bool isFashionScene) : key(key)
{
    AddTemplate(isFashionScene);
    if (touchArea && m_pModel)
    {
        BindTouches(*touchArea);
    }
}

void RoleModel::AddTemplate(bool isFashionScene)
{
    const auto cfg = ModelSettingHelper::Instance().GetConfig(key);
    m_pRoleModel = cfg ? AssetManager::LoadRes<SceneObject>(StagePath) : nullptr;
    if (!m_pRoleModel)
    {
        return;
    }
    m_pRoleModel->SetName("RoleModel_" + EnumNamesOf<EModelSetting>().Text(static_cast<int32_t>(key)));
    m_pRoleModel->SetLayerOfSubtree(StageLayer);
    m_pModel = Find(*m_pRoleModel, "modelPos")->GetOrAdd<RoleModelView>();
    effect1 = Find(*m_pRoleModel, "fx_Hero_01");
    effect2 = Find(*m_pRoleModel, "fx_Hero_02");
    HideAllEffect();
    // This comes before the fashion settings below, because it also places the camera and would
    // overwrite their position.
    SetTemplate(*cfg);
    auto* camera = Find<Camera>(*m_pRoleModel, "ModelCamera");
    camera->orthographic = !isFashionScene;
    if (isFashionScene)
    {
        const auto noPet = PetModelCfg::GetByKey(-1);
        camera->Owner()->SetLocalPosition(noPet ? HangingPoint(*noPet) : FashionCamera);
    }
}

void RoleModel::SetTemplate(const ModelSettingCfg& cfg)
{
    auto* camera = Find<Camera>(*m_pRoleModel, "ModelCamera");
    camera->orthographicSize = static_cast<float>(cfg.cameraSize);
    camera->depth = static_cast<float>(cfg.cameraDepth);
    camera->Owner()->SetLocalPosition(
        {static_cast<float>(cfg.cameraPosX), static_cast<float>(cfg.cameraPosY), -CameraDistance});
    ShowPicture(*Find(*m_pRoleModel, "Bg/texture"), ModelSettingHelper::LoadPicture(cfg.bgName));
    ShowPicture(*Find(*m_pRoleModel, "Bg/BG"), ModelSettingHelper::LoadPicture(cfg.bg2Name));
}

// The handlers hold the model's reference and not this object, and test it at each event, since
// the touch area may outlive the model.
void RoleModel::BindTouches(SceneObject& area) const
{
    auto& listener = engine::EventListener::Get(area);
    listener.onClick = [model = m_pModel](SceneObject&)
    {
        if (model)
        {
            model->PlayAction(true, true);
        }
    };
    listener.onDrag = [model = m_pModel](SceneObject&, engine::Vec2 movement)
    {
        if (model)
        {
            // The step is fixed for each drag event, however far the finger moved: a movement of
            // -3 or -30 turns the model by 10 degrees, and one of 3 by -10.
            model->Owner()->Turn({0, 1, 0}, movement.x < 0 ? DegreesPerDrag : -DegreesPerDrag);
        }
    };
}

SceneObject* RoleModel::GetModelParent() const
{
    return m_pModel ? m_pModel->Owner() : nullptr;
}

SceneObject* RoleModel::GetModelGO() const
{
    return m_pModel ? m_pModel->Model() : nullptr;
}

// --- who stands there

void RoleModel::CreateModel(int32_t modelId, bool playSound, bool playAction)
{
    if (!m_pModel)
    {
        return;
    }
    // The hero already stands there, so he only acts again and isn't rebuilt. The other ways of
    // filling the stage set heroModelId to 0, which keeps this test from matching a model that
    // they have replaced.
    if (modelId == heroModelId)
    {
        m_pModel->PlayAction(playAction, playSound);
        return;
    }
    // The main role is shown in the fashion he wears, which his bare model id wouldn't tell.
    if (modelId == GameData::MainRole()->ModelID())
    {
        CreateMainRoleModel(playSound, playAction, false);
    }
    else
    {
        // A pet left by the role before would otherwise stay beside this hero. Wings are requested
        // without any fashion.
        ClearPetModel();
        m_pModel->CreateModel(modelId, {.playAction = playAction, .playSound = playSound});
        ModelCreater::CreateWingFashion(GetModelGO(), nullptr);
    }
    // Set last, because the main role's path runs through tryFashion, which resets it to 0.
    heroModelId = modelId;
}

// Builds a role from data handed in rather than from the player's own: the fashion, career and
// gender choose the model, with data.modelId passed along as the default. Wings and pet follow
// once the model exists, since the wings are attached to it.
void RoleModel::CreateModel(const RoleModelCreationData& data, eCareerType career)
{
    if (!m_pModel)
    {
        return;
    }
    heroModelId = 0;
    const FashionUsed* fashion = data.fashionUsed.get();
    const int32_t modelId = FashionHelperExt::GetSuitModelIdWithDefault(fashion, career, data.gender, data.modelId);
    m_pModel->CreateModel(
        modelId,
        {.gender = data.gender, .weapon = data.magicId, .playAction = data.playAction, .playSound = data.playSound});
    m_pModel->ResetPlace();
    ModelCreater::CreateWingFashion(GetModelGO(), fashion);
    ModelCreater::CreatePet(fashion, GetModelParent(), data.viewId);
}

// Dresses the main role in the given fashion, whether or not he wears it, with his own gender and
// magic weapon; weapon 0 stands for none. With keepPet the pet on the stage stays, else it is
// removed.
void RoleModel::tryFashion(const FashionUsed* fashion, bool playAction, bool playSound, bool keepPet)
{
    if (!m_pModel)
    {
        return;
    }
    heroModelId = 0;
    const tagPlayerData& role = *GameData::MainRole();
    m_pModel->CreateModel(FashionHelperExt::GetMainRoleModelId(fashion),
                          {.gender = role.Sex(),
                           .weapon = role.GetMagic() ? role.GetMagic()->modelId : 0,
                           .playAction = playAction,
                           .playSound = playSound});
    m_pModel->ResetPlace();
    ModelCreater::CreateWingFashion(GetModelGO(), fashion);
    if (!keepPet)
    {
        ClearPetModel();
    }
}

void RoleModel::CreateMainRoleModel(bool playSound, bool playAction, bool showPet)
{
    const std::shared_ptr<FashionUsed> fashion = FeatureHooks::Instance().fashionInUse();
    // The old pet is removed here, so that only the one created below can remain.
    tryFashion(fashion.get(), playAction, playSound, false);
    if (showPet)
    {
        ModelCreater::CreatePet(fashion.get(), GetModelParent(), ViewID::Invaild);
    }
}

void RoleModel::ShowPetModel(int32_t petModelId, bool playAction, bool playSound)
{
    if (!m_pModel)
    {
        return;
    }
    heroModelId = 0;
    m_pModel->CreateModel(petModelId, {.playAction = playAction, .playSound = playSound});
    if (const auto pet = PetModelCfg::GetByKey(petModelId))
    {
        SceneObject* camera = Find(*m_pRoleModel, "ModelCamera");
        camera->SetLocalPosition(HangingPoint(*pet));
        // A scale below 0.1 is raised to 0.1, so a row with 0 doesn't flatten the camera to
        // nothing; 1.5 stays 1.5.
        camera->SetLocalScale(Vec3(std::max(pet->scale, 0.1f)));
    }
}

void RoleModel::ClearPetModel()
{
    ModelCreater::DeletePet(GetModelParent());
}

// --- what it does

void RoleModel::PlayAction(bool playAction, bool playSound)
{
    if (m_pModel)
    {
        m_pModel->PlayAction(playAction, playSound);
    }
}

void RoleModel::PlayEffect(const engine::Ref<SceneObject>& effect)
{
    if (!effect)
    {
        return;
    }
    effect->SetActive(false); // begins anew
    effect->SetActive(true);
    // Drops the hiding still due from an earlier run. Without this, an effect played again after
    // 1.5 seconds would vanish half a second later. The effect's name marks the call, so the other
    // effect's timer runs on.
    m_pModel->CancelCalls(effect->Name());
    m_pModel->CallLater(
        EffectSeconds,
        [effect]
        {
            // The stage may have been destroyed during the two seconds.
            if (effect)
            {
                effect->SetActive(false);
            }
        },
        effect->Name());
}

void RoleModel::HideAllEffect()
{
    for (const auto& effect : {effect1, effect2})
    {
        if (effect)
        {
            effect->SetActive(false);
        }
    }
}
