/*
 * Shows the current lineup as models on a stage and tells a listener which of them was tapped.
 * Each update places one model per role, taken from a container keyed by template id, and hides
 * the models left over. The last roles, selection and offsets are kept, so that OnActive can
 * repeat the update when the window returns. Taps go the other way, from the model that was hit
 * back to its key. OnDestory strips the models and returns them to the pool.
 */
#include "lineup/Embattle3DShowView.h"

#include "core/AssetManager.h"
#include "engine/anim/Animator.h"
#include "engine/input/Input.h"
#include "engine/scene/Camera.h"
#include "engine/scene/Collider.h"
#include "engine/scene/RayCast.h"
#include "hero/RoleCfgHelper.h"
#include "hero/RoleMgr.h"
#include "hero/models/ModelCreater.h"
#include "lineup/EmbattleDataCache.h"
#include "maincity/FeatureHooks.h"
#include "playerdata/GameData.h"
#include "playerdata/tagPlayerData.h"
#include "tables/role/RoleCfg.h"
#include "ui/UIManager.h"
#include "ui/UIUtility.h"

#include <algorithm>
#include <utility>

using engine::SceneObject;

namespace
{

constexpr const char* Aperture = "Aperture";
constexpr engine::Vec3 Facing{0, 90, 0}; // up the field, where the enemies come from

/// A copy on the model, where it stands.
SceneObject* AddCopyTo(SceneObject& model, SceneObject& source, const char* name)
{
    SceneObject* copy = SceneObject::Copy(source);
    copy->SetName(name);
    copy->SetParent(&model, engine::Attach::Reset);
    return copy;
}

void DestroyPartOf(const SceneObject& model, const char* name)
{
    if (SceneObject* part = model.FindChild(name))
    {
        part->DestroyAtOnce();
    }
}

void StandAt(SceneObject& model, const BattleOffset& offset)
{
    // Everything is set again on each update, because a kept model may have stood elsewhere or
    // been hidden.
    model.SetAngles(Facing);
    model.SetLocalScale(engine::Vec3(1));
    model.SetLocalPosition({offset.m_xp, 0, offset.m_zp});
    model.SetActive(true);
    if (auto* animator = model.GetInSubtree<engine::Animator>())
    {
        animator->PlayIfNew("idle");
    }
}

} // namespace

Embattle3DShowView::Embattle3DShowView()
    : m_EmbattlePositionScene(AssetManager::LoadRes<SceneObject>(EMBATTLE_SCENE_POSITION_PATH))
{
    EmbattleDataCache::Instance().Init();
    SceneObject& stage = *m_EmbattlePositionScene;
    m_ModelPositionPlane = UIUtility::Find(stage, "ModelPlane");
    m_ModelCamera = UIUtility::Find<engine::Camera>(stage, "ModelCamera");
    m_HeroAperture = UIUtility::Find(stage, "Embattle_aperture");
    m_CurrentGoToBattleEffect = UIUtility::Find(stage, EMBATTLE_EFFECT);
}

// --- who stands there

void Embattle3DShowView::UpdateEmbattleStanceScene(const RoleList& roles, const std::shared_ptr<tagRoleData>& selected,
                                                   const std::vector<BattleOffset>& offsets, bool forceRefreshMainRole)
{
    m_roleDataList = roles;
    m_selectRoleData = selected;
    m_offsetMap = offsets;
    if (forceRefreshMainRole)
    {
        // Has to come before the loop, where ModelOf would otherwise find the old model and keep
        // it.
        ForgetMainRole();
    }
    std::vector<const SceneObject*> shown;
    for (size_t i = 0; i < m_roleDataList.size(); ++i)
    {
        const tagRoleData& role = *m_roleDataList[i];
        SceneObject* model = ModelOf(role);
        if (!model)
        {
            continue;
        }
        shown.push_back(model);
        // Offsets go by the index in the list of roles, not by the number of models shown. If the
        // second of three roles has no table row, the third still gets m_offsetMap[2].
        StandAt(*model, m_offsetMap[i]);
        if (m_selectRoleData && m_selectRoleData->UUID() == role.UUID())
        {
            SetEffectAttribute(*model);
        }
    }
    // Whatever this pass didn't place is hidden rather than destroyed, so a role that rejoins gets
    // his model back at once.
    for (const auto& [templateId, model] : m_ModelContainer)
    {
        if (model && std::ranges::find(shown, model.Get()) == shown.end())
        {
            model->SetActive(false);
        }
    }
}

void Embattle3DShowView::ForgetMainRole()
{
    const auto old = m_ModelContainer.find(GameData::MainRole()->TemplateId());
    if (old != m_ModelContainer.end())
    {
        if (old->second)
        {
            old->second->DestroyAtOnce();
        }
        m_ModelContainer.erase(old);
    }
}

