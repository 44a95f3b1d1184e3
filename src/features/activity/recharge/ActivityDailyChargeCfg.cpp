/*
 * Finds the goals and gifts of the activities for charged gold in two tables, one of activities
 * and one of goals. GetCurOpenItem works out which day of the activity it is, takes the activity's
 * goals from GetCfgSubItems and keeps those of that day. The two GetCfgReward overloads turn a
 * goal into items through its gift id.
 */
#include "activity/recharge/ActivityDailyChargeCfg.h"

#include "activity/ActivityUtil.h"
#include "activity/centre/ActivityReward.h"
#include "core/GameDebug.h"
#include "util/TimeUtil.h"

#include <algorithm>

std::vector<ActivityDailyChargeTypeSubItemCfgHelper::Pointer>
ActivityDailyChargeTypeSubItemCfgHelper::GetCfgSubItems(std::string_view activityId) const
{
    auto rows = GetAllCfg();
    // The goal holds its activity as a number and the caller has it as text, so they are compared
    // as text.
    std::erase_if(rows, [activityId](const Pointer& row) { return std::to_string(row->type) != activityId; });
    return rows;
}

std::vector<TagItemInfo> ActivityDailyChargeTypeSubItemCfgHelper::GetCfgReward(const std::string& subId) const
{
    const Pointer row = GetCfg(subId);
    if (!row)
    {
        GameDebug::LogWithFormat(engine::LogKind::Information,
                                 "ActivityDailyChargeTypeSubItemCfg 中不存在id为{0}的配置", subId);
        return {};
    }
    return ActivityReward::ItemsOfGift(row->giftId);
}

std::vector<TagItemInfo>
ActivityDailyChargeTypeSubItemCfgHelper::GetCfgReward(const std::string& activityId,
                                                      const ActivityDailyChargeTypeSubItemCfg& row)
{
    const auto activity = ActivityDailyChargeTypeItemCfgHelper::Instance().GetCfg(activityId);
    // Without a row for the activity there is no version to ask with, and the goal's own gift is
    // used.
    return ActivityReward::ItemsOfGift(
        activity ? ActivityReward::TextOf(activityId, activity->version, row.id, row.giftId) : row.giftId);
}

std::vector<ActivityDailyChargeTypeSubItemCfgHelper::Pointer>
ActivityDailyChargeTypeItemCfgHelper::GetCurOpenItem(std::string_view activityId) const
{
    const Pointer activity = GetCfg(activityId);
    if (!activity)
    {
        return {};
    }
    constexpr int64_t Day = 24 * 60 * 60 * TimeUtil::ONE_SECOND_MILLIS;
    constexpr int64_t LastDay = 7;
    const int64_t passed = TimeUtil::GetServerTime() - GetStartTimeByStr(activity->startTimeStr);
    // Days count from 1: 2.5 days after the start, passed / Day is 2 and today is "3". After 10
    // days, 11 is cut to "7".
    const std::string today = std::to_string(std::min(1 + passed / Day, LastDay));
    auto rows = ActivityDailyChargeTypeSubItemCfgHelper::Instance().GetCfgSubItems(activityId);
    std::erase_if(rows, [&today](const auto& row) { return row->day != today; });
    return rows;
}

int64_t ActivityDailyChargeTypeItemCfgHelper::GetStartTimeByStr(std::string_view dateStr)
{
    // Just the date's eight digits are kept: "202405011230" becomes "202405010000". Thus days
    // change at midnight and not at the hour of the start.
    return ActivityUtil::GetDateTimeByStr(std::string(dateStr.substr(0, 8)) + "0000");
}
