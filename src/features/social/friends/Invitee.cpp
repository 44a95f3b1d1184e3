/*
 * Brings friends and guild members into one common form, Invitee, and puts them in order. Both
 * InviteesOf overloads copy the fields and end in StrongestFirst. FetchInvitees asks for the
 * friends first and sends the guild request only when they have come; its receiver then gets the
 * friends as an argument, while the guild reply is looked at here for its success alone.
 */
#include "social/friends/Invitee.h"

#include "engine/base/Log.h"
#include "guild/GroupMemberDataHolder.h"
#include "guild/NetMsg_GroupPersonal.h"
#include "net/RequestSender.h"
#include "protocol/FriendService/FriendService.pb.h"
#include "protocol/groupproto/groupproto.pb.h"
#include "social/friends/NetMsg_Friend.h"
#include "util/CodeText.h"

#include <algorithm>
#include <tuple>

static std::vector<Invitee> StrongestFirst(std::vector<Invitee> people)
{
    // Level decides, and fighting only between equal levels: level 50 with fighting 100 comes
    // before level 40 with fighting 900. The sort is stable, so people equal in both keep the
    // order they came in.
    std::ranges::stable_sort(people, std::greater(),
                             [](const Invitee& person) { return std::tuple(person.level, person.fighting); });
    return people;
}

std::vector<Invitee> InviteesOf(const std::vector<FriendService::FriendInfo>& friends)
{
    std::vector<Invitee> people;
    for (const FriendService::FriendInfo& info : friends)
    {
        // isInvited is not named here, so it keeps its default and everybody starts ticked.
        people.push_back({.userId = info.userid(),
                          .name = info.username(),
                          .headImage = info.headimage(),
                          .headbox = info.headbox(),
                          .career = info.career(),
                          .level = info.level(),
                          .fighting = info.fighting()});
    }
    return StrongestFirst(std::move(people));
}

std::vector<Invitee> InviteesOf(const std::vector<std::shared_ptr<GroupMemberData>>& members)
{
    std::vector<Invitee> people;
    for (const auto& member : members)
    {
        people.push_back({.userId = member->userId,
                          .name = member->name,
                          .headImage = member->headId,
                          .headbox = member->headbox,
                          .career = member->armyFashion.career,
                          .level = member->level,
                          .fighting = member->fighting});
    }
    return StrongestFirst(std::move(people));
}

static void UpdateGuild(std::function<void()> callback)
{
    const auto request = NetMsg_GroupPersonal::getCommonReqMsg(groupproto::GET_GROUP_INFO_TYPE);
    const auto receive =
        [callback = std::move(callback)](const std::shared_ptr<groupproto::GroupPersonalCommonRspMsg>& reply)
    {
        // A missing or unsuccessful reply is only logged; the callback below runs all the same.
        if (!reply || !reply->issuccess())
        {
            engine::Log::Info("{}", Text(TextKey::LoadingMembersFailed));
        }
        callback();
    };
    RequestSender::SendMessage<groupproto::GroupPersonalCommonRspMsg>(NetMsg_GroupPersonal::command, request, receive);
}

void FetchInvitees(std::function<void(const std::vector<FriendService::FriendInfo>& friends)> receive)
{
    FriendRequestMgr::FetchFriends(
        [receive = std::move(receive)](const std::shared_ptr<FriendService::FriendResponse>& friends) {
            // The lambda shares ownership of the friends' reply, which keeps it alive until the
            // guild has answered. It cannot be null, as FetchFriends calls this only with a reply.
            UpdateGuild([receive, friends] { receive({friends->list().begin(), friends->list().end()}); });
        });
}
