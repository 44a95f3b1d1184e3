#pragma once

#include <functional>
#include <string>

/// The messages about goods at a discount.
class NetMsg_ActivityDailyDiscountType
{
public:
    /// Once per login.
    static void Init();

    /// A refusal is told to the player.
    static void BuyItem(const std::string& actiId, const std::string& subId, std::function<void()> success);
};
