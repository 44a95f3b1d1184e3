#pragma once

/// The player's saved gold as the server keeps it.
class NetMsg_ActivityRedEnvelopeType
{
public:
    /// Once per login.
    static void Init();
};
