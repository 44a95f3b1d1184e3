/*
 * Answers two questions from the tables of the activity for new roles: which kinds of goals a tab
 * holds, and which stage of the final reward comes next.
 */
#include "welfare/fresher/FrshActCfg.h"

#include "playerdata/RewardText.h"
#include "welfare/fresher/FrshActDataMgr.h"

#include <algorithm>
#include <fmt/format.h>
#include <set>

std::vector<eActivityType> FrshActCfgHelper::GetActivityListWithType(EFrshActTabType tab) const
{
    // The set drops duplicates and sorts by enum value, so the order of the table's rows doesn't
    // matter.
    std::set<eActivityType> kinds;
    for (const Pointer& goal : GetAllCfg())
    {
        if (goal->tabType == tab)
        {
            kinds.insert(goal->activityType);
        }
    }
    return {kinds.begin(), kinds.end()};
}

void FrshActFinalRewardCfgHelper::GetFrshActFinalReward(FrshActFinalReward& reward) const
{
    std::vector<Pointer> later = GetAllCfg();
    // With stage 2 taken last, stages 1 and 2 drop out and the lowest id left, say 3, is next. At
    // 60 percent against a progress of 50 the text becomes "60/50" and the reward can be taken.
    std::erase_if(later, [&](const Pointer& stage) { return stage->id <= reward.achieveRewardId; });
    const auto next = std::ranges::min_element(later, {}, &FrshActFinalRewardCfg::id);
    if (next == later.end())
    {
        return;
    }
    reward.curCanRewardList = ParseRewards((*next)->reward, ';', ':');
    reward.rewardId = reward.curCanRewardList.empty() ? 0 : reward.curCanRewardList.front().itemID;
    reward.achieveProgress = fmt::format("{}/{}", reward.percent, (*next)->progress);
    reward.canReceive = reward.percent >= (*next)->progress;
}
