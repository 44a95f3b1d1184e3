#pragma once

#include "core/RemovalAction.h"
#include "engine/scene/Component.h"

#include <cstdint>
#include <functional>
#include <memory>
#include <optional>
#include <variant>
#include <vector>

namespace MultiTasks
{

/// What a step waits for before it runs; one frame unless told otherwise.
using Wait = std::variant<engine::NextFrame, engine::Seconds, engine::EndOfFrame, engine::Until>;

/// Work for the end of a frame. Copies mean the same task, so an owner who keeps one can ask for it many times.
class EndFrameTask
{
public:
    template <class F>
    requires std::is_invocable_v<F&> EndFrameTask(F task)
        : m_task(std::make_shared<const std::function<void()>>(std::move(task)))
    {
    }

    void operator()() const { (*m_task)(); }
    explicit operator bool() const { return *m_task != nullptr; }
    bool operator==(const EndFrameTask&) const = default;

private:
    std::shared_ptr<const std::function<void()>> m_task;
};

/// Work for later frames, on the main thread. It runs on a host component and ends with it; without one, on the boot
/// component, through all scenes. What a step throws is logged and the next one still runs. A call that can't be served
/// schedules nothing and returns an empty removal action.
class AsynUITask
{
public:
    using Action = std::function<void()>;
    using RoutineFunction = std::function<engine::Routine()>;
    using Host = engine::Ref<engine::Component>;

    /// In the next frame.
    static RemovalAction Run(Action act);
    static RemovalAction Run(const Host& host, Action act);

    /// After so many seconds of scaled time; onFinished one frame later, unless act failed.
    static RemovalAction Run(float seconds, Action act, Action onFinished = {});
    static RemovalAction Run(const Host& host, float seconds, Action act, Action onFinished = {});

    /// One after another, each after a wait of its own.
    static RemovalAction Run(std::vector<Action> acts, Wait wait = {});
    static RemovalAction Run(const Host& host, std::vector<Action> acts, Wait wait = {});

    /// Again and again after each wait, until act returns true; then onFinished.
    static void RunLoop(std::function<bool()> act, Wait wait = {}, Action onFinished = {});
    static void RunLoop(const Host& host, std::function<bool()> act, Wait wait = {}, Action onFinished = {});

    /// Every so many seconds of scaled time, the first time after the first wait, until the result is called.
    static RemovalAction RunLoop(float seconds, Action act);
    static RemovalAction RunLoop(const Host& host, float seconds, Action act);

    /// In the next frame, then after each wait that act returns, until it returns none.
    static void GeneralRun(const Host& host, std::function<std::optional<Wait>()> act);

    /// One routine after another, the first one at once, then onFinished. Cancelling lets the present one end.
    static RemovalAction RunRoutine(std::vector<RoutineFunction> routines, Action onFinished = {});
    static RemovalAction RunRoutine(const Host& host, std::vector<RoutineFunction> routines, Action onFinished = {});

    /// At the end of this frame, the smallest priority first. Asked for twice with one priority, it runs once.
    static void ScheduleOnceEndFrame(EndFrameTask task, int32_t priority);
    /// Forgets what waits for the end of the frame.
    static void ClearEndFrameWorker();
};

} // namespace MultiTasks
