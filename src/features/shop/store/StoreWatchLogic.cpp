/*
 * Opens the list of what the awakening draw can give and supplies its rows, split into goods and
 * pieces.
 */
#include "shop/store/StoreWatchLogic.h"

#include "core/ScriptOverride.h"
#include "shop/store/StoreWatchView.h"
#include "tables/store/WakenLotteryTables.h"
#include "ui/UIManager.h"

void StoreWatchLogic::ShowView()
{
    SCRIPT_OVERRIDE("StoreWatchLogic", "ShowView");
    UIManager::Instance().ShowView<StoreWatchView>();
}

std::vector<StoreHelper::Reward> StoreWatchLogic::FilterRewardType(bool pieces)
{
    std::vector<StoreHelper::Reward> rewards = StoreHelper::Instance().RewardMap();
    // Works on a copy, so the shared table stays whole. Only an isPiece of exactly 1 counts as a
    // piece; any other value is goods.
    std::erase_if(rewards, [pieces](const auto& reward) { return (reward->isPiece == 1) != pieces; });
    return rewards;
}
