/*
 * Moves the rig, the object that carries the main camera, through a battle. SetData prepares it
 * for a round and initializes it on the first call; OnFrame then turns it by touch and lets it
 * follow a unit. Following computes a target point and glides towards it. The same step updates
 * the battle's center, from which the walls of the field are measured, so the walls move along
 * with the followed unit.
 */
#include "battle/hud/CameraMgr.h"

#include "battle/Battle.h"
#include "battle/BattleEvents.h"
#include "battle/units/BattlePositionHelper.h"
#include "battle/units/Character.h"
#include "battle/units/PlayerMgr.h"
#include "core/Pools.h"
#include "core/UIEventMgr.h"
#include "engine/App.h"
#include "engine/base/Log.h"
#include "engine/input/Input.h"
#include "engine/scene/Camera.h"
#include "engine/time/Clock.h"
#include "hero/RoleCfgHelper.h"
#include "tables/battle/BattleTables.h"
#include "tables/role/RoleCfg.h"

#include <algorithm>
#include <cmath>
#include <glm/geometric.hpp>
#include <utility>

using engine::SceneObject;
using engine::Vec3;

COMPONENT_TYPE(CameraMgr) {}

namespace
{

// The field runs along x, so only x matters for the walls and for following.
constexpr Vec3 BattleDirection(1, 0, 0);

/// Back by one turn, then within its limits.
float Turned(float angle, float change, float least, float most)
{
    // One turn at most is taken off: -370 becomes -10, which fits between -70 and 30, whereas
    // clamping at once would give -70.
    angle += change;
    angle -= std::abs(angle) > 360 ? std::copysign(360.0f, angle) : 0;
    return std::clamp(angle, least, most);
}

} // namespace

void CameraMgr::Init()
{
    // SetData calls this for every round, but the listeners must be registered only once. A camera
    // that isn't found on the first call isn't looked for again.
    if (std::exchange(m_isInit, true))
    {
        return;
    }
    const SceneObject* const camera = Owner()->FindChild("MainCamera");
    m_MainCamera = camera ? camera->Get<engine::Camera>() : nullptr;
    if (m_MainCamera)
    {
        m_MainCamera->layerMask |= 1u << engine::Layer::Background;
    }
    else
    {
        engine::Log::Error("[CameraMgr] initCamera error , can not find the main camera!");
    }
    // Height and depth of the center come from the rig here; LookPoint later changes only x, so
    // the rig keeps both while it follows.
    m_TargetPoint = m_BattleCurrentCenter = Owner()->Position();
    RefreshFollowInfo();
    BattleEventRegisterControl& events = Battle::Current().events;
    m_listeners += events.Register(BattleEvent::IN_BATTLE, [this] { m_isInBattle = true; });
    m_listeners += events.Register(BattleEvent::OUT_BATTLE, [this] { m_isInBattle = false; });
    m_listeners += events.Register(BattleEvent::PAUSE_BATTLE, [this] { m_canUpdate = false; });
    m_listeners += events.Register(BattleEvent::RESUME_BATTLE, [this] { m_canUpdate = true; });
    m_listeners += engine::App::OnWindowSizeChanged([this] { FitToScreen(); });
}

void CameraMgr::Reset()
{
    // Without a unit, the next frame that may move the camera picks a new one. The camera and the
    // listeners from Init stay.
    m_FollowTargetUnit = nullptr;
    m_BattleCurrentCenter = Owner()->Position();
    m_isInBattle = false;
    m_canUpdate = true;
    BattleBoundary = 7.5f;
}

void CameraMgr::SetData(const CONFIG_battle::stage* stage)
{
    // Must come first: FitToScreen and the placing below need the camera that Init finds.
    Init();
    // Without a stage only the lock changes, and the values of the round before stay.
    CanRotateCamera = stage && stage->LockCamera < 1;
    if (!stage)
    {
        return;
    }
    m_stageOffset = stage->camPosX;
    BattleBoundary = stage->fightBoundary;
    EnterStartPosX = stage->enterStartPosX;
    // This is a shift from where the rig stands now, not a fixed place, so calling SetData again
    // moves it again.
    Owner()->SetPosition(Owner()->Position() + Vec3(stage->camStartPosX, 0, 0));
    m_stageFieldOfView = static_cast<float>(stage->fov);
    FitToScreen();
    if (Battle::Current().info.CanMoveCamera)
    {
        if (m_MainCamera)
        {
            m_MainCamera->Owner()->SetLocalPosition({stage->camPosX, stage->camPosY, stage->camPosZ});
        }
        Owner()->SetLocalAngles({stage->camRotateX, stage->camRotateY, stage->camRotateZ});
        // The members are named after the finger's direction: m_XAxis is the angle about y,
        // m_YAxis the one about z. Starting from the stage's angles, a first touch doesn't turn
        // these two back to zero.
        m_XAxis = stage->camRotateY;
        m_YAxis = stage->camRotateZ;
    }
}

