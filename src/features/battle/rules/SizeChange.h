#pragma once

#include "engine/base/Object.h"

namespace engine
{
class SceneObject;
}

/// Lets an object grow or shrink smoothly, and go back. It goes by the object's size of the moment, whatever else
/// changes it meanwhile, and keeps its mirroring.
class SizeChange
{
public:
    /// Toward so many times its own size; the approach takes somewhat longer than the time. 1 leads back.
    void Start(engine::SceneObject* object, float factor, float seconds);
    /// Once a frame.
    void Update();
    bool IsRunning() const { return m_isRunning; }
    /// Back to its own size at once.
    void End();

private:
    void Apply(float factor);

    engine::Ref<engine::SceneObject> m_object;
    bool m_isRunning = false;
    float m_factor = 1; // of the present size
    float m_target = 1;
    float m_velocity = 0;
    float m_seconds = 0;
};
