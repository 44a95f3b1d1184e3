/*
 * Answers questions about the guild's roster by searching the synchronised list from the front:
 * who a user is, which record is the player's own and whether his post is a leading one.
 */
#include "guild/GroupMemberDataHolder.h"

#include "playerdata/GameData.h"
#include "protocol/groupproto/groupproto.pb.h"

#include <algorithm>

GroupMemberDataHolder::List GroupMemberDataHolder::GetMemberListByMe()
{
    // A copy, so that the erasing below leaves the synchronised list whole.
    List others = getList();
    std::erase_if(others, [](const auto& member) { return GameData::IsMainRole(member->userId); });
    return others;
}

std::shared_ptr<GroupMemberData> GroupMemberDataHolder::getByUserId(const std::string& userId)
{
    const auto found = std::ranges::find(getList(), userId, [](const auto& member) { return member->userId; });
    return found == getList().end() ? nullptr : *found;
}

std::shared_ptr<GroupMemberData> GroupMemberDataHolder::getSelf()
{
    return getByUserId(GameData::GetMainRoleUserIDbyDataHolder());
}

bool GroupMemberDataHolder::isLeader()
{
    const auto self = getSelf();
    // Without a record of the player, both post checks answer false.
    return self && self->post == groupproto::LEADER;
}

bool GroupMemberDataHolder::isAssistantLeader()
{
    const auto self = getSelf();
    return self && self->post == groupproto::ASSISTANT_LEADER;
}
