#pragma once

/// The messages about power and other things that gold buys.
class NetMsg_Main
{
public:
    /// Once per login: who holds how power comes back.
    static void Init();
};
