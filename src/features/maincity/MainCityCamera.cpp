/*
 * Moves the main scene's camera between a left, a middle and a right stop and tells others by
 * events when it starts and stops. A swipe comes through UpdateCamState and goes one stop further
 * or jerks at the end of the street; a walk to a building comes through MoveToBuilder. Both run
 * position tweens, and the resets place the camera without one. The state is static, not part of
 * one camera, so tween callbacks can set it without the object, and Clear has to renew its stream
 * for the next camera.
 */
#include "maincity/MainCityCamera.h"

#include "core/GameDebug.h"
#include "core/UIEventMgr.h"
#include "engine/scene/Camera.h"
#include "engine/ui/Tween.h"
#include "functional/KeepOpen.h"
#include "maincity/CamRoleTransCfg.h"
#include "ui/SceneObjectExtension.h"

#include <cmath>
#include <glm/geometric.hpp>

using engine::SceneObject;
using engine::Vec3;
using Places = CamRoleTransCfgHelper;
using SceneObjectExtension::playWithPos;

namespace
{

MainCityEvents Direction(bool toLeft)
{
    return toLeft ? MainCityEvents::CameraMoveToLeft : MainCityEvents::CameraMoveToRight;
}

void TellOfStop(bool toLeft)
{
    // The stop is read from the state, so the final state has to be set before this is called.
    UIEventMgr::Raise(MainCityEvents::CameraStop, ScriptValue::List{MainCityCamera::CameraState(), toLeft});
}

} // namespace

MainCityCamera::MainCityCamera(SceneObject* camera) : m_3DCamTrans(camera)
{
    constexpr float OffsetPerDegree = 1 / 5.5f;
    const auto* const lens = camera->Get<engine::Camera>();
    // A field of view of 55 degrees gives an offset of 10; without a lens it is 0.
    s_camaraOffset = lens ? lens->fieldOfView * OffsetPerDegree : 0;
    FRP::KeepOpen(s_cameraStream);
    // A tween left on the object would pull it away from the stop where it is placed next.
    SceneObjectExtension::DestroyComs<engine::TweenPosition>(camera);
    Place(CamState::StopAtMiddle);
    // The callback holds this object until Clear cancels it.
    m_cancel = UIEventMgr::Register(MainCityEvents::PlayerMoveToBuilder,
                                    [this](const ScriptValue& point) { MoveToBuilder(point.As<Vec3>().x); });
}

void MainCityCamera::UpdateCamState(CamMoveDirection direction)
{
    if (direction == CamMoveDirection::None)
    {
        return;
    }
    const bool toLeft = direction == CamMoveDirection::Left;
    // A step leads to the neighbouring stop only: from the left, a step right ends in the middle,
    // while a step left has nowhere to go and just jerks.
    switch (CameraState())
    {
    case CamState::StopAtMiddle:
        return toLeft ? PlayMovingTween(CamState::MiddleToLeft, CamState::StopAtLeft, Places::lCameraPos().x)
                      : PlayMovingTween(CamState::MiddleToRight, CamState::StopAtRight, Places::rCameraPos().x);
    case CamState::StopAtLeft:
        return toLeft ? MoveMargin(true)
                      : PlayMovingTween(CamState::LeftToMiddle, CamState::StopAtMiddle, Places::mCameraPos().x);
    case CamState::StopAtRight:
        return toLeft ? PlayMovingTween(CamState::RightToMiddle, CamState::StopAtMiddle, Places::mCameraPos().x)
                      : MoveMargin(false);
    default:
        return; // it is on its way
    }
}

void MainCityCamera::PlayMovingTween(CamState moving, CamState finalState, float x)
{
    constexpr float Near = 0.01f;
    // A camera within 0.01 of its goal stays put, and neither the state changes nor an event goes
    // out.
    if (!m_3DCamTrans || std::abs(x - m_3DCamTrans->LocalPosition().x) <= Near)
    {
        return;
    }
    const Vec3 from = m_3DCamTrans->LocalPosition();
    const bool toLeft = x > from.x; // it looks along -z
    // Set before the event, which carries the state along.
    SetState(moving);
    UIEventMgr::Raise(Direction(toLeft), CameraState());
    // Only x changes. The time follows from the distance, so the speed stays the same: 9 units at
    // a camSpeed of 3 would take 3 seconds.
    playWithPos(m_3DCamTrans.Get(), from, {x, from.y, from.z}, std::abs(x - from.x) / camSpeed,
                [finalState, toLeft]
                {
                    SetState(finalState);
                    TellOfStop(toLeft);
                });
}

