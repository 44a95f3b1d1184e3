#pragma once

#include <cstdint>
#include <functional>
#include <memory>
#include <string>
#include <vector>

namespace FriendService
{
class FriendInfo;
}
struct GroupMemberData;

/// Somebody whom the player can ask to join him: a friend, or a member of his guild.
struct Invitee
{
    std::string userId;
    std::string name;
    std::string headImage;
    std::string headbox;
    int32_t career = 0; // an eCareerType
    int32_t level = 0;
    int32_t fighting = 0;
    bool isInvited = true; // ticked, where many are asked at once
};

/// The strongest first.
std::vector<Invitee> InviteesOf(const std::vector<FriendService::FriendInfo>& friends);
std::vector<Invitee> InviteesOf(const std::vector<std::shared_ptr<GroupMemberData>>& members);

/// Fetches the friends, and brings the members of the guild up to date. Whoever has no guild goes on as well.
void FetchInvitees(std::function<void(const std::vector<FriendService::FriendInfo>& friends)> receive);
