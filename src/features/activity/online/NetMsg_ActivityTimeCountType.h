#pragma once

#include "activity/centre/ActivityMessages.h"

namespace activityTimeCountType
{
class ActivityCommonReqMsg;
class ActivityCommonRspMsg;
} // namespace activityTimeCountType

/// The messages about gifts for time on line.
class NetMsg_ActivityTimeCountType
    : public ActivityMessages<NetMsg_ActivityTimeCountType, activityTimeCountType::ActivityCommonReqMsg,
                              activityTimeCountType::ActivityCommonRspMsg>
{
public:
    /// Once per login.
    static void Init();

    static const int32_t command;
};
