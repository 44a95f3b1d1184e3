#include "social/friends/Invitee.h"

#include "guild/GroupMemberDataHolder.h"
#include "protocol/FriendService/FriendService.pb.h"

#include <algorithm>
#include <functional>
#include <tuple>

static std::vector<Invitee> StrongestFirst(std::vector<Invitee> people)
{
    std::ranges::stable_sort(people, std::greater(),
                             [](const Invitee& person) { return std::tuple(person.level, person.fighting); });
    return people;
}

std::vector<Invitee> InviteesOf(const std::vector<FriendService::FriendInfo>& friends)
{
    std::vector<Invitee> people;
    for (const FriendService::FriendInfo& info : friends)
    {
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
