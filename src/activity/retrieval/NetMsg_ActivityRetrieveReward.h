#pragma once

#include "activity/retrieval/ActivityRetrieveRewardSynItem.h"

#include <functional>
#include <string>

/// The messages about rewards that the player has missed.
class NetMsg_ActivityRetrieveReward
{
public:
    /// Once per login.
    static void Init();

    /// Buys one of them back. A refusal is told to the player.
    static void SendMessage(const std::string& cfgId, RetrieveRewardType type, std::function<void()> success);
};
