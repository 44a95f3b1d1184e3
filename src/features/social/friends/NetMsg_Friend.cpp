/*
 * Sends requests to the friend service and passes what comes back to FriendDataMgr. Pushes,
 * registered in Init, and the answers to sendFriendMsg both go through HandleResponse, so they
 * change the lists by the same path. FetchFriends goes round it and hands its reply to the caller
 * instead.
 */
#include "social/friends/NetMsg_Friend.h"

#include "net/MessageMonitor.h"
#include "net/RequestSender.h"
#include "protocol/FriendService/FriendService.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/ProtobufHelper.h"
#include "social/friends/FriendDataMgr.h"
#include "ui/UIMsgTips.h"

using namespace FriendService;

namespace
{

void HandleResponse(const std::shared_ptr<FriendResponse>& response)
{
    if (!response)
    {
        return;
    }
    // The text is shown before the result is looked at, so the player also reads why something was
    // refused, though a refusal changes no list.
    if (!response->resultmsg().empty())
    {
        UIMsgTips::Show(response->resultmsg());
    }
    if (response->resulttype() == SUCCESS || response->resulttype() == SUCCESS_MSG)
    {
        FriendDataMgr::Instance().Apply(*response);
    }
}

} // namespace

void NetMsg_Friend::Init()
{
    MessageMonitor::AddMessageEvent(MsgDef::MSG_FRIEND, [](int32_t, std::string_view bytes)
                                    { HandleResponse(ProtobufHelper::DeSerialize<FriendResponse>(bytes)); });
}

void NetMsg_Friend::sendFriendMsg(EFriendRequestType requestType, const std::string& userId,
                                  const std::string& searchKey, const std::vector<std::string>& userIdList)
{
    FriendRequest request;
    request.set_requesttype(requestType);
    // Empty arguments leave their fields unset; a request such as ALL_LIST thus carries nothing
    // but its type.
    if (!userId.empty())
    {
        request.set_otheruserid(userId);
    }
    if (!searchKey.empty())
    {
        request.set_searchkey(searchKey);
    }
    request.mutable_useridlist()->Assign(userIdList.begin(), userIdList.end());
    RequestSender::SendMessage<FriendResponse>(MsgDef::MSG_FRIEND, request, HandleResponse);
}

void FriendRequestMgr::AddFriend(const std::string& userId)
{
    NetMsg_Friend::sendFriendMsg(REQUEST_ADD_FRIEND, userId);
}

void FriendRequestMgr::AddBlack(const std::string& userId)
{
    NetMsg_Friend::sendFriendMsg(ADD_BLACK, userId);
}

void FriendRequestMgr::RemoveFriend(const std::string& userId)
{
    NetMsg_Friend::sendFriendMsg(REMOVE_FRIEND, userId);
}

void FriendRequestMgr::FetchFriends(std::function<void(const std::shared_ptr<FriendResponse>& friends)> receive,
                                    std::function<void()> onFailure)
{
    // Serves both ways to fail, a null reply and the sender's own failure callback. onFailure is
    // empty by default, and calling an empty std::function throws, hence the check.
    const auto fail = [onFailure = std::move(onFailure)]
    {
        if (onFailure)
        {
            onFailure();
        }
    };
    FriendRequest request;
    request.set_requesttype(FRIEND_LIST);
    RequestSender::SendMessage<FriendResponse>(
        MsgDef::MSG_FRIEND, request,
        [receive = std::move(receive), fail](const std::shared_ptr<FriendResponse>& friends)
        { friends ? receive(friends) : fail(); },
        [fail](int32_t, const std::string&) { fail(); });
}