void CameraMgr::FitToScreen()
{
    constexpr float Wide = 1.8f;
    if (m_MainCamera && m_stageFieldOfView > 0)
    {
        // Rounded to two places, so that 1.796 already counts as 1.8 and as wide. Below that the
        // stage's angle is used as it is; a screen twice as wide as the design ratio gets half of
        // it.
        const float ratio = std::round(m_MainCamera->AspectRatio() * 100) / 100;
        m_MainCamera->fieldOfView = m_stageFieldOfView * (ratio < Wide ? 1 : engine::Camera::DesignRatio / ratio);
    }
}

// --- following

void CameraMgr::RefreshFollowInfo()
{
    Character* const unit = Battle::Current().units.GetMinXPlayer();
    // With no unit to follow, the old one and its offset stay.
    if (!unit)
    {
        return;
    }
    m_FollowTargetUnit = unit;
    const auto role = RoleCfgHelper::GetCfg(unit->TemplateId);
    m_CameraOffset = BattlePositionHelper::GetAttackRange(role ? role->positionType : 0);
    // Outside boss mode the camera's own offset from the rig is taken off: an attack range of 5
    // and a stage offset of 2 leave 3.
    if (!Battle::Current().info.IsBossMode)
    {
        m_CameraOffset -= m_stageOffset;
    }
}

// More than a query: it also moves the battle's center, and with it what GetBattleWall returns.
Vec3 CameraMgr::LookPoint(const Character& unit)
{
    m_BattleCurrentCenter.x = unit.Position().x + m_CameraOffset;
    return m_BattleCurrentCenter;
}

// Jumps to the unit at once, without the gliding that Follow uses.
void CameraMgr::MoveToPosition()
{
    if (m_FollowTargetUnit && !m_FollowTargetUnit->IsDie())
    {
        m_TargetPoint = LookPoint(*m_FollowTargetUnit);
        Owner()->SetPosition(m_TargetPoint);
    }
}

void CameraMgr::OnFrame()
{
    if (!m_canUpdate || engine::Clock::TimeScale() == 0)
    {
        return;
    }
    // Comes before the check of CanMoveCamera, so a finger can also turn a camera that doesn't
    // follow anyone.
    if (m_isInBattle)
    {
        TouchToRotateCamera();
    }
    if (!Battle::Current().info.CanMoveCamera)
    {
        return;
    }
    if (!m_FollowTargetUnit || m_FollowTargetUnit->IsDie() || m_FollowTargetUnit->IsHide)
    {
        // Only picks the unit; following it starts with the next frame.
        RefreshFollowInfo();
    }
    else
    {
        Follow();
    }
}

void CameraMgr::Follow()
{
    using BattleEnums::eUnitBattleStatus;
    constexpr float WhileFighting = 0.4f;
    constexpr float WhileRunning = 0.5f;
    const eUnitBattleStatus status = m_FollowTargetUnit->m_status;
    // Once the unit fights, the target is frozen, so its steps back and forth don't shake the
    // camera. Only its run to the next battle lifts this, and then the code below follows it in
    // the same frame.
    if (m_stopMove)
    {
        m_stopMove = status != eUnitBattleStatus::RunForBattle;
    }
    else if (status == eUnitBattleStatus::Inbattle)
    {
        m_TargetPoint = LookPoint(*m_FollowTargetUnit);
        m_stopMove = true;
    }
    if (m_stopMove)
    {
        // The rig still glides to the frozen point, since it may not have arrived when the fight
        // began.
        MoveTowards(m_TargetPoint, WhileFighting);
    }
    else if (status != eUnitBattleStatus::StartBattle)
    {
        m_TargetPoint = LookPoint(*m_FollowTargetUnit);
        MoveTowards(m_TargetPoint, WhileRunning);
    }
}

