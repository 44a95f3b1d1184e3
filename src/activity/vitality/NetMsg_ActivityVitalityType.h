#pragma once

#include <cstdint>
#include <functional>
#include <string>

namespace activityVitalityType
{
class ActivityCommonReqMsg;
class ActivityCommonRspMsg;
} // namespace activityVitalityType

/// The messages about goals that earn vitality, and about its chests.
class NetMsg_ActivityVitalityType
{
public:
    using Request = activityVitalityType::ActivityCommonReqMsg;
    using Reply = activityVitalityType::ActivityCommonRspMsg;

    static Request getCommonReqMsg(int32_t reqType);
    /// A refusal is told to the player.
    static void Send(const Request& msgToSend, std::function<void(const Reply&)> succeCallBack,
                     std::function<void(int32_t code, const std::string& text)> failedCallBack = {});
};
