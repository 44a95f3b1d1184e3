/*
 * Passes the requests of scripts to NetworkTaskMgr and their message functions to MessageMonitor.
 * The bytes of a body are taken out before it is closed, so a ByteBuffer serves for one request,
 * while the object itself is left to the caller.
 */
#include "script/LuaSender.h"

#include "net/ByteBuffer.h"
#include "net/MessageMonitor.h"
#include "net/NetworkTaskMgr.h"

std::shared_ptr<BaseTask> LuaSender::SendMessage(int32_t command, ByteBuffer* body, ScriptValue::Function success,
                                                 ScriptValue::Function failure)
{
    if (!body)
    {
        return nullptr;
    }
    NetworkTaskMgr& tasks = NetworkTaskMgr::Instance();
    const int32_t seqId = tasks.GenerateSequenceId();
    std::shared_ptr<BaseTask> task =
        tasks.SendLuaMessage(command, seqId, body->ToBytes(), std::move(success), std::move(failure));
    // Runs whether or not a task came back, so a request that couldn't be packed uses up its body
    // as well.
    body->Close();
    return task;
}

void LuaSender::SendEmptyMessage(int32_t command)
{
    NetworkTaskMgr::Instance().SendEmptyMessage(command);
}

void LuaSender::SendSingleMessage(int32_t command, ByteBuffer* body)
{
    if (body)
    {
        NetworkTaskMgr::Instance().SendLuaSingleMessage(command, body->ToBytes());
        body->Close();
    }
}

void LuaMessageMonitor::AddLuaMessageEvent(int32_t command, ScriptValue::Function function)
{
    MessageMonitor::AddLuaMessageEvent(command, std::move(function));
}

void LuaMessageMonitor::RemoveLuaMessageEvent(int32_t command)
{
    MessageMonitor::RemoveLuaMessageEvent(command);
}

void LuaMessageMonitor::CleanAllMessageEvent()
{
    MessageMonitor::CleanAllMessageEvent();
}
