/*
 * Serves the whole process with one table of typed events and one queue of tasks. Events are
 * delivered at once, within the caller's call, while tasks are run later through
 * engine::App::Post, one per posted call. Nothing here locks, so the callers have to keep to one
 * thread.
 */
#include "core/EventDispatcher.h"

#include "engine/App.h"
#include "engine/base/Log.h"

#include <deque>
#include <fmt/format.h>
#include <set>

namespace
{

struct State
{
    TypedEvents events;
    // Names only, so an event can be marked before it has a listener, and marking it twice changes
    // nothing.
    std::set<std::string, std::less<>> permanent;
    std::deque<std::function<void()>> tasks;
};

State& TheState()
{
    // Allocated once and never deleted, so destructors that run at the process's end can still
    // reach it.
    static State* state = new State;
    return *state;
}

void RunNextTask()
{
    std::deque<std::function<void()>>& tasks = TheState().tasks;
    // The task is taken out of the queue before it runs, so it may add further tasks itself.
    const std::function<void()> task = std::move(tasks.front());
    tasks.pop_front();
    // The next call is posted before the task runs, so a task that throws doesn't hold up the
    // rest. With A, B and C queued, A and B each post the next call, and C leaves the queue empty
    // and posts none.
    if (!tasks.empty())
    {
        engine::App::Post(&RunNextTask);
    }
    task();
}

} // namespace

TypedEvents& EventDispatcher::Events()
{
    return TheState().events;
}

void EventDispatcher::AddTask(std::function<void()> task)
{
    TheState().tasks.push_back(std::move(task));
    // Only the step from empty to one posts a call; with more in the queue one is already on its
    // way. A task added by the last running one finds the queue empty and so posts again.
    if (TheState().tasks.size() == 1)
    {
        engine::App::Post(&RunNextTask);
    }
}

void EventDispatcher::MarkAsPermanent(std::string_view name)
{
    TheState().permanent.emplace(name);
}

void EventDispatcher::Cleanup()
{
    // Drops the listeners of all events not marked. The marks themselves stay for the next
    // cleanup.
    Events().RemoveIf([](const std::string& name) { return !TheState().permanent.contains(name); });
}

void EventDispatcher::PrintEventTable()
{
    std::string table = "\t\t\t=== MESSENGER PrintEventTable ===\n";
    for (const auto& [name, event] : Events().All())
    {
        table += fmt::format("\t\t\t{}\t\t{}\n", name, TypedEvents::TextOf(*event.signature));
    }
    engine::Log::Write(engine::LogKind::Information, table);
}

void EventDispatcher::CheckAdding(std::string_view name, const std::type_info& signature)
{
    const TypedEvents::Event* event = Events().Find(name);
    if (event && *event->signature != signature)
    {
        throw ListenerException(
            fmt::format("Attempting to add listener with inconsistent signature for event type {}. Current listeners "
                        "have type {} and listener being added has type {}",
                        name, TypedEvents::TextOf(*event->signature), TypedEvents::TextOf(signature)));
    }
}

void EventDispatcher::Deliver(std::string_view name, const std::type_info& signature, const void* const* arguments)
{
    const TypedEvents::Event* event = Events().Find(name);
    if (!event)
    {
        return;
    }
    // Tested before the first handler runs, so a mismatch reaches none of them.
    if (*event->signature != signature)
    {
        throw BroadcastException(fmt::format(
            "Broadcasting message \"{}\" but listeners have a different signature than the broadcaster.", name));
    }
    const auto handlers = event->handlers.Snapshot();
    for (const auto& entry : *handlers)
    {
        // Nothing is caught here: an exception goes to the broadcaster, and the handlers after it
        // are not called.
        entry.handler(arguments);
    }
}
