/*
 * Sets up a stage with a camera of its own and puts a hero, the dressed player or a pet on it.
 * Figures come in two ways: CreateModel by id for plain heroes, and Dress for a body in its suit
 * with weapon and wings. A companion pet is a separate child of the same parent, so each path
 * decides whether it stays. heroModelId holds the last id asked for by the plain way and is 0
 * after the others. If the stage can't be loaded, m_pModel stays empty and calls to show a figure
 * do nothing.
 */
#include "hero/models/RoleModel.h"

#include "core/AssetManager.h"
#include "engine/base/Log.h"
#include "engine/render/MeshRenderer.h"
#include "engine/scene/Camera.h"
#include "engine/ui/EventListener.h"
#include "fashion/FashionHelperExt.h"
#include "fashion/FashionMgr.h"
#include "hero/models/ModelCreater.h"
#include "hero/models/RoleModelView.h"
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
constexpr float CameraDistance = 10;
constexpr Vec3 FashionCamera{-1, 0.84f, -6.1f};
constexpr Vec3 PicturesBehindModel{0, -1, 2.3f}; // from a camera that sees in perspective
// For each drag event, however long the movement.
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

RoleModel::~RoleModel()
{
    if (m_pModel)
    {
        // The pet goes back to the pool while its parent, found through m_pModel, is still there.
        ClearPetModel();
        m_pModel->DestoryModel();
    }
}

void RoleModel::AddTemplate(bool isFashionScene)
{
    const auto cfg = ModelSettingHelper::Instance().GetConfig(key);
    // Without a configuration or a prefab the object remains without a stage, and m_pModel, which
    // the other methods ask for, stays empty.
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
    // Gives the camera the place from the configuration; on a fashion stage AdjustFashionCamera
    // overwrites it further down, so this has to come first.
    SetTemplate(*cfg);
    Find<Camera>(*m_pRoleModel, "ModelCamera")->orthographic = !isFashionScene;
    if (isFashionScene)
    {
        // This camera moves, and sees in perspective: the pictures fill its view from where they are now.
        auto* const pictures = Find(*m_pRoleModel, "Bg");
        pictures->SetParent(Find(*m_pRoleModel, "ModelCamera"), engine::Attach::KeepLocal);
        pictures->SetLocalPosition(PicturesBehindModel);
        AdjustFashionCamera();
    }
}

void RoleModel::SetTemplate(const ModelSettingCfg& cfg)
{
    auto* camera = Find<Camera>(*m_pRoleModel, "ModelCamera");
    camera->orthographicSize = static_cast<float>(cfg.cameraSize);
    camera->depth = static_cast<float>(cfg.cameraDepth);
    // The configuration gives only x and y; the distance is the same for all settings.
    camera->Owner()->SetLocalPosition(
        {static_cast<float>(cfg.cameraPosX), static_cast<float>(cfg.cameraPosY), -CameraDistance});
    ShowPicture(*Find(*m_pRoleModel, "Bg/texture"), ModelSettingHelper::LoadPicture(cfg.bgName));
    ShowPicture(*Find(*m_pRoleModel, "Bg/BG"), ModelSettingHelper::LoadPicture(cfg.bg2Name));
}

void RoleModel::BindTouches(SceneObject& area) const
{
    auto& listener = engine::EventListener::Get(area);
    // The handlers hold the view and not this object, so they don't depend on the RoleModel
    // staying alive, and they ask for the view before each use.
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
            // Only the direction counts: movements of -3 and -30 both turn the figure by 10
            // degrees, one of 5 by -10.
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
    CreateModel(modelId, GameData::MainRole()->Sex(), 0, playSound, playAction);
}

void RoleModel::CreateModel(int32_t modelId, eSex gender, int32_t weapon, bool playSound, bool playAction)
{
    if (modelId == 0)
    {
        engine::Log::Error("Invalid model ID!");
    }
    if (!m_pModel)
    {
        return;
    }
    // The same hero again isn't rebuilt, he only acts. This works after a plain CreateModel, as
    // Dress and ShowPetModel set heroModelId to 0.
    if (modelId == heroModelId)
    {
        m_pModel->PlayAction(playAction, playSound);
        return;
    }
    // The player's own model comes in his present fashion and without a pet. The gender and weapon
    // passed in are then not used; tryFashion takes both from the main role.
    if (modelId == GameData::MainRole()->ModelID())
    {
        CreateMainRoleModel(playSound, playAction, false);
    }
    else
    {
        ClearPetModel();
        m_pModel->CreateModel(modelId,
                              {.gender = gender, .weapon = weapon, .playAction = playAction, .playSound = playSound});
    }
    // After the creation, because the main role's path goes through Dress, which clears it. A
    // second call with the same id then only plays the action.
    heroModelId = modelId;
}

// Callers have to check m_pModel first. The model id is the final one, with the suit already
// worked out.
void RoleModel::Dress(const RoleModelCreationData& data, int32_t modelId)
{
    // The figure may now wear anything, so the next CreateModel by id has to build it anew, even
    // for the same id.
    heroModelId = 0;
    if (modelId < 1) // nothing is known of the player yet
    {
        return;
    }
    m_pModel->CreateModel(
        modelId,
        {.gender = data.gender, .weapon = data.magicId, .playAction = data.playAction, .playSound = data.playSound});
    m_pModel->FaceCamera();
    // Wings hang on a bone of the body, so the body has to be made first.
    ModelCreater::CreateWingFashion(GetModelGO(), data.fashionUsed.get());
}

