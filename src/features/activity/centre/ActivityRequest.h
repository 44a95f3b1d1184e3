#pragma once

#include "net/RequestSender.h"
#include "ui/UIMsgTips.h"

#include <functional>
#include <utility>

/// How the kinds' network classes send: the replies of all activity services are alike. A refusal is told to the
/// player, a failure on the way goes to the second function. In the background there is no waiting mask.
template <class Reply>
RequestSender::Task SendActivityRequest(int32_t command, const google::protobuf::Message& request,
                                        std::function<void(const Reply&)> success,
                                        RequestSender::FailCallback failure = {}, bool inBackground = false)
{
    const auto receive = [success = std::move(success)](const std::shared_ptr<Reply>& reply)
    {
        if (reply && !reply->issuccess())
        {
            UIMsgTips::Show(reply->tipmsg());
        }
        else if (reply && success)
        {
            success(*reply);
        }
    };
    return RequestSender::SendMessage<Reply>(command, request, receive, std::move(failure), inBackground);
}
