#pragma once

#include <cstdint>

/// The log of the attacks on the player's realms, some of which he is rewarded for.
class GroupSecretRecordLogic
{
public:
    static constexpr int32_t All = -1;

    static void ShowView();
    /// For one attack, or for all of them.
    static void GetReward(int32_t recordId);
};

/// What he got for them.
class GroupSecretDefendRewardLogic
{
public:
    static void ShowView(int32_t defences, int32_t keys);
};
