#pragma once

#include <functional>

/// How the player's friends stand with month cards.
class NetMsg_SendCard
{
public:
    /// Once per login.
    static void Init();
    /// For FriendMonthCardInfoHolder.
    static void SendGetFriendList(std::function<void()> success);
};
