#pragma once

#include <coroutine>
#include <cstdint>
#include <functional>
#include <memory>
#include <utility>

namespace engine
{

class Routine;
class Scheduler;

namespace detail
{
struct RoutineState;
}

/// Names a started routine. Keeping it neither keeps the routine running nor its host alive.
class RoutineHandle
{
public:
    RoutineHandle() = default;
    bool IsRunning() const;
    /// Ends the routine; it never resumes. Safe at any time, also from inside the routine.
    void Stop();

private:
    friend class Routine;
    friend class Scheduler;
    std::weak_ptr<detail::RoutineState> m_state;
};

// What a routine can wait for: co_await NextFrame(); co_await Seconds(0.5f); ...

/// Step 8 of the next frame.
struct NextFrame
{
};
/// The first later frame in which the scaled frame times since now add up to n or more; 0 means the next frame.
struct Seconds
{
    explicit Seconds(float seconds) : seconds(seconds) {}
    float seconds;
};
/// The end of this frame, after drawing; asked for at the end of a frame, that of the next.
struct EndOfFrame
{
};
/// The first frame after the condition holds (web requests and scene loads offer one; any test will do).
struct Until
{
    explicit Until(std::function<bool()> done) : done(std::move(done)) {}
    std::function<bool()> done;
};
/// Resumes in the step in which the other routine ends.
struct WaitForRoutine
{
    explicit WaitForRoutine(RoutineHandle routine) : routine(std::move(routine)) {}
    RoutineHandle routine;
};

/// The result type of a routine's function. Its parameters are copied into the routine, but a lambda's captures
/// are not: start capturing lambdas through the overload of Component::StartRoutine that takes the function itself.
class Routine
{
public:
    struct Awaiter
    {
        bool ready = false;
        bool await_ready() const noexcept { return ready; }
        void await_suspend(std::coroutine_handle<>) const noexcept {}
        void await_resume() const noexcept {}
    };

    struct promise_type
    {
        detail::RoutineState* state = nullptr;

        Routine get_return_object() { return Routine(std::coroutine_handle<promise_type>::from_promise(*this)); }
        std::suspend_always initial_suspend() noexcept { return {}; }
        std::suspend_always final_suspend() noexcept { return {}; }
        void return_void() {}
        /// Ends the routine with a log line that names its host.
        void unhandled_exception();

        Awaiter await_transform(NextFrame);
        Awaiter await_transform(Seconds wait);
        Awaiter await_transform(EndOfFrame);
        Awaiter await_transform(Until wait);
        Awaiter await_transform(WaitForRoutine wait);
    };

    explicit Routine(std::coroutine_handle<promise_type> handle) : m_handle(handle) {}
    Routine(Routine&& other) noexcept : m_handle(std::exchange(other.m_handle, nullptr)) {}
    Routine& operator=(Routine&&) = delete;
    ~Routine()
    {
        if (m_handle)
        {
            m_handle.destroy();
        }
    }

    /// The caller destroys it from now on.
    std::coroutine_handle<promise_type> Release() { return std::exchange(m_handle, nullptr); }

private:
    std::coroutine_handle<promise_type> m_handle;
};

} // namespace engine
