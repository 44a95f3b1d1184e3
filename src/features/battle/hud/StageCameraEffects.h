#pragma once

#include "battle/flow/StageEffectMgr.h"
#include "core/RemovalAction.h"
#include "engine/base/Math.h"
#include "engine/scene/Component.h"

#include <string>
#include <vector>

class RadioBlurHandler;
namespace engine
{
class Camera;
class SceneObject;
} // namespace engine

/// Turns a camera to a target and zooms in on it, holds that, and goes back; in real time. It takes ten numbers, as the
/// battle's constants have them.
class CameraZoomAndRotateEffect : public IStageEffectInterface
{
public:
    void setMainCamera(engine::Camera* camera) { _mainCamera = camera; }
    void setLookAtTarget(engine::SceneObject* target) { _lookAtTarget = target; }
    /// Begins, unless it is running.
    void setParamList(const std::vector<std::string>& numbers);
    void Update() override;

private:
    void Zoom(float frameTime);
    void Turn(float frameTime) const;

    /// The numbers, in their order.
    struct Param
    {
        float a = 0; // the field of view goes by a z² + b z + c
        float b = 0;
        float c = 0;
        float start = 0; // of z
        float end = 0;
        float totalTime = 0;
        float zoomIn = 0; // shares of that time
        float zoomHold = 0;
        float turn = 0;
        float turnHold = 0;
    };

    bool _isActive = false;
    Param _param;
    float _currZoomX = 0; // z
    float _time = 0;
    float _oldFieldOfView = 36;
    engine::Ref<engine::Camera> _mainCamera;
    engine::Ref<engine::SceneObject> _lookAtTarget;
    engine::Quat _frontQuaternion{1, 0, 0, 0}; // to the target
    engine::Quat _backQuaternion{1, 0, 0, 0};  // as it was
};

/// Blurs a camera's picture for a moment. It takes three pairs of time and strength.
class CameraRadioBlurEffect : public IStageEffectInterface
{
public:
    void SetEffectCamera(const engine::Camera& camera);
    void SetParamList(const std::vector<std::string>& numbers);
    void Update() override;

private:
    engine::Ref<RadioBlurHandler> handler;
    bool begin = false;
};

/// Hides its object when the battle's own camera comes back.
class EffectCameraOff : public engine::Component
{
    COMPONENT(EffectCameraOff, engine::Component)

public:
    void OnWake() override;
    void OnDestroyed() override { cancel(); }

private:
    RemovalAction cancel;
};

/// Moves an object along the field at a steady speed.
class CameraController
{
public:
    explicit CameraController(engine::SceneObject& object) : m_Transform(&object) {}
    /// One frame towards the target's x.
    void ApplyPosition(engine::Vec3 target) const;

private:
    engine::Ref<engine::SceneObject> m_Transform;
};
