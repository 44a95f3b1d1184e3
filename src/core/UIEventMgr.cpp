/*
 * Maps event names to handler lists in one process-wide bus. Raise calls the script hook and then
 * the handlers found under the name, each guarded by itself. Add returns an action that takes the
 * handler out again and, while Record runs, also notes it in the current recording. The state has
 * no lock.
 */
#include "core/UIEventMgr.h"

#include "core/HandlerList.h"
#include "core/SafeRun.h"
#include "engine/base/Log.h"

#include <unordered_map>
#include <utility>

namespace
{

using Handlers = HandlerList<const std::string&, const ScriptValue&>;

// With is_transparent here and in equal_to<>, find accepts a string_view without building a
// string.
struct TextHash
{
    using is_transparent = void;
    size_t operator()(std::string_view text) const { return std::hash<std::string_view>()(text); }
};

struct Bus
{
    // References to the values survive a rehash and no entry is erased, which the removal actions
    // rely on.
    std::unordered_map<std::string, Handlers, TextHash, std::equal_to<>> handlers;
    std::shared_ptr<const UIEventMgr::Handler> scriptHook;
    // Set just while Record runs its function; points to a local variable there.
    std::vector<RemovalAction>* record = nullptr;
};

/// Never destroyed: owners undo their registrations up to the very end of the process.
Bus& TheBus()
{
    static Bus* bus = new Bus;
    return *bus;
}

void CallGuarded(const UIEventMgr::Handler& handler, const std::string& event, const ScriptValue& argument)
{
    try
    {
        handler(event, argument);
    }
    catch (...)
    {
        engine::Log::CurrentException("handling the event " + event);
    }
}

} // namespace

EventName::EventName(const EnumNames& names, int32_t value)
{
    // A value without a name gives an empty text. Otherwise the view points into the table of
    // names, which must outlive it.
    const std::string* name = names.Name(value);
    m_text = name ? std::string_view(*name) : std::string_view();
}

void UIEventMgr::Raise(EventName event, const ScriptValue& argument)
{
    // The copied pointer keeps the hook alive if it replaces itself during the call.
    if (const auto hook = TheBus().scriptHook)
    {
        CallGuarded(*hook, std::string(event.Text()), argument);
    }
    const auto found = TheBus().handlers.find(event.Text());
    if (found == TheBus().handlers.end() || found->second.IsEmpty())
    {
        return;
    }
    // Taken after the hook has run, so handlers that the scripts register there hear this very
    // event.
    const auto handlers = found->second.Snapshot();
    const std::string& name = found->first; // entries stay for good
    for (const Handlers::Entry& entry : *handlers)
    {
        CallGuarded(entry.handler, name, argument);
    }
}

RemovalAction UIEventMgr::Add(std::string_view event, Handler handler)
{
    if (!handler)
    {
        // An empty handler is neither listed nor recorded.
        return {};
    }
    auto& handlers = TheBus().handlers;
    const auto found = handlers.find(event);
    Handlers& list = found != handlers.end() ? found->second : handlers[std::string(event)];
    const RemovalAction removal([&list, id = list.Add(std::move(handler))] { list.Remove(id); });
    if (TheBus().record)
    {
        TheBus().record->push_back(removal);
    }
    return removal;
}

std::vector<RemovalAction> UIEventMgr::Record(const std::function<void()>& registering)
{
    std::vector<RemovalAction> registrations;
    // A nested Record keeps its registrations to itself; the outer one goes on collecting
    // afterwards.
    std::vector<RemovalAction>* const outer = std::exchange(TheBus().record, &registrations);
    SafeRun("registering for events", registering);
    TheBus().record = outer;
    return registrations;
}

void UIEventMgr::SetScriptHook(Handler hook)
{
    // An empty function is stored as null, so Raise needs to test just the pointer.
    TheBus().scriptHook = hook ? std::make_shared<const Handler>(std::move(hook)) : nullptr;
}