void MainCityCamera::MoveMargin(bool toLeft)
{
    constexpr float Seconds = 0.2f;
    if (!m_3DCamTrans)
    {
        return;
    }
    s_cameraStream.Hold(toLeft ? CamState::StopAtLeft : CamState::StopAtRight);
    UIEventMgr::Raise(Direction(toLeft), CameraState());
    s_cameraStream.Fire();
    // Back to the stop, not to where it is now: it may be jerking already.
    const Vec3 rest = toLeft ? Places::lCameraPos() : Places::rCameraPos();
    // With the left stop at 10 and a margin of 1, it goes to 11 and back to 10, 0.2 seconds each
    // way. As the end is counted from the stop, repeated jerks don't add up.
    const Vec3 end = rest + Vec3(toLeft ? MOVE_MARGIN : -MOVE_MARGIN, 0, 0);
    playWithPos(m_3DCamTrans.Get(), m_3DCamTrans->LocalPosition(), end, Seconds,
                [camera = m_3DCamTrans, end, rest, toLeft]
                { playWithPos(camera.Get(), end, rest, Seconds, [toLeft] { TellOfStop(toLeft); }); });
}

void MainCityCamera::MoveToBuilder(float x)
{
    // Only x counts, and a tie goes to the middle: with stops at 10, 0 and -10, a building at 5
    // keeps the middle and one at 6 takes the left.
    const auto distance = [x](Vec3 stop) { return std::abs(stop.x - x); };
    const float toMiddle = distance(Places::mCameraPos());
    if (distance(Places::lCameraPos()) < toMiddle)
    {
        // The stop is given as the moving state too, so a swipe on the way is not ignored but
        // counts from that stop.
        PlayMovingTween(CamState::StopAtLeft, Places::lCameraPos().x);
    }
    else if (distance(Places::rCameraPos()) < toMiddle)
    {
        PlayMovingTween(CamState::StopAtRight, Places::rCameraPos().x);
    }
    else
    {
        PlayMovingTween(CamState::StopAtMiddle, Places::mCameraPos().x);
    }
}

void MainCityCamera::SpecialResetCamera(MainCityCamera* camera)
{
    const CamState state = CameraState();
    if (state == CamState::StopAtMiddle)
    {
        return;
    }
    // A camera on its way is left alone, as the end of its tween would set another state
    // afterwards.
    if (state != CamState::StopAtLeft && state != CamState::StopAtRight)
    {
        GameDebug::LogError(fmt::format("failed to reset main scene camera:Invalid state:{}", EnumName(state)));
        return;
    }
    GameDebug::LogWarning("main scene camera being reset");
    if (camera && camera->m_3DCamTrans)
    {
        camera->Place(CamState::StopAtMiddle);
    }
    else
    {
        GameDebug::LogError("failed to reset main scene camera:Invalid MainCityCamera");
    }
    // Set even without a camera to move; the next one is placed in the middle when it is created.
    SetState(CamState::StopAtMiddle);
}

void MainCityCamera::DestroyTweenAndReset(Vec3 resumePoint)
{
    if (!m_3DCamTrans)
    {
        return;
    }
    // Has to go first, or the running tween would carry the camera off the stop chosen below.
    SceneObjectExtension::DestroyComs<engine::TweenPosition>(m_3DCamTrans.Get());
    const Vec3 point = resumePoint == Vec3(0) ? m_3DCamTrans->Position() : resumePoint;
    // Unlike MoveToBuilder this measures in all three dimensions; a tie again goes to the middle.
    const float toMiddle = glm::distance(Places::mCameraPos(), point);
    const CamState stop = glm::distance(Places::lCameraPos(), point) < toMiddle   ? CamState::StopAtLeft
                          : glm::distance(Places::rCameraPos(), point) < toMiddle ? CamState::StopAtRight
                                                                                  : CamState::StopAtMiddle;
    Place(stop);
    SetState(stop);
}

void MainCityCamera::Place(CamState stop)
{
    const bool left = stop == CamState::StopAtLeft;
    const bool right = stop == CamState::StopAtRight;
    m_3DCamTrans->SetPosition(left ? Places::lCameraPos() : right ? Places::rCameraPos() : Places::mCameraPos());
    // The tweens move the position only, so the angles of a stop are set here alone. Any state but
    // the two outer stops means the middle.
    m_3DCamTrans->SetAngles(left ? Places::lCameraRot() : right ? Places::rCameraRot() : Places::mCameraRot());
}

void MainCityCamera::Clear()
{
    m_cancel();
    FRP::CloseAndReCreate(s_cameraStream);
}
