#pragma once

#include "core/ScriptValue.h"

#include <cstdint>
#include <memory>

class BaseTask;
class ByteBuffer;

/// Requests of the scripts. Their bodies are closed once they are sent; without one nothing is sent.
namespace LuaSender
{
/// On success the function gets (command, sequence number, buffer with the reply), else the other one (code, text).
/// None when the request can't be packed.
std::shared_ptr<BaseTask> SendMessage(int32_t command, ByteBuffer* body, ScriptValue::Function success,
                                      ScriptValue::Function failure);
// Nobody hears of a reply.
void SendEmptyMessage(int32_t command);
void SendSingleMessage(int32_t command, ByteBuffer* body);
} // namespace LuaSender

/// What the server sends unasked, for scripts: one function for each command, which gets the command and a buffer with
/// the message before the client's own handler. All end at logout.
namespace LuaMessageMonitor
{
/// The first function of a command stays.
void AddLuaMessageEvent(int32_t command, ScriptValue::Function function);
void RemoveLuaMessageEvent(int32_t command);
/// The client's own handlers too.
void CleanAllMessageEvent();
} // namespace LuaMessageMonitor
