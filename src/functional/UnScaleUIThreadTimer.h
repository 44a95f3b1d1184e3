#pragma once

#include "core/RemovalAction.h"

#include <functional>

namespace engine
{
class SceneObject;
}

namespace MultiTasks
{

/// Runs actions in unscaled time, which goes on while the game stands still but not while the application is paused.
/// For the main thread.
///
/// A missing action or a time that is not above 0 schedules nothing and gives an empty removal action.
class UnScaleUIThreadTimer
{
public:
    /// Makes the shared timer on the object "GameMain".
    static void Init();
    /// The same on another object. What was scheduled before goes on where it is.
    static void Init(engine::SceneObject& object);

    static RemovalAction Schedule(float seconds, std::function<void()> act);
    static RemovalAction ScheduleLoop(float seconds, std::function<void()> act);
};

} // namespace MultiTasks
