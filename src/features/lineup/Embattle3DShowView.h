#pragma once

#include "battle/units/EmbattleControl.h"
#include "engine/scene/SceneObject.h"
#include "lineup/EmbattleRoleInfo.h"

#include <string>
#include <unordered_map>
#include <vector>

namespace engine
{
class Camera;
}

/// The stage of the lineup window: whoever is in the lineup stands there as a model, with a ring below him. A model
/// once made stays, and is hidden while its role isn't in the lineup.
class Embattle3DShowView
{
public:
    using SceneObject = engine::SceneObject;
    using RoleList = std::vector<std::shared_ptr<tagRoleData>>;

    static constexpr const char* EMBATTLE_SCENE_POSITION_PATH =
        "Assets/Prefab/UI/MainCity/Copy/PART_EmbattlePositionScene.prefab";
    static constexpr const char* EMBATTLE_EFFECT = "EFFECT_Embattle_Go_To_Battle";

    Embattle3DShowView();

    SceneObject* GetViewRoot() const { return m_EmbattlePositionScene.Get(); }

    /// Offsets go with the roles, one for each. The selected one has just joined. With forceRefreshMainRole the main
    /// role's model is made anew.
    void UpdateEmbattleStanceScene(const RoleList& roles, const std::shared_ptr<tagRoleData>& selected,
                                   const std::vector<BattleOffset>& offsets, bool forceRefreshMainRole);
    /// Hears taps on models, except while a guide has the screen.
    void SetTouchHeroModelCallback(EmbattleRoleInfo::TouchHeroModelDelegate callback);

    // What happens to the window.

    /// Once a frame.
    void Update() const;
    void OnActive();
    /// Models go back to their pool.
    void OnDestory();

private:
    void ForgetMainRole();
    SceneObject* ModelOf(const tagRoleData& role);
    SceneObject* CreateModel(int32_t modelId) const;
    void AddApertureToModel(SceneObject& model) const;
    void SetEffectAttribute(SceneObject& model) const;
    std::string GetRoleKeyWithValue(const SceneObject& model) const;

    engine::Ref<SceneObject> m_EmbattlePositionScene;
    engine::Ref<SceneObject> m_ModelPositionPlane; // offsets count on it
    engine::Ref<engine::Camera> m_ModelCamera;
    engine::Ref<SceneObject> m_HeroAperture;
    engine::Ref<SceneObject> m_CurrentGoToBattleEffect;
    std::unordered_map<std::string, engine::Ref<SceneObject>> m_ModelContainer; // by template id
    EmbattleRoleInfo::TouchHeroModelDelegate m_touchHeroModel;

    // The last lineup.
    RoleList m_roleDataList;
    std::shared_ptr<tagRoleData> m_selectRoleData;
    std::vector<BattleOffset> m_offsetMap;
};
