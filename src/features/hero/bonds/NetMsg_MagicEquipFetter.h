#pragma once

/// What the server tells of bonds.
class NetMsg_MagicEquipFetter
{
public:
    /// Once per login.
    static void Init();
};
