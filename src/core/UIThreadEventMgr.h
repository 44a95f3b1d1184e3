#pragma once

#include "engine/scene/Routine.h"
#include "util/Values.h"

#include <exception>
#include <functional>
#include <memory>
#include <optional>
#include <type_traits>
#include <utility>

namespace engine
{
class Component;
}

namespace MultiTasks
{

/// Brings work from other threads back to the main thread, which alone may touch the game's state. Any thread may call,
/// unless a line says otherwise.
class UIThreadEventMgr
{
public:
    using HostSupplier = std::function<engine::Component*()>;

    static bool isInUIThread();

    /// Runs the action on the main thread in a later frame: one action a frame, in the order in which they came.
    static void SignalUIThread(std::function<void()> act);
    template <class F, class T>
    static void SignalUIThread(F act, T argument)
    {
        SignalUIThread([act = std::move(act), argument = std::move(argument)]() mutable { act(argument); });
    }
    /// On the main thread at once, from elsewhere like SignalUIThread.
    static void CheckRunInUIThread(std::function<void()> act);

    /// Runs the task on a worker thread, then onFinished on the main thread with its FP::Outcome, or, for a task
    /// without a result, with the std::exception_ptr of its failure. When no worker can take it, onFinished gets that
    /// failure before this returns.
    template <class F, class G>
    static void RunNonUITask(F backgroundTask, G onFinished);
    static void RunNonUITask(std::function<void()> backgroundTask);

    /// Runs the task on a worker thread after all those given here before; onFinished then gets the failure, if any, on
    /// the main thread.
    static void RunCustomThreadTask(std::function<void()> task,
                                    std::function<void(const std::exception_ptr&)> onFinished = {});

    // Main thread only.

    /// Where routines run that nobody hosts: the boot component, until the game says otherwise. None after Stop.
    static engine::Component* Host();
    /// Starts with the event "OnAwake", unless it has started before.
    static void StaticInit();
    static void InitInUIThread(HostSupplier host = {});
    static void Stop();

private:
    /// The failure when no worker can take the job.
    static std::exception_ptr RunInPool(std::function<void()> job);
    static engine::Routine CheckEvent();
};

template <class F, class G>
void UIThreadEventMgr::RunNonUITask(F backgroundTask, G onFinished)
{
    using Outcome = decltype(FP::Attempt(backgroundTask));
    // Shared, so that what the two hold ends on the main thread, and can be refused after it was handed over.
    struct Work
    {
        F task;
        G onFinished;
        std::optional<Outcome> outcome;

        void Deliver()
        {
            if constexpr (std::is_constructible_v<bool, G&>)
            {
                if (!static_cast<bool>(onFinished))
                {
                    return;
                }
            }
            if constexpr (std::is_void_v<std::invoke_result_t<F&>>)
            {
                onFinished(outcome->isLeft() ? std::exception_ptr() : *outcome->right());
            }
            else
            {
                onFinished(*outcome);
            }
        }
    };
    const auto work = std::make_shared<Work>(Work{std::move(backgroundTask), std::move(onFinished), std::nullopt});
    const std::exception_ptr refusal = RunInPool(
        [work]() mutable
        {
            work->outcome = FP::Attempt(work->task);
            SignalUIThread([work = std::move(work)] { work->Deliver(); });
        });
    if (refusal)
    {
        work->outcome = Outcome::Right(refusal);
        work->Deliver();
    }
}

} // namespace MultiTasks
