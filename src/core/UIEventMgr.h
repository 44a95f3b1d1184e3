#pragma once

#include "core/RemovalAction.h"
#include "core/ScriptValue.h"
#include "util/EnumNames.h"

#include <functional>
#include <string>
#include <string_view>
#include <type_traits>
#include <vector>

/// The name of an event: a text, or the value of an event enumeration, which stands for its name alone. Two
/// enumerations with a value of the same name mean the same event.
class EventName
{
public:
    EventName(const char* text) : m_text(text) {}
    EventName(const std::string& text) : m_text(text) {}
    EventName(std::string_view text) : m_text(text) {}
    template <NamedEnum E>
    EventName(E value) : EventName(EnumNamesOf<E>(), static_cast<int32_t>(value))
    {
    }

    std::string_view Text() const { return m_text; }

private:
    EventName(const EnumNames& names, int32_t value);

    std::string_view m_text;
};

/// The bus through which features, views, data holders and scripts tell each other that something happened. For the
/// main thread alone.
class UIEventMgr
{
public:
    using Handler = std::function<void(const std::string& event, const ScriptValue& argument)>;

    /// Gives the event to the scripts, then to every handler that is registered now, in order of registration. A
    /// handler that fails is logged and the others still run.
    static void Raise(EventName event, const ScriptValue& argument = {});

    /// Calls the handler at each such event until the result is called. It takes (name, argument), the argument alone
    /// or nothing.
    template <class F>
    static RemovalAction Register(EventName event, F handler);

    /// Runs the function and returns the removal action of each registration that is made meanwhile.
    static std::vector<RemovalAction> Record(const std::function<void()>& registering);

    /// The scripts see every event first, also one that nobody else hears.
    static void SetScriptHook(Handler hook);

private:
    static RemovalAction Add(std::string_view event, Handler handler);
};

template <class F>
RemovalAction UIEventMgr::Register(EventName event, F handler)
{
    if constexpr (std::is_invocable_v<F&, const std::string&, const ScriptValue&>)
    {
        return Add(event.Text(), std::move(handler));
    }
    else if constexpr (std::is_invocable_v<F&, const ScriptValue&>)
    {
        return Add(event.Text(), [handler = std::move(handler)](const std::string&, const ScriptValue& argument) mutable
                   { handler(argument); });
    }
    else
    {
        return Add(event.Text(),
                   [handler = std::move(handler)](const std::string&, const ScriptValue&) mutable { handler(); });
    }
}
