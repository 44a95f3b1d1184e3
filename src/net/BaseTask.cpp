/*
 * Holds a packed request and passes the outcome to one of two optional callbacks, one for success
 * and one for failure. The base class calls script functions; NetworkTask leaves those empty and
 * overrides both handlers to call C++ functions instead.
 */
#include "net/BaseTask.h"

#include "net/ByteBuffer.h"

#include <stdexcept>

BaseTask::BaseTask(std::string sendingData, ScriptValue::Function success, ScriptValue::Function failure)
    : SendingData(std::move(sendingData)), m_luaSuccessCallback(std::move(success)),
      m_luaFailCallback(std::move(failure))
{
}

void BaseTask::SetSenderId(int32_t command, int32_t seqId)
{
    SenderCmdId = command;
    SenderSeqId = seqId;
}

void BaseTask::OnResponseSuccessed(int32_t command, int32_t seqId, const std::string* content)
{
    if (m_luaSuccessCallback)
    {
        // A reply without a message reaches the script as an empty buffer, never as null.
        const auto buffer = std::make_shared<ByteBuffer>(content ? *content : std::string());
        m_luaSuccessCallback({command, seqId, buffer});
        // Closing empties the buffer, so a script must read it within the callback; one kept for
        // later has no bytes left.
        buffer->Close();
    }
}

void BaseTask::OnResponseFailed(int32_t code, const std::string& text)
{
    if (m_luaFailCallback)
    {
        m_luaFailCallback({code, text});
    }
}

NetworkTask::NetworkTask(std::string sendingData, SuccessCallback success, FailCallback failure)
    : BaseTask(std::move(sendingData)), m_success(std::move(success)), m_failure(std::move(failure))
{
}

void NetworkTask::OnResponseSuccessed(int32_t command, int32_t seqId, const std::string* content)
{
    // Tested before the content, so a task without a success callback accepts a reply that has no
    // message instead of throwing.
    if (!m_success)
    {
        return;
    }
    if (!content)
    {
        throw std::runtime_error("the reply has no message");
    }
    m_success(command, seqId, *content);
}

void NetworkTask::OnResponseFailed(int32_t code, const std::string& text)
{
    if (m_failure)
    {
        m_failure(code, text);
    }
}
