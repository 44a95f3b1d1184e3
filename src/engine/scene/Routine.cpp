/*
 * Gives the code inside a routine its waits and the code outside a handle to it. Each co_await
 * passes through an await_transform, which records in the shared RoutineState what is waited for
 * and returns an awaiter that suspends. The handle holds that state weakly, so once the state is
 * gone it reports not running and Stop does nothing.
 */
#include "engine/scene/Routine.h"

#include "engine/scene/Scheduler.h"
#include "engine/scene/World.h"

namespace engine
{

using detail::RoutineState;

bool RoutineHandle::IsRunning() const
{
    const std::shared_ptr<RoutineState> state = m_state.lock();
    return state && !state->ended;
}

void RoutineHandle::Stop()
{
    if (const std::shared_ptr<RoutineState> state = m_state.lock())
    {
        Scheduler::Stop(*state);
    }
}

void Routine::promise_type::unhandled_exception()
{
    // Returning without a rethrow takes the coroutine to its final suspend point.
    World::LogException(state->host, "routine");
}

Routine::Awaiter Routine::promise_type::await_transform(NextFrame)
{
    state->BeginWait(RoutineState::Wait::Frame);
    return {};
}

Routine::Awaiter Routine::promise_type::await_transform(Seconds wait)
{
    state->BeginWait(RoutineState::Wait::Seconds);
    state->seconds = wait.seconds;
    return {};
}

Routine::Awaiter Routine::promise_type::await_transform(EndOfFrame)
{
    state->BeginWait(RoutineState::Wait::EndOfFrame);
    return {};
}

Routine::Awaiter Routine::promise_type::await_transform(Until wait)
{
    state->BeginWait(RoutineState::Wait::Condition);
    state->condition = std::move(wait.done);
    return {};
}

Routine::Awaiter Routine::promise_type::await_transform(WaitForRoutine wait)
{
    const std::shared_ptr<RoutineState> other = wait.routine.m_state.lock();
    if (!other || other->ended)
    {
        // A routine that stopped itself gets false here and suspends.
        return {!state->ended}; // goes on at once, unless it has been stopped itself
    }
    state->BeginWait(RoutineState::Wait::Routine);
    state->other = other;
    other->isAwaited = true;
    return {};
}

} // namespace engine
