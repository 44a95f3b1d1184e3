#pragma once

namespace MainService
{
enum EMainServiceType : int;
}

/// Buys coins and power with gold.
class NetMsg_Main
{
public:
    /// Once per login.
    static void Init();
    /// The answer shows itself: power is offered in a box, coins appear in the gold hand's window.
    static void sendMainMsg(MainService::EMainServiceType requestType);
};
