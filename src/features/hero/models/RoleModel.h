#pragma once

#include "engine/scene/SceneObject.h"
#include "hero/ModelSettingCfg.h"
#include "util/GameTypes.h"
#include "util/ViewID.h"

#include <cstdint>
#include <memory>

class FashionUsed;
class RoleModelView;

/// How somebody is shown.
struct RoleModelCreationData
{
    int32_t modelId = 0;                      // his look without a suit; below 1 that of the main role
    std::shared_ptr<FashionUsed> fashionUsed; // may be none
    int32_t magicId = 0;                      // magic weapon, by item; whoever tries on fashion has the main role's
    eSex gender = eSex::men;
    bool playAction = true;
    bool playSound = true;
    ViewID viewId = ViewID::Invaild; // says where his pet stands
};

/// A stage with its own camera, on which a screen shows a hero, the main role or a pet. The screen keeps this object
/// and puts the stage, GetModelRoot(), into its 3D background, with which it ends. Without a row in the table of stages
/// there is none, and nothing is shown.
class RoleModel
{
public:
    using SceneObject = engine::SceneObject;

    /// Dragging the object turns the model, and a tap has it act.
    explicit RoleModel(EModelSetting key, SceneObject* touchArea = nullptr, bool isFashionScene = false);
    /// While the stage still stands, whoever stands on it goes back to the pool: views end this in ViewWillDestroy.
    ~RoleModel();
    RoleModel(const RoleModel&) = delete;
    RoleModel& operator=(const RoleModel&) = delete;

    SceneObject* GetModelRoot() const { return m_pRoleModel.Get(); }
    /// What the model stands on, and what is turned.
    SceneObject* GetModelParent() const;
    SceneObject* GetModelGO() const;

    /// A hero. While he stands there he only acts again.
    void CreateModel(int32_t modelId, bool playSound, bool playAction);
    void CreateModel(int32_t modelId, eSex gender, int32_t weapon, bool playSound, bool playAction);
    void CreateModel(const RoleModelCreationData& data, eCareerType career);
    /// In what he wears.
    void CreateMainRoleModel(bool playSound, bool playAction, bool showPet);

    // In what he might wear.

    void tryFashion(const FashionUsed* fashion, bool playAction, bool playSound, bool keepPet);
    /// For a role of this career. The pet beside him stays.
    void tryFashion(const RoleModelCreationData& data, eCareerType career);
    /// With the set's pet, if it has one.
    void PutOnFashionAndPet(const RoleModelCreationData& data, eCareerType career);
    /// The same; without a set he stands there as he is, with the weapon that is asked for.
    void PutOnFashionAndPetWithDefault(const RoleModelCreationData& data, eCareerType career);

    /// A pet alone, for which the camera moves.
    void ShowPetModel(const FashionUsed& fashion, bool playAction, bool playSound);
    void ShowPetModel(int32_t petModelId, bool playAction, bool playSound);
    /// Takes the pet away that stands beside somebody.
    void ClearPetModel();
    /// To where the fashion screen wants the camera for roles.
    void AdjustFashionCamera();

    void PlayAction(bool playAction, bool playSound);
    /// Two seconds each.
    void PlayEffect1() { PlayEffect(effect1); }
    void PlayEffect2() { PlayEffect(effect2); }
    void HideAllEffect();

private:
    void AddTemplate(bool isFashionScene);
    void SetTemplate(const ModelSettingCfg& cfg);
    void BindTouches(SceneObject& area) const;
    /// As this model, in the set's wings.
    void Dress(const RoleModelCreationData& data, int32_t modelId);
    void PlayEffect(const engine::Ref<SceneObject>& effect);

    EModelSetting key;
    engine::Ref<SceneObject> m_pRoleModel;
    engine::Ref<RoleModelView> m_pModel;
    engine::Ref<SceneObject> effect1;
    engine::Ref<SceneObject> effect2;
    int32_t heroModelId = 0; // while CreateModel's hero stands there
};
