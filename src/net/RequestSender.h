#pragma once

#include "net/BaseTask.h"
#include "protocol/ProtobufHelper.h"

#include <cstdint>
#include <functional>
#include <memory>
#include <string>
#include <type_traits>

/// How the game sends requests to the server:
///
///     RequestSender::SendMessage<RoleResponse>(MsgDef::MSG_ROLE, request,
///         [](const std::shared_ptr<RoleResponse>& reply) { ... },
///         [](int32_t code, const std::string& text) { ... });
///
/// The success callback takes (command, number of the request, reply) or the reply alone, which is none when it can't
/// be read. The failure callback takes the server's status and text, or 408 after a time-out. Either may be left out.
/// The returned task is none when the message is too large to be sent.
class RequestSender
{
public:
    using Message = google::protobuf::Message;
    using Task = std::shared_ptr<BaseTask>;
    using FailCallback = NetworkTask::FailCallback;

    static int32_t GenerateSequenceId();

    /// Sends under the waiting mask, unless in the background. If the connection is lost the request stays, and is sent
    /// again when it is back: the failure callback may then be followed by the success callback.
    template <class Reply, class F = std::nullptr_t>
    static Task SendMessage(int32_t command, const Message& message, F success = {}, FailCallback failure = {},
                            bool background = false)
    {
        return SendMessage<Reply>(command, GenerateSequenceId(), message, std::move(success), std::move(failure),
                                  background);
    }
    template <class Reply, class F = std::nullptr_t>
    static Task SendMessage(int32_t command, int32_t seqId, const Message& message, F success = {},
                            FailCallback failure = {}, bool background = false)
    {
        return Send(command, seqId, message, Typed<Reply>(std::move(success)), std::move(failure), background);
    }

    /// Without a mask, and given up after a time-out.
    template <class Reply, class F = std::nullptr_t>
    static Task SendMessageWithoutRetry(int32_t command, const Message& message, F success = {},
                                        FailCallback failure = {})
    {
        return SendOnce(command, message, Typed<Reply>(std::move(success)), std::move(failure));
    }

    /// Waits for no reply; an answer comes like a message that nobody asked for.
    static void SendSingleMessage(int32_t command, const Message& message);
    static void SendEmptyMessage(int32_t command);

private:
    static Task Send(int32_t command, int32_t seqId, const Message& message, NetworkTask::SuccessCallback success,
                     FailCallback failure, bool background);
    static Task SendOnce(int32_t command, const Message& message, NetworkTask::SuccessCallback success,
                         FailCallback failure);

    template <class Reply, class F>
    static NetworkTask::SuccessCallback Typed(F success)
    {
        using Pointer = std::shared_ptr<Reply>;
        if constexpr (std::is_null_pointer_v<F>)
        {
            return {};
        }
        else if constexpr (std::is_invocable_v<F&, int32_t, int32_t, const Pointer&>)
        {
            return [success = std::move(success)](int32_t command, int32_t seqId, const std::string& content) mutable
            { success(command, seqId, ProtobufHelper::DeSerialize<Reply>(content)); };
        }
        else
        {
            return [success = std::move(success)](int32_t, int32_t, const std::string& content) mutable
            { success(ProtobufHelper::DeSerialize<Reply>(content)); };
        }
    }
};
