#pragma once

#include "core/PSingleton.h"
#include "net/BaseTask.h"

#include <cstdint>
#include <deque>
#include <map>
#include <memory>
#include <optional>
#include <string>
#include <string_view>

namespace google::protobuf
{
class Message;
}
namespace response
{
class Response;
}

/// All requests that wait for a reply. Numbers them, packs them, and fails the oldest when its reply stays away.
class NetworkTaskMgr : public Singleton<NetworkTaskMgr>
{
public:
    static constexpr size_t LargestBody = 10'240;

    int32_t GenerateSequenceId() { return ++m_seqId; }

    /// The envelope of a message, or of a request without one; nothing, and a log line, when the message is too large.
    std::optional<std::string> PackageRequestData(int32_t command, int32_t seqId,
                                                  const std::optional<std::string>& body);

    /// Sends a request and keeps its task until the reply; none when the message is too large.
    std::shared_ptr<BaseTask> SendMessage(int32_t command, int32_t seqId, const google::protobuf::Message& message,
                                          NetworkTask::SuccessCallback success, NetworkTask::FailCallback failure,
                                          bool timeOutAndRetry);
    std::shared_ptr<BaseTask> SendLuaMessage(int32_t command, int32_t seqId, const std::string& body,
                                             ScriptValue::Function success, ScriptValue::Function failure);

    // Without a task; an answer comes like a message that nobody asked for.

    void SendSingleMessage(int32_t command, const google::protobuf::Message& message);
    void SendLuaSingleMessage(int32_t command, const std::string& body);
    void SendEmptyMessage(int32_t command);

    bool ContainsTask(int32_t seqId) const { return m_tasks.contains(seqId); }
    /// Whether the player waits for the reply to another request than this one.
    bool IsAnotherInForeground(int32_t seqId) const;
    void OnReceiveMessageSuccess(int32_t seqId, const response::Response& reply);
    void OnReceiveMessageFail(int32_t seqId, const response::Response& reply);

    /// Every frame: looks whether the oldest request has waited too long.
    void OnUpdateTask();
    /// Sets how long the oldest request counts as having waited.
    void SetTimeout(float seconds) { m_timeCount = seconds; }

    void RemoveTask(int32_t seqId);
    /// One task of that command.
    void RemoveTaskByCmd(int32_t command);
    /// Forgets all tasks; no callback runs.
    void CleanTaskList();
    /// After a reconnection: sends what still waits for a reply, as it was first sent. False when there is nothing.
    bool ReSendAvailNetworkTask();

private:
    std::shared_ptr<BaseTask> Start(const std::shared_ptr<BaseTask>& task, int32_t command, int32_t seqId);
    void SendNetworkTask(const std::shared_ptr<BaseTask>& task);
    void EndTask(int32_t seqId, bool isAnswered);
    void SendWithoutTask(int32_t command, const std::optional<std::string>& body);
    std::shared_ptr<BaseTask> FindTask(int32_t seqId) const;
    void TimeOutOldest();

    std::map<int32_t, std::shared_ptr<BaseTask>> m_tasks;
    std::deque<int32_t> m_seqIds; // in the order of sending; only the first is timed
    int32_t m_seqId = 0;
    int32_t m_messageIndex = 0;
    float m_timeCount = 0;
    int32_t m_countSeqId = 0; // whose time that is
};
