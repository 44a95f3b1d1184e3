#pragma once

#include "activity/centre/ActivityRequest.h"

#include <cstdint>
#include <functional>
#include <utility>

/// The messages of one activity service. All services are built alike, so a kind's network class only names its own,
/// with the command in its .cpp file:
///
///     class NetMsg_ActivityDailyType : public ActivityMessages<NetMsg_ActivityDailyType,
///                                                              activityDailyType::ActivityCommonReqMsg,
///                                                              activityDailyType::ActivityCommonRspMsg>
///     {
///     public:
///         static const int32_t command;
///     };
template <class TSelf, class TRequest, class TReply>
class ActivityMessages
{
public:
    using Request = TRequest;
    using Reply = TReply;

    static Request getCommonReqMsg(int32_t reqType)
    {
        Request request;
        request.set_reqtype(reqType);
        return request;
    }

    /// A refusal is told to the player.
    static void Send(const Request& msgToSend, std::function<void(const Reply&)> succeCallBack,
                     RequestSender::FailCallback failedCallBack = {})
    {
        SendActivityRequest<Reply>(TSelf::command, msgToSend, std::move(succeCallBack), std::move(failedCallBack));
    }
};
