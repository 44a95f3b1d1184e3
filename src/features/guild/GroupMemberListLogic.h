#pragma once

#include <string>

/// The list of the guild's members, for all of them to see.
class GroupMemberListLogic
{
public:
    static void Show();
    /// Opens a member's card; nothing for the player himself.
    static void MemberClickHandler(const std::string& userId);
};
