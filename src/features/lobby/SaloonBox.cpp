/*
 * Holds the figures in a lobby scene and what belongs to them. Add makes a model, places it and
 * enters it in m_dicModels by player id; Move, PopSay and Remove then find it there through
 * FigureOf and do nothing for an unknown id. The name plates and speech bubbles live in two pools
 * of their own, which get the figure they belong to. The box destroys its figures when it goes.
 */
#include "lobby/SaloonBox.h"

#include "core/AssetManager.h"
#include "engine/anim/Animator.h"
#include "engine/scene/Collider.h"
#include "hero/RoleMgr.h"
#include "hero/models/ModelCreater.h"
#include "lobby/SaloonDataHolder.h"
#include "lobby/SaloonPopSayItemPool.h"
#include "lobby/SaloonUnitUIPool.h"
#include "playerdata/GameData.h"
#include "protocol/FashionService/FashionUsed.h"
#include "ui/UIPoolManager.h"
#include "ui/UITweens.h"
#include "ui/UIUtility.h"
#include "util/CameraEffects.h"

using engine::SceneObject;
using engine::Vec3;

namespace
{

// A way of 12 units thus takes 2 seconds.
constexpr float WalkingSpeed = 6; // units a second

void PlayState(SceneObject& figure, const std::string& state)
{
    if (auto* const animator = figure.Get<engine::Animator>())
    {
        animator->Play(state);
    }
}

/// At his own height; nowhere else when he stands there.
void LookTowards(SceneObject& figure, Vec3 point)
{
    const Vec3 place = figure.Position();
    // Height is left out of the test, since a target straight above or below gives no direction to
    // turn to.
    if (point.x != place.x || point.z != place.z)
    {
        figure.LookAt({point.x, place.y, point.z});
    }
}

} // namespace

// The pools are given m_scene's source and m_style, not style, which has been moved from. Members
// are initialised in the order of their declaration, so m_style has to be declared before both
// pools.
SaloonBox::SaloonBox(const Scene& scene, SaloonStyle style)
    : m_scene(scene), m_style(std::move(style)),
      m_unitUIPool(std::make_unique<SaloonUnitUIPool>(*scene.plates, scene.cameras, m_style)),
      m_popSayItemPool(std::make_unique<SaloonPopSayItemPool>(*scene.bubbles, scene.cameras, m_style))
{
}

SaloonBox::~SaloonBox()
{
    for (const auto& [id, figure] : m_dicModels)
    {
        // A Ref may be empty when its figure has already gone, for instance with the scene.
        if (figure)
        {
            figure->Destroy();
        }
    }
}

SceneObject* SaloonBox::FigureOf(const std::string& id) const
{
    const auto found = m_dicModels.find(id);
    // Null stands for two cases: an id that was not added, and one whose figure no longer exists.
    return found == m_dicModels.end() ? nullptr : found->second.Get();
}

SceneObject* SaloonBox::MakeModel(const SaloonPlayer& player) const
{
    SceneObject* const parent = m_scene.models.Get();
    // The player's own model comes from RoleMgr and gets a circle below it. Others are built from
    // the fashion, career and sex in their data, then get pet and weapon.
    if (GameData::IsMainRole(player.id))
    {
        SceneObject* const model = RoleMgr::PlayerModel(parent, m_style.ownPet);
        AddEffect("Assets/Prefab/Effect/Common/roleCircle.prefab", *model);
        return model;
    }
    const FashionUsed fashion = player.playerFashion.ToFashionUsed();
    SceneObject* const model = ModelCreater::CreateRoleModelWithDefault(
        &fashion, player.modelId, parent, static_cast<eCareerType>(player.career), static_cast<eSex>(player.sex));
    ModelCreater::CreatePet(&fashion, model, ViewID::GCompPrepareView); // below him, so that it walks with him
    ModelCreater::CreateMagicModel(model, player.magic.modelId);
    return model;
}

