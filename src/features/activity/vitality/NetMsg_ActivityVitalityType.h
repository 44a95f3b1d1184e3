#pragma once

#include "activity/centre/ActivityMessages.h"

namespace activityVitalityType
{
class ActivityCommonReqMsg;
class ActivityCommonRspMsg;
} // namespace activityVitalityType

/// The messages about goals that earn vitality, and about its chests.
class NetMsg_ActivityVitalityType
    : public ActivityMessages<NetMsg_ActivityVitalityType, activityVitalityType::ActivityCommonReqMsg,
                              activityVitalityType::ActivityCommonRspMsg>
{
public:
    /// Once per login.
    static void Init();

    static const int32_t command;
};
