#pragma once

/// The guild service's messages.
class NetMsg_GroupBase
{
public:
    /// Once per login: who holds what the server tells of guilds.
    static void Init();
};
