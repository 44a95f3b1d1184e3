#pragma once

#include "tables/GeneratedTable.h"

// The awakening draw of the store. The server draws; these tables say what the client shows.

namespace CONFIG_store
{

/// What a draw costs. The first currency is asked for while the player has enough of it.
struct WakenLotteryDrawCfg : GeneratedTable<WakenLotteryDrawCfg>
{
    static constexpr TableInfo Info{
        .path = "Assets/Config/store/WakenLotteryDrawCfg.csv", .capacity = 12, .key = "Key"};
    int32_t ID = 0;
    int32_t lotteryDrawType = 0; // 1 for one draw, 2 for ten at once
    std::string lvPeriod;
    std::string firstConsume; // "16:1": currency and amount
    std::string secondConsume;
    int32_t drawTime = 0;
    std::string firstFreeRewardPlan;
    std::string firstPayRewardPlan;
    std::string payRewardPlan;
    std::string freeRewardPlan;
    std::string guaranteeRewardPlan;
    int32_t guaranteeeTime = 0; // draws until a good one is certain
    std::string resetTime;
    int32_t freeTime = 0;
};
RECORD_FIELDS(WakenLotteryDrawCfg, ID, lotteryDrawType, lvPeriod, firstConsume, secondConsume, drawTime,
              firstFreeRewardPlan, firstPayRewardPlan, payRewardPlan, freeRewardPlan, guaranteeRewardPlan,
              guaranteeeTime, resetTime, freeTime)

/// What can be drawn.
struct WakenLotteryRewardPoolCfg : GeneratedTable<WakenLotteryRewardPoolCfg>
{
    static constexpr TableInfo Info{
        .path = "Assets/Config/store/WakenLotteryRewardPoolCfg.csv", .capacity = 133, .key = "Key"};
    int32_t ID = 0;
    int32_t poolId = 0;
    int32_t rewardItemId = 0;
    int32_t count = 0;
    int32_t weight = 0;
    // The rest are 1 for yes.
    int32_t isGuarantee = 0;
    int32_t isShow = 0;    // in the window of rewards
    int32_t isPreview = 0; // on the panel of the draw
    int32_t isPiece = 0;   // among the pieces, not the items
};
RECORD_FIELDS(WakenLotteryRewardPoolCfg, ID, poolId, rewardItemId, count, weight, isGuarantee, isShow, isPreview,
              isPiece)

} // namespace CONFIG_store
