#pragma once

#include <cstdint>
#include <functional>
#include <string>

namespace activityDailyType
{
class ActivityCommonReqMsg;
class ActivityCommonRspMsg;
} // namespace activityDailyType

/// The messages about daily goals.
class NetMsg_ActivityDailyType
{
public:
    using Request = activityDailyType::ActivityCommonReqMsg;
    using Reply = activityDailyType::ActivityCommonRspMsg;

    static Request getCommonReqMsg(int32_t reqType);
    /// A refusal is told to the player.
    static void Send(const Request& msgToSend, std::function<void(const Reply&)> succeCallBack,
                     std::function<void(int32_t code, const std::string& text)> failedCallBack = {});
};
