#include "welfare/fresher/FrshActDataMgr.h"

#include "tables/chineseString/ChineseString.h"
#include "util/CodeText.h"
#include "util/Numbers.h"
#include "util/TimeUtil.h"

#include <algorithm>
#include <cmath>
#include <fmt/format.h>

namespace
{

bool HasBegun(const FrshActItem& goal)
{
    return goal.startTime <= TimeUtil::GetServerTime();
}

std::string OpeningTip(const FrshActCfg& goal)
{
    return Text(TextKey::Ordinal) + std::to_string(ParseInt(goal.startTime) + 1) + Text(TextKey::OrdinalDayOpens);
}

} // namespace

std::vector<FrshActDataMgr::Goal> FrshActDataMgr::GetActList(EFrshActTabType tab)
{
    std::vector<Goal> goals = FrshActDataHolder::Instance().All();
    std::erase_if(goals,
                  [tab](const Goal& goal)
                  {
                      const auto row = goal->cfg();
                      return !row || row->tabType != tab;
                  });
    return goals;
}

std::map<EFrshActTabType, OpenInfo> FrshActDataMgr::GetActsIsOpen()
{
    std::map<EFrshActTabType, OpenInfo> tabs;
    for (const Goal& goal : FrshActDataHolder::Instance().All())
    {
        if (const auto row = goal->cfg())
        {
            tabs.try_emplace(row->tabType, OpenInfo{HasBegun(*goal), OpeningTip(*row)});
        }
    }
    return tabs;
}

std::map<eActivityType, std::string> FrshActDataMgr::GetActivityTypeByTab(EFrshActTabType tab)
{
    std::map<eActivityType, std::string> kinds;
    for (const Goal& goal : GetActList(tab))
    {
        const auto row = goal->cfg();
        kinds.try_emplace(row->activityType, row->typeDesc);
    }
    return kinds;
}

FrshActFinalReward FrshActDataMgr::frshActFinalReward()
{
    FrshActFinalReward reward;
    int32_t total = 0;
    int32_t done = 0;
    for (const Goal& goal : FrshActDataHolder::Instance().All())
    {
        if (goal->type == eActivityType::A_Final)
        {
            reward.cfgId = goal->cfgId;
            reward.achieveRewardId = goal->currentValue.empty() ? -1 : ParseInt(goal->currentValue);
            continue;
        }
        ++total;
        done += goal->state() != FrshActItem::State::unfinish && HasBegun(*goal) ? 1 : 0;
    }
    reward.progressValue = total > 0 ? static_cast<float>(done) / static_cast<float>(total) : 0;
    reward.percent = static_cast<int32_t>(std::nearbyint(reward.progressValue * 100));
    reward.curProgress = fmt::format("{}/{}", done, total);
    reward.curProgressPercent = fmt::format("{}%", reward.percent);
    reward.desc = ChineseCfgHelper::Instance().GetString("FrshDesc");
    std::ranges::replace(reward.desc, '_', '\n');
    FrshActFinalRewardCfgHelper::Instance().GetFrshActFinalReward(reward);
    return reward;
}

bool FrshActDataMgr::FrshActOpen()
{
    const FrshActDataHolder& holder = FrshActDataHolder::Instance();
    const auto goals = holder.All();
    if (goals.empty())
    {
        return false;
    }
    const auto isWaiting = [](const Goal& goal) { return goal->state() == FrshActItem::State::unreceive; };
    return TimeUtil::GetServerTime() < holder.FrshActEndTime() || std::ranges::any_of(goals, isWaiting) ||
           frshActFinalReward().canReceive;
}
