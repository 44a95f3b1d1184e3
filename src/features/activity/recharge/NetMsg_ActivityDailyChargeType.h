#pragma once

#include "activity/centre/ActivityMessages.h"

namespace activityDailyRecharge
{
class ActivityCommonReqMsg;
class ActivityCommonRspMsg;
} // namespace activityDailyRecharge

/// The messages about gifts for whoever charges gold.
class NetMsg_ActivityDailyChargeType
    : public ActivityMessages<NetMsg_ActivityDailyChargeType, activityDailyRecharge::ActivityCommonReqMsg,
                              activityDailyRecharge::ActivityCommonRspMsg>
{
public:
    /// Once per login.
    static void Init();

    static const int32_t command;
};
