#pragma once

/// The server's records of better rates.
class NetMsg_ActivityRateType
{
public:
    /// Once per login: who holds them.
    static void Init();
};
