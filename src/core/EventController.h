#pragma once

#include "core/TypedEvents.h"

namespace GameFramework
{

/// Typed events of one owner. A handler that fails is logged and the next one still runs.
class EventController
{
public:
    /// Throws when the name already has handlers with other parameters.
    template <class F>
    RemovalAction AddEventListener(std::string_view name, F handler)
    {
        return Add(name, std::function(std::move(handler)));
    }

    /// Throws when the arguments are not of the handlers' types; then no handler runs.
    template <class... Args>
    void TriggerEvent(std::string_view name, const Args&... arguments)
    {
        const void* const pointers[] = {&arguments..., nullptr};
        Trigger(name, TypedEvents::Signature<Args...>(), pointers);
    }

    bool ContainsEvent(std::string_view name) const { return m_events.Find(name); }
    void Cleanup();

private:
    template <class... Args>
    RemovalAction Add(std::string_view name, std::function<void(Args...)> handler)
    {
        CheckAdding(name, TypedEvents::Signature<Args...>());
        return m_events.Add(name, std::move(handler));
    }
    void CheckAdding(std::string_view name, const std::type_info& signature) const;
    void Trigger(std::string_view name, const std::type_info& signature, const void* const* arguments) const;

    TypedEvents m_events;
};

} // namespace GameFramework
