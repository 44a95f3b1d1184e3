#pragma once

#include "core/ScriptValue.h"
#include "net/NetworkHooks.h"

#include <cstdint>
#include <functional>
#include <string>

/// A request that waits for its reply. Its callbacks are a script's; those of the client are NetworkTask's.
class BaseTask
{
public:
    explicit BaseTask(std::string sendingData, ScriptValue::Function success = {}, ScriptValue::Function failure = {});
    virtual ~BaseTask() = default;

    void SetSenderId(int32_t command, int32_t seqId);

    /// Takes the message of a successful reply, or none if it carries none.
    virtual void OnResponseSuccessed(int32_t command, int32_t seqId, const std::string* content);
    virtual void OnResponseFailed(int32_t code, const std::string& text);

    int32_t SenderSeqId = 0;
    int32_t SenderCmdId = 0;
    /// After a time-out the task stays, to be sent again once the connection is back.
    bool TimeOutAndRetry = false;
    /// The player waits for it under the mask.
    bool IsForeground = false;
    /// What becomes of the queued pop-up views after a successful reply.
    UISeqPopupExecuteEvent SenderSeqPopupEvent = UISeqPopupExecuteEvent::ToShow;
    /// The packed envelope; sent again it is the same.
    const std::string SendingData;

private:
    ScriptValue::Function m_luaSuccessCallback;
    ScriptValue::Function m_luaFailCallback;
};

/// A request of the client's own.
class NetworkTask : public BaseTask
{
public:
    using SuccessCallback = std::function<void(int32_t command, int32_t seqId, const std::string& content)>;
    using FailCallback = std::function<void(int32_t code, const std::string& text)>;

    NetworkTask(std::string sendingData, SuccessCallback success, FailCallback failure);

    /// What the failure callback gets when no reply came in time.
    static constexpr int32_t TimeOutCode = 408;

    /// A reply without a message is a fault of the server, and throws.
    void OnResponseSuccessed(int32_t command, int32_t seqId, const std::string* content) override;
    void OnResponseFailed(int32_t code, const std::string& text) override;

private:
    const SuccessCallback m_success;
    const FailCallback m_failure;
};
