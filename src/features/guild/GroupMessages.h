#pragma once

#include "guild/GroupDataVersion.h"
#include "net/RequestSender.h"
#include "ui/UIMsgTips.h"

#include <cstdint>
#include <functional>
#include <utility>

/// The messages of one of the guild's services, which are all built alike. Their requests and what is in them have the
/// types of groupproto::RequestType:
///
///     auto request = NetMsg_GroupPersonal::getCommonReqMsg(groupproto::FIND_GROUP_TYPE);
///     request.mutable_findgroupreq()->set_groupid("1001");
///     NetMsg_GroupPersonal::Send(request, [](const groupproto::GroupPersonalCommonRspMsg& reply) { ... });
template <class TSelf, class TRequest, class TReply>
class GroupMessages
{
public:
    using Request = TRequest;
    using Reply = TReply;

    /// Tells the server what the client knows of the guild at this moment.
    static Request getCommonReqMsg(int32_t reqType)
    {
        Request request;
        request.set_reqtype(reqType);
        request.set_version(TSelf::KnownVersions());
        return request;
    }

    /// The call comes when it was done, with the changed records there. A refusal is told to the player, and so is a
    /// success that nobody waits for.
    static void Send(Request request, std::function<void(const Reply&)> success = {},
                     RequestSender::FailCallback failure = {})
    {
        TSelf::BeforeSending(request);
        const auto receive = [success = std::move(success)](const std::shared_ptr<Reply>& reply)
        {
            if (reply && reply->issuccess() && success)
            {
                success(*reply);
            }
            else if (reply)
            {
                UIMsgTips::Show(reply->tipmsg());
            }
        };
        RequestSender::SendMessage<Reply>(TSelf::command, request, receive, std::move(failure), TSelf::isInBackground);
    }
    static void Send(Request request, std::function<void()> success)
    {
        Send(std::move(request),
             [success = std::move(success)](const Reply&)
             {
                 if (success)
                 {
                     success();
                 }
             });
    }

    // What a service may have of its own.
    static std::string KnownVersions() { return GroupDataVersion::getVersionAsJson(); }
    static void BeforeSending(Request& /*request*/) {}
    static constexpr bool isInBackground = false; // without the waiting mask
};
