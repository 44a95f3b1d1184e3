/*
 * Keeps suspended routines and timed calls in two lists and works them off in frame steps: RunDue
 * takes the routines first and then the calls, RunEndOfFrame those routines that wait for it. A
 * routine is out of m_waiting while it runs and is appended again when it waits anew. Stopping and
 * cancelling only set a flag; ended entries still in a list are freed when Drop sweeps it.
 * Whatever is resumed or called may start more, so those loops go by index up to a fixed count.
 */
#include "engine/scene/Scheduler.h"

#include "engine/base/Log.h"
#include "engine/scene/World.h"
#include "engine/time/Clock.h"

#include <algorithm>

namespace engine
{

namespace
{

template <class T>
void Drop(std::vector<std::shared_ptr<T>>& list)
{
    const auto ended = [](const std::shared_ptr<T>& entry) { return !entry || entry->ended; };
    if (std::none_of(list.begin(), list.end(), ended))
    {
        return;
    }
    // What ends may start something new from its destructor, so the list is whole again before that.
    std::vector<std::shared_ptr<T>> kept;
    kept.reserve(list.size());
    std::copy_if(list.begin(), list.end(), std::back_inserter(kept), std::not_fn(ended));
    // After the swap the ended entries hang on kept alone and are released when it leaves scope.
    list.swap(kept);
}

} // namespace

namespace detail
{

RoutineState::~RoutineState()
{
    if (coroutine)
    {
        // This runs before the members are destroyed, so the coroutine's locals can still use the
        // captures in function as they end.
        coroutine.destroy();
    }
}

void RoutineState::BeginWait(Wait kind)
{
    wait = kind;
    since = Clock::FrameCount();
    passed = 0;
}

// A wait for another routine is over as soon as that one has ended; the others need a later frame.
// With frames of 0.02, a wait of 0.05 seconds adds up 0.02, 0.04, 0.06 and is due in the third.
bool RoutineState::IsDue()
{
    const int64_t frame = Clock::FrameCount();
    if (wait == Wait::Routine)
    {
        return other->ended;
    }
    if (wait == Wait::EndOfFrame || frame <= since)
    {
        return false;
    }
    if (wait == Wait::Seconds)
    {
        since = frame;
        passed += Clock::FrameTime();
        return IsReached(passed, seconds);
    }
    return wait == Wait::Frame || condition();
}

} // namespace detail

Scheduler& Scheduler::The()
{
    static Scheduler* scheduler = new Scheduler;
    return *scheduler;
}

void Scheduler::DropEnded()
{
    Drop(m_waiting);
    Drop(m_calls);
}

// --- routines

RoutineHandle Scheduler::Start(Component& host, std::function<Routine()> function)
{
    const auto routine = std::make_shared<State>(host);
    routine->function = std::move(function);
    World::Guard(host, "StartRoutine",
                 [&]
                 {
                     // The stored function is called, not the parameter, because a coroutine made
                     // from a lambda refers to its captures there for as long as it lives.
                     Routine started = routine->function();
                     routine->coroutine = started.Release();
                     routine->coroutine.promise().state = routine.get();
                 });
    RoutineHandle handle;
    if (routine->coroutine)
    {
        handle.m_state = routine;
        Resume(routine);
    }
    return handle;
}

// Takes the pointer by value so that the state outlives its emptied place in m_waiting. A routine
// stopped during its own run is only marked, and then not put back here.
void Scheduler::Resume(std::shared_ptr<State> routine)
{
    m_running.push_back(routine.get());
    routine->coroutine.resume();
    m_running.pop_back();
    if (routine->coroutine.done())
    {
        Stop(*routine);
    }
    if (!routine->ended)
    {
        m_waiting.push_back(std::move(routine));
    }
}

void Scheduler::Stop(State& routine)
{
    routine.ended = true;
    The().m_awaitedHasEnded |= routine.isAwaited;
}

void Scheduler::StopRoutines(const Component& host)
{
    for (State* routine : m_running)
    {
        if (&routine->host == &host)
        {
            Stop(*routine);
        }
    }
    for (const std::shared_ptr<State>& routine : m_waiting)
    {
        if (routine && &routine->host == &host)
        {
            Stop(*routine);
        }
    }
}

template <class IsDue>
void Scheduler::RunRoutines(IsDue isDue)
{
    // Those that begin to wait meanwhile come after the present ones and have their turn in a later frame.
    const size_t count = m_waiting.size();
    bool awaitedHasEnded = false;
    for (size_t i = 0; i < count; ++i)
    {
        if (m_waiting[i] && !m_waiting[i]->ended && isDue(*m_waiting[i]))
        {
            Resume(std::move(m_waiting[i]));
            awaitedHasEnded |= m_awaitedHasEnded;
            ResumeWaiters(i); // later ones wait for their turn
        }
    }
    // ResumeWaiters has cleared the flag, but waiters behind the ended routine may be left, as in
    // the end-of-frame step, whose test passes over them. Raising it again makes the full pass
    // look for them.
    m_awaitedHasEnded |= awaitedHasEnded;
    RunWaitersOfEnded();
    Drop(m_waiting);
}

void Scheduler::ResumeWaiters(size_t end)
{
    // A resumed waiter may end and be awaited itself, so the passes go on until nothing awaited
    // has ended in one.
    while (std::exchange(m_awaitedHasEnded, false))
    {
        for (size_t i = 0; i < end; ++i)
        {
            if (m_waiting[i] && !m_waiting[i]->ended && m_waiting[i]->wait == State::Wait::Routine &&
                m_waiting[i]->other->ended)
            {
                Resume(std::move(m_waiting[i]));
            }
        }
    }
}

void Scheduler::RunWaitersOfEnded()
{
    ResumeWaiters(m_waiting.size());
}

void Scheduler::RunDue()
{
    // Raised before the routines run, so a call they add gets a firstRound one higher and waits
    // for the next RunDue.
    ++m_round;
    RunRoutines(
        [](State& routine)
        {
            bool due = false;
            try
            {
                due = routine.IsDue();
            }
            catch (...)
            {
                World::LogException(routine.host, "condition of a routine");
                Stop(routine);
            }
            return due;
        });
    RunTimedCalls();
}

void Scheduler::RunEndOfFrame()
{
    RunRoutines([](const State& routine) { return routine.wait == State::Wait::EndOfFrame; });
}

// --- timed calls

void Scheduler::CallLater(Component& host, std::string name, float delay, std::function<void()> call)
{
    Add({host, std::move(name), std::move(call), delay});
}

void Scheduler::CallRepeatedly(Component& host, std::string name, float delay, float interval,
                               std::function<void()> call)
{
    for (const std::shared_ptr<TimedCall>& earlier : m_calls)
    {
        // Only a repeating call is replaced; single calls of the same name stay.
        if (&earlier->host == &host && earlier->repeats && earlier->name == name)
        {
            earlier->ended = true;
        }
    }
    Add({host, std::move(name), std::move(call), delay, interval, true});
}

void Scheduler::Add(TimedCall call)
{
    call.since = Clock::FrameCount();
    call.firstRound = m_round + 1;
    m_calls.push_back(std::make_shared<TimedCall>(std::move(call)));
}

void Scheduler::CancelCalls(const Component& host, std::string_view name)
{
    for (const std::shared_ptr<TimedCall>& call : m_calls)
    {
        call->ended |= &call->host == &host && call->name == name;
    }
}

void Scheduler::CancelAllCalls(const Component& host)
{
    for (const std::shared_ptr<TimedCall>& call : m_calls)
    {
        call->ended |= &call->host == &host;
    }
}

void Scheduler::RunTimedCalls()
{
    const size_t count = m_calls.size();
    for (size_t i = 0; i < count; ++i)
    {
        // An own pointer, since the call may add others and make m_calls move its elements.
        const std::shared_ptr<TimedCall> call = m_calls[i];
        if (call->firstRound <= m_round)
        {
            Run(*call);
        }
    }
    Drop(m_calls);
}

bool Scheduler::TimedCall::IsDue() const
{
    // Without an interval it falls due whenever time has moved.
    return !ended && (started && delay <= 0 ? passed > 0 : detail::IsReached(passed, delay));
}

void Scheduler::Run(TimedCall& call)
{
    if (Clock::FrameCount() > std::exchange(call.since, Clock::FrameCount()))
    {
        call.passed += Clock::FrameTime();
    }
    // Catches up on a long frame: with delay and interval 0.1 and a frame of 0.25, passed drops to
    // 0.15 and then 0.05, which makes two calls and carries 0.05 over.
    while (call.IsDue())
    {
        // Below this an interval would hold up the frame, or never use up its time.
        constexpr float ShortestInterval = 1e-5f;
        call.passed = call.interval < ShortestInterval ? 0 : call.passed - call.delay;
        call.delay = call.interval < ShortestInterval ? 0 : call.interval;
        call.started = true;
        // Set before the call, so that a cancellation made inside it isn't overwritten.
        call.ended = !call.repeats;
        World::Guard(call.host, call.name.empty() ? "timed call" : call.name, call.call);
    }
}

} // namespace engine