void RoleModel::CreateModel(const RoleModelCreationData& data, eCareerType career)
{
    if (!m_pModel)
    {
        return;
    }
    const FashionUsed* fashion = data.fashionUsed.get();
    const int32_t modelId = FashionHelperExt::GetSuitModelIdWithDefault(fashion, career, data.gender, data.modelId);
    // Three steps: the suit, then the model in the data, then the main role's own model if both
    // give less than 1.
    Dress(data, modelId < 1 ? GameData::MainRole()->ModelID() : modelId);
    // Also removes the pet of the figure before, even if this fashion has none.
    ModelCreater::CreatePet(fashion, GetModelParent(), data.viewId);
}

void RoleModel::CreateMainRoleModel(bool playSound, bool playAction, bool showPet)
{
    const std::shared_ptr<FashionUsed> fashion = FashionMgr::GetFashionUsed();
    // Here the action comes before the sound, the other way round than in this method's own
    // parameters. Both are bool, so a mix-up would compile.
    tryFashion(fashion.get(), playAction, playSound, false);
    if (showPet)
    {
        ModelCreater::CreatePet(fashion.get(), GetModelParent(), ViewID::Invaild);
    }
}

void RoleModel::tryFashion(const FashionUsed* fashion, bool playAction, bool playSound, bool keepPet)
{
    const tagPlayerData& role = *GameData::MainRole();
    tryFashion({.modelId = role.ModelID(),
                .fashionUsed = FashionUsed::Create(fashion),
                .gender = role.Sex(),
                .playAction = playAction,
                .playSound = playSound},
               role.Career());
    if (!keepPet)
    {
        // Dressing itself doesn't touch the pet, so a caller that wants it gone needs this step.
        ClearPetModel();
    }
}

void RoleModel::tryFashion(const RoleModelCreationData& data, eCareerType career)
{
    if (!m_pModel)
    {
        return;
    }
    const auto& weapon = GameData::MainRole()->GetMagic();
    RoleModelCreationData armed = data;
    // Whatever weapon the data names, the figure holds the one that the player has equipped now,
    // or none.
    armed.magicId = weapon ? weapon->modelId : 0;
    Dress(armed,
          FashionHelperExt::GetSuitModelIdWithDefault(data.fashionUsed.get(), career, data.gender, data.modelId));
}

void RoleModel::PutOnFashionAndPet(const RoleModelCreationData& data, eCareerType career)
{
    tryFashion(data, career);
    ModelCreater::CreatePet(data.fashionUsed.get(), GetModelParent(), data.viewId);
}

void RoleModel::PutOnFashionAndPetWithDefault(const RoleModelCreationData& data, eCareerType career)
{
    if (data.fashionUsed)
    {
        PutOnFashionAndPet(data, career);
        return;
    }
    // CreateModel returns early for a hero who already stands there and would leave an old pet
    // beside him.
    ClearPetModel();
    CreateModel(data.modelId, data.gender, data.magicId, data.playSound, data.playAction);
}

void RoleModel::ShowPetModel(const FashionUsed& fashion, bool playAction, bool playSound)
{
    ShowPetModel(FashionHelperExt::GetPetModelId(&fashion), playAction, playSound);
}

void RoleModel::ShowPetModel(int32_t petModelId, bool playAction, bool playSound)
{
    if (!m_pModel)
    {
        return;
    }
    // The pet takes the hero's own place on the stage, so the hero has to be built again when he
    // is next asked for.
    heroModelId = 0;
    m_pModel->CreateModel(petModelId, {.playAction = playAction, .playSound = playSound});
    if (const auto pet = PetModelCfg::GetByKey(petModelId))
    {
        SceneObject* camera = Find(*m_pRoleModel, "ModelCamera");
        // The camera is moved to suit the pet, while the pet itself stays where the view puts it.
        camera->SetLocalPosition(HangingPoint(*pet));
        // At least 0.1: a scale of 0 in the table becomes 0.1, and 1.5 stays as it is.
        camera->SetLocalScale(Vec3(std::max(pet->scale, 0.1f)));
    }
}

void RoleModel::ClearPetModel()
{
    ModelCreater::DeletePet(GetModelParent());
}

void RoleModel::AdjustFashionCamera()
{
    if (m_pRoleModel)
    {
        // The row with key -1 holds the camera's place for a scene without a pet; FashionCamera
        // serves if the table lacks it.
        const auto noPet = PetModelCfg::GetByKey(-1);
        Find(*m_pRoleModel, "ModelCamera")->SetLocalPosition(noPet ? HangingPoint(*noPet) : FashionCamera);
    }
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
    // Drops the hiding still due from an earlier play. Otherwise an effect started again after 1.5
    // seconds would vanish half a second later. The effect's name is the key, so the other
    // effect's call stays.
    m_pModel->CancelCalls(effect->Name());
    m_pModel->CallLater(
        EffectSeconds,
        [effect]
        {
            // The effect may have gone with its stage in the meantime.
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
        // Both are empty if no stage was loaded.
        if (effect)
        {
            effect->SetActive(false);
        }
    }
}
