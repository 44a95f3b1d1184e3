/*
 * Packs requests into envelopes, keeps a task for each one that expects a reply, and settles that
 * task by its reply, a time-out or a removal. Sending files the task in m_tasks and its number in
 * m_seqIds; a reply finds the task by number, runs its callback and ends it. The two containers
 * may differ: a time-out empties m_seqIds, while tasks can stay in m_tasks for a late reply or a
 * resend. The time-out is counted in OnUpdateTask, so it depends on that being called every frame.
 */
#include "net/NetworkTaskMgr.h"

#include "core/GameMainEvent.h"
#include "core/UIEventMgr.h"
#include "engine/base/Log.h"
#include "engine/time/Clock.h"
#include "engine/ui/UIEvents.h"
#include "net/EntranceRecordMgr.h"
#include "net/NetworkAgent.h"
#include "net/NetworkConnectorMgr.h"
#include "protocol/Commands.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/ProtobufHelper.h"
#include "protocol/request/request.pb.h"
#include "protocol/response/response.pb.h"
#include "tables/chineseString/ChineseString.h"

#include <algorithm>
#include <utility>

using engine::Log::Error;

namespace
{
constexpr float TimeOut = 10;
constexpr const char* TimeOutText = "请求超时.";

bool IsLogin(int32_t command)
{
    return command == MsgDef::MSG_LOGIN_PLATFORM || command == MsgDef::MSG_LOGIN_GAME;
}

/// Requests grow old in game time. In a paused fight it stands, but a player under the mask can't end the pause.
float WaitedThisFrame()
{
    using engine::Clock;
    // At a time scale of 0 the game time adds nothing, so the time-out would never come and the
    // mask would stay. The cap keeps one very long frame from counting in full.
    const bool isStuck = Clock::TimeScale() == 0 && NetworkHooks::Instance().isWaiting();
    return isStuck ? std::min(Clock::UnscaledFrameTime(), Clock::LargestFrameTime) : Clock::FrameTime();
}
} // namespace

std::optional<std::string> NetworkTaskMgr::PackageRequestData(int32_t command, int32_t seqId,
                                                              const std::optional<std::string>& body)
{
    // The limit is for the body alone, before the header is added: 10,240 bytes still pass, 10,241
    // don't. A refused message leaves before m_messageIndex moves, so it makes no gap in the
    // numbering.
    if (body && body->size() > LargestBody)
    {
        Error("[NetworkTaskMgr] SendMessage send data is too large, size : {}", body->size());
        return std::nullopt;
    }
    const NetworkHooks& hooks = NetworkHooks::Instance();
    request::Request envelope;
    request::RequestHeader& header = *envelope.mutable_header();
    header.set_command(command);
    header.set_seqid(seqId);
    header.set_redpointversion(hooks.redPointVersion());
    header.set_entranceid(EntranceRecordMgr::Instance().GetEntranceId());
    header.set_viewid(hooks.topViewId());
    request::RequestBody& content = *envelope.mutable_body();
    if (body)
    {
        content.set_serialized_content(*body);
    }
    // Logins go out as number 0 and don't move the count; other messages do, with or without a
    // task. A login, two requests and another login get 0, 1, 2 and 0, and the next request 3. The
    // hook receives a header that already has its command and sequence number.
    if (!IsLogin(command))
    {
        hooks.addClientProgress(header);
        ++m_messageIndex;
    }
    envelope.set_num(IsLogin(command) ? 0 : m_messageIndex);
    return ProtobufHelper::Serialize(envelope);
}

std::shared_ptr<BaseTask> NetworkTaskMgr::SendMessage(int32_t command, int32_t seqId,
                                                      const google::protobuf::Message& message,
                                                      NetworkTask::SuccessCallback success,
                                                      NetworkTask::FailCallback failure, bool timeOutAndRetry)
{
    auto envelope = PackageRequestData(command, seqId, ProtobufHelper::Serialize(message));
    if (!envelope)
    {
        Error("SendMessage error, can not package requst data, cmd : {}, seqId : {}", CommandName(command), seqId);
        // The caller may have put up the mask before this call, as RequestSender::Send does.
        // Without a task neither a reply nor a time-out would take it away.
        NetworkHooks::Instance().closeWaiting();
        return nullptr;
    }
    const auto task = std::make_shared<NetworkTask>(std::move(*envelope), std::move(success), std::move(failure));
    task->TimeOutAndRetry = timeOutAndRetry;
    return Start(task, command, seqId);
}

