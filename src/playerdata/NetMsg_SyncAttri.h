#pragma once

/// What the server sends when a role's attributes have changed. The values themselves come with his sync records.
class NetMsg_SyncAttri
{
public:
    /// Once per login: posts Update_Role for the main role and for each hero that the player has.
    static void Init();
};
