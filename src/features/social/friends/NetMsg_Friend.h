#pragma once

#include <functional>
#include <memory>
#include <string>
#include <vector>

namespace FriendService
{
class FriendResponse;
enum EFriendRequestType : int;
} // namespace FriendService

/// The friend service's messages. Answers and pushes change FriendDataMgr; what they say is shown as a toast.
class NetMsg_Friend
{
public:
    /// Once per login.
    static void Init();

    /// A request takes a player, a text to search by or several players, or nothing.
    static void sendFriendMsg(FriendService::EFriendRequestType requestType, const std::string& userId = {},
                              const std::string& searchKey = {}, const std::vector<std::string>& userIdList = {});
};

/// What other features ask for.
namespace FriendRequestMgr
{
void AddFriend(const std::string& userId);
void AddBlack(const std::string& userId);
void RemoveFriend(const std::string& userId);
/// Hands over the list of the player's friends as the server has it now.
void FetchFriends(std::function<void(const std::shared_ptr<FriendService::FriendResponse>& friends)> receive,
                  std::function<void()> onFailure = {});
} // namespace FriendRequestMgr
