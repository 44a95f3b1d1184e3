#pragma once

/// The hero service's messages.
class NetMsg_Hero
{
public:
    /// Once per login: who holds the player's roles and all that belongs to them.
    static void Init();
};
