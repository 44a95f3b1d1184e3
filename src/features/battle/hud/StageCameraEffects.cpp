/*
 * Changes the stage camera's view and blur over time. Both effects take a list of texts as numbers
 * and then act in Update: zoom and turn run together on one clock and give the camera back its old
 * view at the end, while the blur is only started there once its curve is set. The helpers switch
 * an object off on the mainCameraOn event and let a transform follow a target along x.
 */
#include "battle/hud/StageCameraEffects.h"

#include "battle/BattleEvents.h"
#include "core/AssetManager.h"
#include "core/UIEventMgr.h"
#include "engine/scene/Camera.h"
#include "engine/scene/SceneObject.h"
#include "engine/time/Clock.h"
#include "util/CameraEffects.h"
#include "util/Numbers.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <utility>

using engine::Clock;

namespace
{

template <size_t Count>
std::array<float, Count> ParseFloats(const std::vector<std::string>& texts)
{
    // A short list leaves the rest at 0, and numbers beyond Count are ignored.
    std::array<float, Count> numbers{};
    std::transform(texts.begin(), texts.begin() + static_cast<ptrdiff_t>(std::min(texts.size(), Count)),
                   numbers.begin(), [](const std::string& text) { return ParseFloat(text); });
    return numbers;
}

} // namespace

// --- zoom and turn

void CameraZoomAndRotateEffect::setParamList(const std::vector<std::string>& numbers)
{
    // A running effect is not restarted, or the half-zoomed view would be saved as the one to go
    // back to.
    if (_isActive || numbers.empty() || !_mainCamera || !_lookAtTarget)
    {
        return;
    }
    const auto [a, b, c, start, end, totalTime, zoomIn, zoomHold, turn, turnHold] = ParseFloats<10>(numbers);
    _param = {a, b, c, start, end, totalTime, zoomIn, zoomHold, turn, turnHold};
    _isActive = true;
    _currZoomX = start;
    _time = 0;
    _oldFieldOfView = _mainCamera->fieldOfView;
    _backQuaternion = _mainCamera->Owner()->Rotation();
    _frontQuaternion = engine::LookRotation(_lookAtTarget->Position() - _mainCamera->Owner()->Position());
}

void CameraZoomAndRotateEffect::Update()
{
    if (!_isActive || !_mainCamera)
    {
        return;
    }
    if (_time > _param.totalTime)
    {
        // The turns only approach their goal, so the saved field of view and rotation are set
        // outright at the end.
        _isActive = false;
        _mainCamera->fieldOfView = _oldFieldOfView;
        _mainCamera->Owner()->SetRotation(_backQuaternion);
        return;
    }
    const float frameTime = Clock::UnscaledFrameTime();
    Zoom(frameTime);
    Turn(frameTime);
    _time += frameTime;
}

void CameraZoomAndRotateEffect::Zoom(float frameTime)
{
    const Param& p = _param;
    // The field of view follows the parabola a*x*x + b*x + c, while x moves in the first and last
    // phase and rests in between. With start -2, end 2, totalTime 4, zoomIn 0.25 and zoomHold 0.5,
    // x goes from -2 to 0 in the first second, waits for two and reaches 2 in the last.
    _mainCamera->fieldOfView = p.a * _currZoomX * _currZoomX + p.b * _currZoomX + p.c;
    const float half = (std::abs(p.start) + std::abs(p.end)) / 2;
    if (_time <= p.zoomIn * p.totalTime)
    {
        _currZoomX += half / (p.zoomIn * p.totalTime) * frameTime;
    }
    else if (_time > (p.zoomIn + p.zoomHold) * p.totalTime)
    {
        _currZoomX += half / ((1 - p.zoomIn - p.zoomHold) * p.totalTime) * frameTime;
    }
}

void CameraZoomAndRotateEffect::Turn(float frameTime) const
{
    const Param& p = _param;
    engine::SceneObject& camera = *_mainCamera->Owner();
    if (_time <= p.turn * p.totalTime)
    {
        // Each frame turns by a share of the angle that is left, so the motion slows down: in a
        // phase of one second, a frame of 0.1 s covers a tenth of the rest.
        camera.SetRotation(engine::Slerp(camera.Rotation(), _frontQuaternion, frameTime / (p.turn * p.totalTime)));
    }
    else if (_time > (p.turn + p.turnHold) * p.totalTime)
    {
        camera.SetRotation(engine::Slerp(camera.Rotation(), _backQuaternion, frameTime / (p.turnHold * p.totalTime)));
    }
}

// --- blur

void CameraRadioBlurEffect::SetEffectCamera(const engine::Camera& camera)
{
    handler = camera.Owner()->GetOrAdd<RadioBlurHandler>();
    handler->CurMaterial =
        AssetManager::LoadEffectMaterial("Assets/ResLib/Effect/Materials/MaterialRadioBlurWithMask.mat");
}

void CameraRadioBlurEffect::SetParamList(const std::vector<std::string>& numbers)
{
    if (handler)
    {
        const auto [time1, value1, time2, value2, time3, value3] = ParseFloats<6>(numbers);
        handler->blurCurve = engine::Curve({{time1, value1}, {time2, value2}, {time3, value3}});
        begin = true;
    }
}

void CameraRadioBlurEffect::Update()
{
    // One request plays the blur once; the flag is cleared even if the handler is gone by then.
    if (std::exchange(begin, false) && handler)
    {
        handler->PlayFxBlur();
    }
}

// --- small helpers

COMPONENT_TYPE(EffectCameraOff) {}

void EffectCameraOff::OnWake()
{
    cancel = UIEventMgr::Register(eCameraMgr::mainCameraOn, [this] { Owner()->SetActive(false); });
}

void CameraController::ApplyPosition(engine::Vec3 target) const
{
    constexpr float Speed = 4.25f;
    if (!m_Transform)
    {
        return;
    }
    engine::Vec3 place = m_Transform->Position();
    const float step = Speed * Clock::FrameTime();
    // With a frame of 0.02 s the step is at most 0.085; the clamp lets the last step land on the
    // target instead of swinging past it.
    place.x += std::clamp(target.x - place.x, -step, step);
    m_Transform->SetPosition(place);
}
