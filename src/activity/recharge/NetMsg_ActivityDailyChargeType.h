#pragma once

#include <cstdint>
#include <functional>
#include <string>

namespace activityDailyRecharge
{
class ActivityCommonReqMsg;
class ActivityCommonRspMsg;
} // namespace activityDailyRecharge

/// The messages about gifts for who charges gold.
class NetMsg_ActivityDailyChargeType
{
public:
    using Request = activityDailyRecharge::ActivityCommonReqMsg;
    using Reply = activityDailyRecharge::ActivityCommonRspMsg;

    /// Once per login.
    static void Init();

    /// A refusal is told to the player.
    static void Send(const Request& msgToSend, std::function<void(const Reply&)> succeCallBack,
                     std::function<void(int32_t code, const std::string& text)> failedCallBack = {});
};