SceneObject* Embattle3DShowView::ModelOf(const tagRoleData& role)
{
    // Looked up before the container is touched, so an unknown role leaves no empty entry behind.
    const auto row = RoleCfgHelper::GetCfg(role.TemplateId());
    if (!row)
    {
        return nullptr;
    }
    // For a new key this adds an empty reference, which is filled just below; later calls find the
    // model there and add no second ring.
    engine::Ref<SceneObject>& model = m_ModelContainer[role.TemplateId()];
    if (!model)
    {
        model = CreateModel(row->modelId);
        AddApertureToModel(*model);
    }
    return model.Get();
}

SceneObject* Embattle3DShowView::CreateModel(int32_t modelId) const
{
    SceneObject* plane = m_ModelPositionPlane.Get();
    SceneObject* model = modelId == GameData::MainRole()->ModelID() ? RoleMgr::PlayerModel(plane, ViewID::EmbattleView)
                                                                    : ModelCreater::CreatModelFromPool(plane, modelId);
    // Update takes a hit on the UI layer for a widget in front, so the models must not be on that
    // layer.
    model->SetLayerOfSubtree(engine::Layer::Default);
    return model;
}

void Embattle3DShowView::AddApertureToModel(SceneObject& model) const
{
    AddCopyTo(model, *m_HeroAperture, Aperture)->SetActive(true);
}

void Embattle3DShowView::SetEffectAttribute(SceneObject& model) const
{
    // The effect stays on the model after its first use, so joining again replays it instead of
    // piling up copies.
    SceneObject* effect = model.FindChild(EMBATTLE_EFFECT);
    if (!effect)
    {
        effect = AddCopyTo(model, *m_CurrentGoToBattleEffect, EMBATTLE_EFFECT);
    }
    effect->SetActive(false); // begins anew
    effect->SetActive(true);
}

// --- taps

void Embattle3DShowView::SetTouchHeroModelCallback(EmbattleRoleInfo::TouchHeroModelDelegate callback)
{
    // An empty callback is ignored and the earlier one stays in force.
    if (callback)
    {
        m_touchHeroModel = std::move(callback);
    }
}

void Embattle3DShowView::Update() const
{
    if (!m_touchHeroModel || FeatureHooks::Instance().isScreenTaken() || !engine::Input::ButtonReleased() ||
        !m_ModelCamera || !m_ModelCamera->IsEnabled())
    {
        return;
    }
    const engine::Vec2 point = engine::Input::Pointer();
    // The same point is tested through two cameras: first the widgets' camera, on the UI layer
    // alone, then the stage's camera for the models.
    const engine::Ray throughWidgets = UIManager::Instance().Roots().UICamera()->ScreenRay(point);
    if (engine::RayCast::First(throughWidgets, engine::RayCast::Unlimited, engine::Layer::UI))
    {
        return; // a widget lies in front
    }
    if (const auto hit = engine::RayCast::First(m_ModelCamera->ScreenRay(point)))
    {
        // Called through a copy, since the callback may set another one while it is still running.
        const auto touch = m_touchHeroModel;
        touch(GetRoleKeyWithValue(*hit->collider->Owner()));
    }
}

std::string Embattle3DShowView::GetRoleKeyWithValue(const SceneObject& model) const
{
    // Searches by address, as the container is keyed the other way round. The collider's owner
    // must be the model itself: a hit on a child or on the scenery gives an empty key, which the
    // callback receives too.
    const auto found =
        std::ranges::find_if(m_ModelContainer, [&](const auto& entry) { return entry.second.Get() == &model; });
    return found == m_ModelContainer.end() ? std::string() : found->first;
}

// --- what happens to the window

void Embattle3DShowView::OnActive()
{
    // The exchange clears the flag as it reads it, so one change rebuilds the main role once. It
    // is cleared even if there is no lineup to show yet.
    if (std::exchange(EmbattleDataCache::Instance().magicHaveChanged, false) && !m_roleDataList.empty())
    {
        // Copies are passed because the call assigns to the very members that they come from.
        UpdateEmbattleStanceScene(RoleList(m_roleDataList), m_selectRoleData, std::vector(m_offsetMap), true);
    }
}

void Embattle3DShowView::OnDestory()
{
    for (auto& [templateId, model] : m_ModelContainer)
    {
        if (model)
        {
            // The ring and the effect go before the model is returned, or its next user would get
            // them along with it.
            DestroyPartOf(*model, Aperture);
            DestroyPartOf(*model, EMBATTLE_EFFECT);
            ModelCreater::ReturnToModelPool(model);
        }
    }
    m_ModelContainer.clear();
}
