#pragma once

#include <cstdint>
#include <functional>
#include <memory>

class BaseTask;

namespace activityChargeRank
{
class ActivityCommonRspMsg;
}

/// The rankings by money.
class NetMsg_RechargeRank
{
public:
    using Reply = std::shared_ptr<const activityChargeRank::ActivityCommonRspMsg>;

    /// Once per login.
    static void init();

    /// Asks for the places from the first to the last, of a ranking that the service's RequestType names. A refusal is
    /// told to the player. The task lives until it is answered or given up.
    static std::shared_ptr<BaseTask> RequestRechargeRank(std::function<void(const Reply&)> action, int32_t type,
                                                         int32_t fromRank, int32_t toRank);
};
