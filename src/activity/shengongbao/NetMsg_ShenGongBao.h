#pragma once

#include <cstdint>
#include <functional>
#include <string>

namespace activityEvilBaoArrive
{
class ActivityCommonReqMsg;
class ActivityCommonRspMsg;
} // namespace activityEvilBaoArrive

/// The messages about the ladder of rewards.
class NetMsg_ShenGongBao
{
public:
    using Request = activityEvilBaoArrive::ActivityCommonReqMsg;
    using Reply = activityEvilBaoArrive::ActivityCommonRspMsg;

    /// Once per login.
    static void Init();

    static Request getCommonReqMsg(int32_t reqType);
    /// A refusal is told to the player.
    static void Send(const Request& msg, std::function<void(const Reply&)> success,
                     std::function<void(int32_t code, const std::string& text)> failed = {});
};
