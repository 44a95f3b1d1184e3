/*
 * Hands the shared ActivityMessages template the request and response types for daily goals, which
 * are only declared here, so includers need no protobuf header.
 */
#pragma once

#include "activity/centre/ActivityMessages.h"

namespace activityDailyType
{
class ActivityCommonReqMsg;
class ActivityCommonRspMsg;
} // namespace activityDailyType

/// The messages about daily goals.
class NetMsg_ActivityDailyType
    : public ActivityMessages<NetMsg_ActivityDailyType, activityDailyType::ActivityCommonReqMsg,
                              activityDailyType::ActivityCommonRspMsg>
{
public:
    static const int32_t command;
};
