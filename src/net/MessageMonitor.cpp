/*
 * Keeps two process-wide tables from command to handler, one native and one for scripts, and
 * passes a server message to both. Handlers are free to change the tables while they run.
 */
#include "net/MessageMonitor.h"

#include "net/ByteBuffer.h"

#include <unordered_map>

namespace
{
struct Handlers
{
    std::unordered_map<int32_t, MessageMonitor::Handler> native;
    std::unordered_map<int32_t, ScriptValue::Function> script;
};

Handlers& AllHandlers()
{
    static Handlers handlers;
    return handlers;
}

/// A copy, since a handler may take itself away.
template <class Function>
Function Find(const std::unordered_map<int32_t, Function>& handlers, int32_t command)
{
    const auto found = handlers.find(command);
    return found != handlers.end() ? found->second : Function();
}
} // namespace

void MessageMonitor::AddMessageEvent(int32_t command, Handler handler)
{
    AllHandlers().native.try_emplace(command, std::move(handler));
}

void MessageMonitor::RemoveMessageEvent(int32_t command)
{
    AllHandlers().native.erase(command);
}

void MessageMonitor::AddLuaMessageEvent(int32_t command, ScriptValue::Function function)
{
    // Stored, an empty function would occupy the command, and try_emplace would pass over a real
    // one that comes later.
    if (function)
    {
        AllHandlers().script.try_emplace(command, std::move(function));
    }
}

void MessageMonitor::RemoveLuaMessageEvent(int32_t command)
{
    AllHandlers().script.erase(command);
}

void MessageMonitor::CleanAllMessageEvent()
{
    AllHandlers() = {};
}

void MessageMonitor::ExecuteMessageEvent(int32_t command, std::string_view message)
{
    if (const auto function = Find(AllHandlers().script, command))
    {
        // The script gets its own copy of the bytes, closed once the function returns, even if it
        // still holds the buffer.
        const auto buffer = std::make_shared<ByteBuffer>(std::string(message));
        function({command, buffer});
        buffer->Close();
    }
    // Looked up only now, so a change that the script has just made counts.
    if (const auto handler = Find(AllHandlers().native, command))
    {
        handler(command, message);
    }
}
