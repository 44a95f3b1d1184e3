#pragma once

#include <functional>
#include <string>

/// The messages about goods at a discount.
class NetMsg_ActivityDailyDiscountType
{
public:
    /// A refusal is told to the player.
    static void BuyItem(const std::string& actiId, const std::string& subId, std::function<void()> success);
};
