#pragma once

#include "activity/centre/ActivityMessages.h"

namespace activityEvilBaoArrive
{
class ActivityCommonReqMsg;
class ActivityCommonRspMsg;
} // namespace activityEvilBaoArrive

/// The messages about the ladder of rewards.
class NetMsg_ShenGongBao : public ActivityMessages<NetMsg_ShenGongBao, activityEvilBaoArrive::ActivityCommonReqMsg,
                                                   activityEvilBaoArrive::ActivityCommonRspMsg>
{
public:
    /// Once per login.
    static void Init();

    static const int32_t command;
};