// Unlike SendMessage this leaves TimeOutAndRetry as BaseTask has it, and that value decides
// whether the task outlives a time-out.
std::shared_ptr<BaseTask> NetworkTaskMgr::SendLuaMessage(int32_t command, int32_t seqId, const std::string& body,
                                                         ScriptValue::Function success, ScriptValue::Function failure)
{
    auto envelope = PackageRequestData(command, seqId, body);
    if (!envelope)
    {
        Error("SendLuaMessage error, can not package requst data, cmd : {}, seqId : {}", CommandName(command), seqId);
        NetworkHooks::Instance().closeWaiting();
        return nullptr;
    }
    return Start(std::make_shared<BaseTask>(std::move(*envelope), std::move(success), std::move(failure)), command,
                 seqId);
}

std::shared_ptr<BaseTask> NetworkTaskMgr::Start(const std::shared_ptr<BaseTask>& task, int32_t command, int32_t seqId)
{
    // Has to come before SendNetworkTask, which files the task under its SenderSeqId.
    task->SetSenderId(command, seqId);
    SendNetworkTask(task);
    engine::UIEvents::OneTapIsEnough(); // an impatient player doesn't ask, or pay, twice
    return task;
}

void NetworkTaskMgr::SendNetworkTask(const std::shared_ptr<BaseTask>& task)
{
    // A number that is already filed keeps its first task and its single place in the queue; the
    // data is sent all the same.
    if (m_tasks.try_emplace(task->SenderSeqId, task).second)
    {
        m_seqIds.push_back(task->SenderSeqId);
    }
    NetworkAgent::Send(task->SendingData);
}

void NetworkTaskMgr::SendSingleMessage(int32_t command, const google::protobuf::Message& message)
{
    SendWithoutTask(command, ProtobufHelper::Serialize(message));
}

void NetworkTaskMgr::SendLuaSingleMessage(int32_t command, const std::string& body)
{
    SendWithoutTask(command, body);
}

void NetworkTaskMgr::SendEmptyMessage(int32_t command)
{
    SendWithoutTask(command, std::nullopt);
}

void NetworkTaskMgr::SendWithoutTask(int32_t command, const std::optional<std::string>& body)
{
    // Number 0 stands for "no task": GenerateSequenceId starts at 1, so it doesn't hand out 0. A
    // message that is too large is dropped here with no more than the log line.
    if (const auto envelope = PackageRequestData(command, 0, body))
    {
        NetworkAgent::Send(*envelope);
    }
}

std::shared_ptr<BaseTask> NetworkTaskMgr::FindTask(int32_t seqId) const
{
    const auto found = m_tasks.find(seqId);
    return found != m_tasks.end() ? found->second : nullptr;
}

bool NetworkTaskMgr::IsAnotherInForeground(int32_t seqId) const
{
    // Only while it is timed: nobody may wait for ever.
    return std::ranges::any_of(m_seqIds,
                               [&](int32_t other)
                               {
                                   const std::shared_ptr<BaseTask> task = FindTask(other);
                                   return other != seqId && task && task->IsForeground;
                               });
}

void NetworkTaskMgr::OnReceiveMessageSuccess(int32_t seqId, const response::Response& reply)
{
    // The pointer held here keeps the task alive even if its callback removes it or empties the
    // whole list; SenderSeqPopupEvent is still read afterwards.
    if (const std::shared_ptr<BaseTask> task = FindTask(seqId))
    {
        // An exception from the callback ends here, so that the popup event, EndTask and Msg_Rec
        // still follow.
        try
        {
            // A null pointer tells the task that the reply had no content, as opposed to an empty
            // one.
            task->OnResponseSuccessed(reply.header().command(), seqId,
                                      reply.has_serialized_content() ? &reply.serialized_content() : nullptr);
        }
        catch (...)
        {
            engine::Log::CurrentException("[NetworkTaskMgr] OnReceiveMessageSuccess Exception!");
        }
        NetworkHooks::Instance().executePopupEvent(task->SenderSeqPopupEvent);
    }
    else
    {
        // The sync records that came with the reply may have ended the session.
        Error("[NetworkTaskMgr] OnReceiveMessageSuccess, can not find the task to parser response, cmdId:{}, seqId:{}",
              CommandName(reply.header().command()), seqId);
    }
    // Comes after the callback, so ContainsTask is still true while that runs. If the task has
    // gone in the meantime, its end isn't reported again.
    EndTask(seqId, true);
    UIEventMgr::Raise(GameMainEvent::Msg_Rec);
}

