#pragma once

#include "guild/secretrealm/GroupSecretVersionData.h"
#include "net/RequestSender.h"
#include "ui/UIMsgTips.h"

#include <cstdint>
#include <functional>
#include <memory>
#include <string>
#include <vector>

class tagRoleData;
namespace BattleCommon
{
class BattleHeroPosition;
}
namespace google::protobuf
{
template <class T>
class RepeatedPtrField;
}
namespace groupSecret
{
class GroupSecretCommonReqMsg;
class GroupSecretCommonRspMsg;
class GroupSecretMatchCommonReqMsg;
class GroupSecretMatchCommonRspMsg;
} // namespace groupSecret

/// Requests about the secret realms. Whoever sends one includes groupSecret.pb.h:
///
///     auto request = NetMsg_GroupSecret::NewRequest(groupSecret::OPEN_MAIN_VIEW);
///     NetMsg_GroupSecret::Send(request, {.done = [](const auto& reply) { ... }});
template <class TSelf, class TRequest, class TReply>
class SecretRealmMessages
{
public:
    using Request = TRequest;
    using Reply = TReply;

    /// One of these comes, whatever happens; each may be left out.
    struct Answers
    {
        std::function<void(const Reply&)> done; // with the changed records there
        std::function<void()> refused;          // the player has been told why
        std::function<void()> failed;           // the server couldn't answer
    };

    /// Tells the server what the client knows of the realms at this moment.
    static Request NewRequest(int32_t reqType)
    {
        Request request;
        request.set_reqtype(reqType);
        request.set_version(GroupSecretVersionData::getVersionAsJson());
        return request;
    }

    /// Under the waiting mask. After a time-out it is sent again.
    static void Send(const Request& request, Answers answers = {})
    {
        const auto receive =
            [done = std::move(answers.done), refused = std::move(answers.refused)](const std::shared_ptr<Reply>& reply)
        {
            if (reply && !reply->tipmsg().empty())
            {
                UIMsgTips::Show(reply->tipmsg());
            }
            if (reply && reply->issuccess())
            {
                if (done)
                {
                    done(*reply);
                }
            }
            else if (refused)
            {
                refused();
            }
        };
        const auto fail = [failed = std::move(answers.failed)](int32_t code, const std::string&)
        {
            if (failed && code != NetworkTask::TimeOutCode)
            {
                failed();
            }
        };
        RequestSender::SendMessage<Reply>(TSelf::command, request, receive, fail);
    }
};

/// The player's own realms, those of his guild mates, and his keys: a groupSecret::RequestType.
class NetMsg_GroupSecret : public SecretRealmMessages<NetMsg_GroupSecret, groupSecret::GroupSecretCommonReqMsg,
                                                      groupSecret::GroupSecretCommonRspMsg>
{
public:
    static const int32_t command;
    /// Once per login: who holds what the server tells of the realms.
    static void Init();
    /// For `failed`, where the player waits for a realm.
    static void TellOfFailure();
};

/// Plunder: a groupSecret::MatchRequestType.
class NetMsg_GroupSecretMatch
    : public SecretRealmMessages<NetMsg_GroupSecretMatch, groupSecret::GroupSecretMatchCommonReqMsg,
                                 groupSecret::GroupSecretMatchCommonRspMsg>
{
public:
    static const int32_t command;
};

/// Who stands where, for a request.
void WriteLineup(const std::vector<std::shared_ptr<tagRoleData>>& lineup,
                 google::protobuf::RepeatedPtrField<BattleCommon::BattleHeroPosition>& places);
