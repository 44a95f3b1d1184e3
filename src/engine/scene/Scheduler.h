#pragma once

#include "engine/scene/Component.h"

#include <cstdint>
#include <functional>
#include <memory>
#include <string>
#include <vector>

namespace engine
{

namespace detail
{

/// A started routine and what it waits for.
struct RoutineState
{
    enum class Wait
    {
        Frame,
        Seconds,
        Condition,
        EndOfFrame,
        Routine,
    };

    explicit RoutineState(Component& host) : host(host) {}
    ~RoutineState();
    void BeginWait(Wait kind);
    bool IsDue();

    Component& host;                           // its end ends the routine
    std::function<engine::Routine()> function; // holds the captures
    std::coroutine_handle<engine::Routine::promise_type> coroutine;

    Wait wait = Wait::Frame;
    int64_t since = 0; // the frame up to which time has been counted
    float seconds = 0;
    double passed = 0;
    std::function<bool()> condition;
    std::shared_ptr<RoutineState> other;

    bool isAwaited = false;
    bool ended = false;
};

/// Whether frame times add up to a span. They are 32-bit numbers, whose sums miss their mark by a hair: three frames of
/// 0.4 make 1.2.
inline bool IsReached(double passed, float span)
{
    return passed >= span * 0.999999;
}

} // namespace detail

/// Resumes the routines and makes the timed calls of all components.
class Scheduler
{
public:
    static Scheduler& The();

    RoutineHandle Start(Component& host, std::function<Routine()> function);
    /// Ended at once, but for those that are running: they end at their next wait.
    void StopRoutines(const Component& host);
    static void Stop(detail::RoutineState& routine);

    void CallLater(Component& host, std::string name, float delay, std::function<void()> call);
    void CallRepeatedly(Component& host, std::string name, float delay, float interval, std::function<void()> call);
    void CancelCalls(const Component& host, std::string_view name);
    void CancelAllCalls(const Component& host);

    // --- frame steps
    void RunDue();
    void RunEndOfFrame();
    /// Frees what has ended, before its hosts are freed.
    void DropEnded();
    /// After every step: resumes those whose awaited routine has ended in it.
    void RunWaitersOfEnded();

private:
    using State = detail::RoutineState;
    struct TimedCall
    {
        Component& host;
        std::string name;
        std::function<void()> call;
        float delay = 0; // until the next call
        float interval = 0;
        bool repeats = false;
        bool started = false; // has been called
        bool ended = false;
        double passed = 0;
        int64_t since = 0;
        int64_t firstRound = 0;

        bool IsDue() const;
    };

    void Add(TimedCall call);
    void RunTimedCalls();
    static void Run(TimedCall& call);
    template <class IsDue>
    void RunRoutines(IsDue isDue);
    void ResumeWaiters(size_t end);
    void Resume(std::shared_ptr<State> routine);

    std::vector<std::shared_ptr<State>> m_waiting; // in the order in which their waits began
    std::vector<State*> m_running;                 // one inside the other
    bool m_awaitedHasEnded = false;

    std::vector<std::shared_ptr<TimedCall>> m_calls;
    int64_t m_round = 0;
};

} // namespace engine