void NetworkTaskMgr::OnReceiveMessageFail(int32_t seqId, const response::Response& reply)
{
    if (const std::shared_ptr<BaseTask> task = FindTask(seqId))
    {
        try
        {
            task->OnResponseFailed(reply.header().statuscode(), reply.header().errormsg());
        }
        catch (...)
        {
            engine::Log::CurrentException("[NetworkTaskMgr] OnReceiveMessageFail Exception!");
        }
    }
    // To whenRequestEnded a refusal by the server counts as not answered, just like a time-out.
    RemoveTask(seqId);
}

void NetworkTaskMgr::OnUpdateTask()
{
    if (m_seqIds.empty())
    {
        return;
    }
    // A request's time starts when it reaches the front, not when it is sent. If A and B go out
    // together and A is answered after 6 seconds, B still has its full 10 from then on. The frame
    // that notices the change adds nothing.
    if (m_seqIds.front() != m_countSeqId)
    {
        m_countSeqId = m_seqIds.front();
        m_timeCount = 0;
        return;
    }
    m_timeCount += WaitedThisFrame();
    if (m_timeCount > TimeOut)
    {
        TimeOutOldest();
    }
}

/// The others are no longer timed either: they wait for their replies, or for the connection to come back.
void NetworkTaskMgr::TimeOutOldest()
{
    // The order matters: the number is read before the queue is emptied, and the queue is emptied
    // before the callback runs, so a request sent from the callback is queued and timed like any
    // other.
    const int32_t seqId = m_seqIds.front();
    const std::shared_ptr<BaseTask> task = FindTask(seqId);
    m_seqIds.clear();
    m_timeCount = 0;
    if (task)
    {
        try
        {
            task->OnResponseFailed(NetworkTask::TimeOutCode, TimeOutText);
        }
        catch (...)
        {
            engine::Log::CurrentException("telling a request of its time-out");
        }
    }
    // A task that may be retried stays in m_tasks although its failure callback has run, so a late
    // reply or ReSendAvailNetworkTask still finds it. Others are dropped, and a late reply to them
    // finds nothing.
    if (task && task->TimeOutAndRetry)
    {
        NetworkConnectorMgr::Instance().showConnectErrorTips();
        return;
    }
    RemoveTask(seqId);
    NetworkHooks::Instance().closeWaiting();
}

void NetworkTaskMgr::RemoveTask(int32_t seqId)
{
    EndTask(seqId, false);
}

void NetworkTaskMgr::EndTask(int32_t seqId, bool isAnswered)
{
    std::erase(m_seqIds, seqId);
    // Erasing gives 0 for a number that is already gone, so ending a request twice reports it
    // once. The task is out of both containers before the hook runs.
    if (m_tasks.erase(seqId) > 0)
    {
        NetworkHooks::Instance().whenRequestEnded(seqId, isAnswered);
    }
}

void NetworkTaskMgr::RemoveTaskByCmd(int32_t command)
{
    // The map is ordered by number, so among several tasks of one command the one with the lowest
    // number goes.
    const auto found = std::find_if(m_tasks.begin(), m_tasks.end(),
                                    [command](const auto& entry) { return entry.second->SenderCmdId == command; });
    if (found != m_tasks.end())
    {
        RemoveTask(found->first);
    }
}

void NetworkTaskMgr::CleanTaskList()
{
    m_seqIds.clear();
    // The map is swapped out first, so the hook may add or end requests without disturbing this
    // loop.
    for (const auto& [seqId, task] : std::exchange(m_tasks, {}))
    {
        NetworkHooks::Instance().whenRequestEnded(seqId, false);
    }
}

bool NetworkTaskMgr::ReSendAvailNetworkTask()
{
    // The reconnect request must not go out again with the rest. If it was the only task, the
    // result is false and no mask appears.
    RemoveTaskByCmd(MsgDef::MSG_RECONNECT);
    // Both containers have to be empty before the resend: SendNetworkTask queues a number only
    // when it is new in m_tasks, and otherwise the requests would go out untimed. They leave in
    // ascending order of number, so 9 and 7 are queued as 7, 9. The hook isn't told, since these
    // requests haven't ended.
    const auto waiting = std::exchange(m_tasks, {});
    m_seqIds.clear();
    if (waiting.empty())
    {
        return false;
    }
    NetworkHooks::Instance().showWaiting(ChineseCfgHelper::Instance().GetString("TIPS_CONNECT"));
    for (const auto& [seqId, task] : waiting)
    {
        SendNetworkTask(task);
    }
    return true;
}
