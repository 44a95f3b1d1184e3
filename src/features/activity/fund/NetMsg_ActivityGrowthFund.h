#pragma once

#include <functional>
#include <string>

/// The messages about the growth fund. A refusal is told to the player.
class NetMsg_ActivityGrowthFund
{
public:
    /// Once per login.
    static void Init();

    static void SendBuyGrowthFund(const std::function<void()>& success);
    // Each names the gift or pack.
    static void SendGetGrowthFundGift(const std::string& id, const std::function<void()>& success);
    static void SendGetGrowthFundReward(const std::string& id, const std::function<void()>& success);
};
