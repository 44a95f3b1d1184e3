#pragma once

#include "core/ScriptValue.h"

#include <cstdint>
#include <functional>
#include <string_view>

/// Who takes what the server sends unasked: one handler of the client and one of the scripts for each command. They
/// register anew after each login.
class MessageMonitor
{
public:
    using Handler = std::function<void(int32_t command, std::string_view message)>;

    /// The first handler of a command stays; later ones are passed over.
    static void AddMessageEvent(int32_t command, Handler handler);
    static void RemoveMessageEvent(int32_t command);

    /// The script's function gets the command and a ByteBuffer with the message.
    static void AddLuaMessageEvent(int32_t command, ScriptValue::Function function);
    static void RemoveLuaMessageEvent(int32_t command);

    static void CleanAllMessageEvent();

    /// Runs the handlers of the command, the script's first.
    static void ExecuteMessageEvent(int32_t command, std::string_view message);
};