SceneObject* SaloonBox::AddEffect(const char* path, SceneObject& parent) const
{
    return UIUtility::AddChildToTarget(&parent, UIPoolManager::Instance().GetUITemplate(path, m_style.view));
}

void SaloonBox::Add(const SaloonPlayer& player, float x, float z)
{
    // A second Add for a figure that still stands changes nothing, not even its place. If the
    // figure is gone, the id can be added anew and the entry is overwritten below.
    if (!m_scene.models || FigureOf(player.id))
    {
        return;
    }
    SceneObject* const model = MakeModel(player);
    // Runs after MakeModel so that the colliders of pet and weapon below him are found too.
    for (engine::Collider* const touchArea : model->GetAllInSubtree<engine::Collider>(true))
    {
        touchArea->SetEnabled(false); // whoever taps him or his pet means the ground behind
    }
    // A model without this bone carries the shadow at its root.
    SceneObject* const feet = model->FindChild("bind_root");
    AddEffect("Assets/Prefab/Effect/Common/shadow.prefab", feet ? *feet : *model);
    PlayState(*model, m_style.idle);
    model->SetPosition({x, 0, z});
    // The effect hangs on the common parent and not on the figure, so it stays where he came in
    // when he walks off.
    if (SceneObject* const entrance = AddEffect("Assets/Prefab/Effect/Common/entrance.prefab", *m_scene.models))
    {
        entrance->SetPosition({x, 0, z});
    }
    // Comes after SetPosition, because the direction is worked out from where he stands.
    if (m_scene.cameras.main)
    {
        LookTowards(*model, m_scene.cameras.main->Owner()->Position());
    }
    m_unitUIPool->Add(player, *model);
    m_dicModels[player.id] = model;
}

void SaloonBox::Remove(const std::string& id)
{
    SceneObject* const figure = FigureOf(id);
    // The player's own figure stays even when its removal is asked for; it goes with the box.
    if (figure && !GameData::IsMainRole(id))
    {
        figure->Destroy();
        m_dicModels.erase(id);
        m_unitUIPool->Delete(id);
    }
}

void SaloonBox::Move(const std::string& id, Vec3 point)
{
    SceneObject* const figure = FigureOf(id);
    if (!figure)
    {
        return;
    }
    PlayState(*figure, "run");
    LookTowards(*figure, point);
    // The time follows from the distance, so the speed is the same for short and long ways.
    const float seconds = glm::distance(figure->Position(), point) / WalkingSpeed;
    // GetOrAdd reuses the tween of an earlier walk, so a figure does not collect several. The idle
    // state is captured by value, which spares the callback any use of the box.
    figure->GetOrAdd<TweenPositionCustom>()->MoveTo(
        point, seconds, [figure = engine::Ref(figure), idle = m_style.idle] { PlayState(*figure, idle); });
}

void SaloonBox::MoveByClick(Vec3 point)
{
    // The mark appears at the tapped point even if the player's own figure is missing and nobody
    // walks there.
    if (SceneObject* const mark = AssetManager::LoadRes<SceneObject>("Assets/Prefab/EffectFx/UI/click.prefab"))
    {
        mark->SetPosition(point);
    }
    Move(GameData::GetMainRoleUserIDbyDataHolder(), point);
}

void SaloonBox::PopSay(const std::string& id, const ChatService::ChatMessageData& message)
{
    if (const SceneObject* const figure = FigureOf(id))
    {
        m_popSayItemPool->AddPopSayItem(id, *figure, message);
    }
}

void SaloonBox::DoGray(bool isGray)
{
    engine::Camera* const camera = m_scene.cameras.main.Get();
    // Without a camera the flag stays as it was, so the same call can still take effect later. An
    // unchanged state is skipped, which keeps adding and removing the effect in strict turns.
    if (!camera || m_isGray == isGray)
    {
        return;
    }
    m_isGray = isGray;
    if (isGray)
    {
        CameraEffectManager::AddCameraGrayEffect(*camera->Owner(), 1);
    }
    else
    {
        CameraEffectManager::RemoveCameraGrayEffect(*camera->Owner());
    }
}
