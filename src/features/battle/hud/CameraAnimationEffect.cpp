/*
 * Swaps the battle's main camera for an end camera and back. SetTarget arms it, the first Update
 * after that makes the swap if the battle's kind wants it, and later ones only count time. The end
 * of that time doesn't bring the main camera back: only the PlayEndingPlot event does, through
 * Return.
 */
#include "battle/hud/CameraAnimationEffect.h"

#include "battle/Battle.h"
#include "battle/BattleEvents.h"
#include "battle/BattleKinds.h"
#include "battle/hud/CameraMgr.h"
#include "battle/hud/HudTables.h"
#include "battle/hud/UIUnitMgr.h"
#include "core/Pools.h"
#include "engine/scene/Camera.h"
#include "engine/time/Clock.h"

#include <utility>

using engine::SceneObject;

namespace
{

constexpr const char* EndCameraName = "BattleEndCamera";

bool LooksAtTheFallen(const BattleInfo& info)
{
    return !info.ForceAutoFight && BattleKinds::Of(info.LevelType).looksAtTheFallen;
}

} // namespace

void CameraAnimationEffect::SetTarget(engine::Vec3 place, float finishTime)
{
    m_place = place;
    m_finishTime = finishTime;
    m_elapsed = 0;
    m_hasBegun = false;
    m_isAnimating = true;
    Battle::Current().events.Register(PlotStatusEnum::PlayEndingPlot, [this] { Return(); });
}

void CameraAnimationEffect::Update()
{
    if (!m_isAnimating)
    {
        return;
    }
    // The exchange yields the old value, so this branch runs once for each SetTarget. It leaves
    // before any time is added, so the frame of the swap doesn't count.
    if (!std::exchange(m_hasBegun, true))
    {
        if (LooksAtTheFallen(Battle::Current().info))
        {
            ShowPlace();
        }
        return;
    }
    m_elapsed += engine::Clock::FrameTime();
    m_isAnimating = m_elapsed <= m_finishTime;
}

SceneObject* CameraAnimationEffect::TakeEndCamera()
{
    // ShowPlace gives the camera this name, so one that is already there is used again instead of
    // making a second.
    if (SceneObject* const own = SceneObject::Find(EndCameraName))
    {
        return own;
    }
    const std::string& scene = Battle::Current().info.SceneID;
    const auto row = SceneCfgHelper::Instance().GetCfg(scene);
    // A scene that is named but has no row gets no end camera; a battle without a scene name goes
    // on with type 0.
    if (!scene.empty() && !row)
    {
        return nullptr;
    }
    const int32_t type = row ? row->sceneEndCameraType : 0;
    // Type 3 loads BattleEndCameraArena.prefab, 2 loads BattleEndCameraBoss.prefab, and other
    // types the one without a suffix.
    const char* const name = type == 3 ? "Arena" : type == 2 ? "Boss" : "";
    return Pools::CreateFromBattlePool(std::string("Assets/Prefab/BattleCamera/BattleEndCamera") + name + ".prefab");
}

void CameraAnimationEffect::ShowPlace()
{
    const CameraMgr* const rig = CameraMgr::Instance();
    // An end camera is taken only when there is a main camera to replace, so none is created in
    // vain.
    SceneObject* const camera = rig && rig->GetMainCamera() ? TakeEndCamera() : nullptr;
    if (!camera)
    {
        return;
    }
    m_endCamera = camera;
    SceneObject* const main = rig->GetMainCamera()->Owner();
    main->SetActive(false);
    UIUnitMgr::Instance().DisableAllUnitUI();
    camera->SetName(EndCameraName);
    camera->SetPosition({m_place.x, rig->Owner()->Position().y, m_place.z});
    camera->SetRotation(rig->Owner()->Rotation());
    if (SceneObject* const lens = camera->FindChild("MainCamera"))
    {
        // Set after the parent has moved, because moving the parent would carry the lens along.
        lens->SetPosition(main->Position());
        lens->SetRotation(main->Rotation());
        lens->GetOrAdd<engine::Camera>()->backgroundColor = rig->GetMainCamera()->backgroundColor; // the place's sky
    }
}

void CameraAnimationEffect::Return()
{
    m_isAnimating = false;
    const CameraMgr* const rig = CameraMgr::Instance();
    if (rig && rig->GetMainCamera())
    {
        rig->GetMainCamera()->Owner()->SetActive(true);
    }
    // The exchange empties the member, so a second call finds nothing to delete. Without a swap
    // before it, Return just leaves the main camera on.
    if (SceneObject* const camera = std::exchange(m_endCamera, nullptr).Get())
    {
        Pools::DeleteFromBattlePool(camera);
    }
}