void CameraMgr::MoveTowards(Vec3 target, float smoothTime)
{
    constexpr float Unseen = 0.005f; // less than a pixel: it would creep on for seconds
    if (Owner()->Position() == target)
    {
        return;
    }
    const Vec3 next =
        engine::SmoothDamp(Owner()->Position(), target, m_velocity, smoothTime, engine::Clock::FrameTime());
    // Both near and slow are needed: distance alone would also stop a rig that passes the target
    // at speed.
    const bool isThere = glm::distance(next, target) < Unseen && glm::length(m_velocity) < 10 * Unseen;
    m_velocity = isThere ? Vec3(0) : m_velocity;
    Owner()->SetPosition(isThere ? target : next);
}

// --- turning it by hand

void CameraMgr::TouchToRotateCamera()
{
    constexpr float DegreesPerPixel = 0.2f;
    const std::vector<engine::Touch>& touches = engine::Input::Touches();
    // Only the first finger counts, and only in a frame in which it moved.
    if (!CanRotateCamera || touches.empty() || touches.front().phase != engine::TouchPhase::Moved)
    {
        return;
    }
    // Saved before the first turn and not overwritten by later ones, so ResetCameraPos goes back
    // to the pose before all of them.
    if (!m_untouched)
    {
        m_untouched = Pose{Owner()->Position(), Owner()->Rotation()};
    }
    const engine::Vec2 movement = touches.front().movement;
    // A move of 100 pixels turns it by 20 degrees. Sideways it stays within -70 and 30, up and
    // down within -5 and 5.
    m_XAxis = Turned(m_XAxis, movement.x * DegreesPerPixel, -70, 30);
    m_YAxis = Turned(m_YAxis, movement.y * DegreesPerPixel, -5, 5);
    Owner()->SetLocalAngles({0, m_XAxis, m_YAxis});
}

void CameraMgr::ResetCameraPos()
{
    if (m_untouched)
    {
        Owner()->SetPosition(m_untouched->position);
        Owner()->SetRotation(m_untouched->rotation);
    }
}

// --- what skills do to it

void CameraMgr::EnableDarkScreen(bool isOn)
{
    if (!m_MainCamera)
    {
        return;
    }
    SceneObject* const camera = m_MainCamera->Owner();
    SceneObject* overlay = camera->FindChild("Overlay");
    // Created on first use; the name set below lets later calls find it again.
    if (!overlay)
    {
        overlay = Pools::CreateFromBattlePool("Assets/Prefab/Effect/Overlay.prefab", camera);
        if (overlay)
        {
            overlay->SetName("Overlay");
            overlay->SetLocalPosition({0, -0.1f, 0.5f});
        }
    }
    SceneObject* const bright = camera->FindChild("SubCamera"); // draws the one who shines in the dark
    if (auto* const lens = bright ? bright->Get<engine::Camera>() : nullptr)
    {
        // FitToScreen changes only the main camera's angle. Without this copy, the bright unit
        // would be drawn at another size than the scene around it.
        lens->fieldOfView = m_MainCamera->fieldOfView;
    }
    for (SceneObject* const part : {overlay, bright})
    {
        if (part)
        {
            part->SetActive(isOn);
        }
    }
}

void CameraMgr::switchMainCamera(bool isOn)
{
    if (m_MainCamera)
    {
        m_MainCamera->SetEnabled(isOn);
    }
    // Raised even when there is no main camera, so listeners hear of the switch in either case.
    UIEventMgr::Raise(isOn ? eCameraMgr::mainCameraOn : eCameraMgr::mainCameraOff);
}

void CameraMgr::SetMainCameraClearFlags(engine::ClearMode mode)
{
    if (m_MainCamera)
    {
        m_MainCamera->clearMode = mode;
    }
}

Vec3 CameraMgr::GetBattleWall(bool sameBattleDirection) const
{
    // With the center at x = 10 and a boundary of 7.5, the walls are at 17.5 in battle direction
    // and 2.5 against it; y and z are 0.
    const float center = glm::dot(BattleDirection, m_BattleCurrentCenter);
    return BattleDirection * (center + (sameBattleDirection ? BattleBoundary : -BattleBoundary));
}

std::pair<float, float> CameraMgr::GetBattleWallZ()
{
    // The depth comes from constants, so it is the same in every stage, unlike the length.
    return {BattlePositionHelper::NearDepth, BattlePositionHelper::FarDepth};
}
