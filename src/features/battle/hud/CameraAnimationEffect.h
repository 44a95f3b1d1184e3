#pragma once

#include "core/PSingleton.h"
#include "engine/base/Math.h"
#include "engine/base/Object.h"

namespace engine
{
class SceneObject;
}

/// Shows the place where the last enemy fell, through a camera of its own, until the battle's end is played.
class CameraAnimationEffect : public Battle_PSingleton<CameraAnimationEffect>
{
public:
    void SetTarget(engine::Vec3 place, float finishTime);
    /// Once a frame.
    void Update();

private:
    void ShowPlace();
    void Return();
    static engine::SceneObject* TakeEndCamera();

    bool m_isAnimating = false;
    bool m_hasBegun = false;
    float m_finishTime = 0;
    float m_elapsed = 0;
    engine::Vec3 m_place{0};
    engine::Ref<engine::SceneObject> m_endCamera;
};
