/*
 * Keeps one parameter signature per event name and checks it both on adding and on triggering.
 * Arguments travel as untyped pointers, so this check is what keeps a handler from reading them as
 * the wrong type.
 */
#include "core/EventController.h"

#include "engine/base/Log.h"

#include <fmt/format.h>
#include <stdexcept>

namespace GameFramework
{

void EventController::Cleanup()
{
    m_events.RemoveIf([](const std::string&) { return true; });
}

void EventController::CheckAdding(std::string_view name, const std::type_info& signature) const
{
    // A name without handlers takes any signature; the first handler settles it for those that
    // follow.
    const TypedEvents::Event* event = m_events.Find(name);
    if (event && *event->signature != signature)
    {
        throw std::invalid_argument(
            fmt::format("Try to add not correct event {}. Current type is {}, adding type is {}.", name,
                        TypedEvents::TextOf(*event->signature), TypedEvents::TextOf(signature)));
    }
}

void EventController::Trigger(std::string_view name, const std::type_info& signature,
                              const void* const* arguments) const
{
    const TypedEvents::Event* event = m_events.Find(name);
    // An event that nobody listens to is no error, whatever its arguments.
    if (!event)
    {
        return;
    }
    if (*event->signature != signature)
    {
        throw std::invalid_argument(fmt::format("TriggerEvent {} error: types of parameters are not match.", name));
    }
    // The loop walks a snapshot, so handlers may add or remove listeners meanwhile.
    const auto handlers = event->handlers.Snapshot();
    for (const auto& entry : *handlers)
    {
        // The try stands inside the loop, so one failure ends only that handler's call.
        try
        {
            entry.handler(arguments);
        }
        catch (...)
        {
            engine::Log::CurrentException(fmt::format("handling the event {}", name));
        }
    }
}

} // namespace GameFramework
