#pragma once

#include "core/HandlerList.h"
#include "core/RemovalAction.h"

#include <functional>
#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <type_traits>
#include <typeinfo>
#include <utility>

/// Named events whose handlers have typed parameters, the same for all handlers of one name. Const and references don't
/// count in the comparison.
class TypedEvents
{
public:
    using Handlers = HandlerList<const void* const*>;
    struct Event
    {
        const std::type_info* signature = nullptr;
        Handlers handlers;
    };
    using Events = std::map<std::string, Event, std::less<>>;

    template <class... Args>
    static const std::type_info& Signature()
    {
        return typeid(void(std::decay_t<Args>...));
    }
    static std::string TextOf(const std::type_info& signature);

    /// Events that have handlers.
    const Events& All() const { return *m_events; }
    const Event* Find(std::string_view name) const;

    /// The signature must fit. The result removes the handler, and the event with its last one.
    template <class... Args>
    RemovalAction Add(std::string_view name, std::function<void(Args...)> handler)
    {
        return Add(name, Signature<Args...>(), Erased(std::move(handler), std::index_sequence_for<Args...>()));
    }
    template <class Condition>
    void RemoveIf(Condition condition)
    {
        std::erase_if(*m_events, [&](const auto& event) { return condition(event.first); });
    }

private:
    RemovalAction Add(std::string_view name, const std::type_info& signature, Handlers::Handler handler);

    template <class... Args, size_t... I>
    static Handlers::Handler Erased(std::function<void(Args...)> handler, std::index_sequence<I...>)
    {
        return [handler = std::move(handler)]([[maybe_unused]] const void* const* arguments)
        { handler(*static_cast<const std::decay_t<Args>*>(arguments[I])...); };
    }

    std::shared_ptr<Events> m_events = std::make_shared<Events>();
};
