#pragma once

/// What the server tells of the equipment that belongs to heroes for good.
class NetMsg_FixEquip
{
public:
    /// Once per login.
    static void Init();
};
