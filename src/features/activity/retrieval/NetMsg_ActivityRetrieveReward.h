#pragma once

#include "activity/centre/ActivityMessages.h"
#include "activity/retrieval/ActivityRetrieveRewardSynItem.h"

#include <functional>
#include <string>

namespace activityRetrieveType
{
class ActivityCommonReqMsg;
class ActivityCommonRspMsg;
} // namespace activityRetrieveType

/// The messages about rewards that the player has missed.
class NetMsg_ActivityRetrieveReward
    : public ActivityMessages<NetMsg_ActivityRetrieveReward, activityRetrieveType::ActivityCommonReqMsg,
                              activityRetrieveType::ActivityCommonRspMsg>
{
public:
    static const int32_t command;

    /// Once per login.
    static void Init();

    /// Buys one of them back.
    static void SendMessage(const std::string& cfgId, RetrieveRewardType type, std::function<void()> success);
};
