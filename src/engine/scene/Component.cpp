/*
 * Holds what all components share: their name, their enabled flag, their removal and their
 * routines and timed calls. Changes of state are handed to the World and tasks to the Scheduler,
 * with the component as host. Each start first passes CanHost, which also notes that there are
 * tasks to end later.
 */
#include "engine/scene/Component.h"

#include "engine/base/Log.h"
#include "engine/scene/Scheduler.h"
#include "engine/scene/World.h"

namespace engine
{

const ComponentType& Component::StaticType()
{
    static const ComponentType type = []
    {
        ComponentType plain;
        plain.name = "Component";
        return plain;
    }();
    return type;
}

const std::string& Component::Name() const
{
    // An attached component has no name of its own, so renaming it renames the object.
    return m_owner ? m_owner->Name() : Object::Name();
}

void Component::SetName(std::string name)
{
    m_owner ? m_owner->SetName(std::move(name)) : Object::SetName(std::move(name));
}

void Component::SetEnabled(bool enabled)
{
    if (enabled != m_enabled)
    {
        m_enabled = enabled;
        // Only a real change gets here; setting the same value again has no effect.
        World::The().RefreshRunning(*this);
    }
}

bool Component::IsRunning() const
{
    return m_running && !m_removed;
}

void Component::Remove()
{
    if (m_owner && !m_removed)
    {
        // Set before the tasks end, so that nothing can start on this component any more and a
        // second call does not queue it twice.
        m_removed = true;
        EndTasks();
        World::The().m_destroyQueue.push_back({{}, this});
    }
}

void Component::RemoveAtOnce()
{
    World::The().RemoveNow(*this);
}

// --- routines and timed calls

bool Component::CanHost(std::string_view what, bool whileInactive)
{
    // Routines ask with whileInactive false and need an active object; timed calls pass true and
    // may start on an inactive one.
    if (m_owner && !m_removed && (whileInactive || m_owner->IsActiveInHierarchy()))
    {
        m_hasTasks = true;
        return true;
    }
    Log::Warning("{} not started: {} {}", what, Type().name,
                 m_owner ? (m_removed ? "has ended" : "is inactive on " + m_owner->Path()) : "has no object");
    return false;
}

RoutineHandle Component::StartRoutine(Routine routine)
{
    // The scheduler calls the function once, right away, or never.
    return StartRoutine([&routine] { return std::move(routine); });
}

RoutineHandle Component::StartRoutine(std::function<Routine()> function)
{
    return CanHost("Routine", false) ? Scheduler::The().Start(*this, std::move(function)) : RoutineHandle();
}

void Component::StopAllRoutines()
{
    // A component that never started a task skips the scheduler.
    if (m_hasTasks)
    {
        Scheduler::The().StopRoutines(*this);
    }
}

void Component::CallLater(float delay, std::function<void()> call, std::string name)
{
    if (CanHost("Timed call", true))
    {
        Scheduler::The().CallLater(*this, std::move(name), delay, std::move(call));
    }
}

void Component::CallRepeatedly(std::string name, float delay, float interval, std::function<void()> call)
{
    if (CanHost("Timed call", true))
    {
        Scheduler::The().CallRepeatedly(*this, std::move(name), delay, interval, std::move(call));
    }
}

void Component::CancelCalls(std::string_view name)
{
    if (m_hasTasks)
    {
        Scheduler::The().CancelCalls(*this, name);
    }
}

void Component::CancelAllCalls()
{
    if (m_hasTasks)
    {
        Scheduler::The().CancelAllCalls(*this);
    }
}

void Component::EndTasks()
{
    StopAllRoutines();
    CancelAllCalls();
}

bool Component::Call(std::string_view method, const MethodArgument& argument)
{
    const ComponentMethod* found = Type().FindMethod(method);
    if (found)
    {
        // The method runs inside the World's guard, under its name.
        World::Guard(*this, method, [&] { (*found)(*this, argument); });
    }
    // Tells whether the method was found, not how its call went.
    return found;
}

} // namespace engine
