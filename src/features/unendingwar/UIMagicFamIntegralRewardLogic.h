#pragma once

#include "playerdata/TagItemInfo.h"

#include <vector>

struct DungeonScoreCfg;

/// The rewards for the total integral.
class UIMagicFamIntegralRewardLogic
{
public:
    static void Show();
    /// One was taken: shows what it has brought.
    static void getScoreReward(const std::vector<TagItemInfo>& rewards);
    static void UpdateView();

    /// Takes it, if the player may.
    static void Claim(const DungeonScoreCfg& row);
};
