#pragma once

#include "core/TypedEvents.h"

#include <stdexcept>
#include <tuple>

/// Typed events of the whole process, delivered at once or one a frame. For the main thread alone.
class EventDispatcher
{
public:
    struct ListenerException : std::invalid_argument
    {
        using std::invalid_argument::invalid_argument;
    };
    struct BroadcastException : std::invalid_argument
    {
        using std::invalid_argument::invalid_argument;
    };

    /// Throws a ListenerException when the name already has handlers with other parameters.
    template <class F>
    static RemovalAction AddListener(std::string_view name, F handler)
    {
        return Add(name, std::function(std::move(handler)));
    }

    /// Throws a BroadcastException when the arguments are not of the handlers' types. What a handler throws ends the
    /// delivery and comes out here.
    template <class... Args>
    static void Broadcast(std::string_view name, const Args&... arguments)
    {
        const void* const pointers[] = {&arguments..., nullptr};
        Deliver(name, TypedEvents::Signature<Args...>(), pointers);
    }

    /// Delivers in a later frame, one event a frame, to those who listen then.
    template <class... Args>
    static void BroadcastAsync(std::string_view name, Args... arguments)
    {
        AddTask([name = std::string(name), arguments = std::make_tuple(std::move(arguments)...)]
                { std::apply([&](const auto&... values) { Broadcast(name, values...); }, arguments); });
    }

    /// Keeps the event's handlers through every Cleanup.
    static void MarkAsPermanent(std::string_view name);
    static void Cleanup();
    static void PrintEventTable();

private:
    template <class... Args>
    static RemovalAction Add(std::string_view name, std::function<void(Args...)> handler)
    {
        CheckAdding(name, TypedEvents::Signature<Args...>());
        return Events().Add(name, std::move(handler));
    }
    static TypedEvents& Events();
    static void CheckAdding(std::string_view name, const std::type_info& signature);
    static void Deliver(std::string_view name, const std::type_info& signature, const void* const* arguments);
    static void AddTask(std::function<void()> task);
};
