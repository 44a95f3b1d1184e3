#pragma once

#include "playerdata/TagItemInfo.h"
#include "tables/ConfigMgr.h"
#include "tables/GotoWay/GoToType.h"
#include "tables/ICfgHelper.h"

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

/// An activity with gifts for whoever charges gold.
struct ActivityDailyChargeTypeItemCfg
{
    int32_t id = 0;
    std::string icon;
    std::string icon2;
    std::string title;
    std::string titleBG;
    int32_t levelLimit = 0;
    std::string startTimeStr;
    std::string endTimeStr;
    int32_t version = 0;
    std::string bg;
    std::string bgTitle;
};
RECORD_FIELDS(ActivityDailyChargeTypeItemCfg, id, icon, icon2, title, titleBG, levelLimit, startTimeStr, endTimeStr,
              version, bg, bgTitle)

/// How much to charge, and the gift for it.
struct ActivityDailyChargeTypeSubItemCfg
{
    int32_t id = 0;
    int32_t type = 0; // the activity
    std::string emailTitle;
    int32_t sort = 0;
    GoToType goToType = GoToType::NONE;
    int32_t count = 0;
    std::string giftId;
    std::string title; // {0} is the count
    std::string day;   // of the activity, "1" to "7", on which it is on offer
};
RECORD_FIELDS(ActivityDailyChargeTypeSubItemCfg, id, type, emailTitle, sort, goToType, count, giftId, title, day)

class ActivityDailyChargeTypeSubItemCfgHelper
    : public ICfgHelper<ActivityDailyChargeTypeSubItemCfgHelper, ActivityDailyChargeTypeSubItemCfg>
{
public:
    void ReLoad() override { LoadByPath(ConfigMgr::Instance().m_ActivityDailyChargeTypeSubCfg); }

    /// An activity's goals for all its days.
    std::vector<Pointer> GetCfgSubItems(std::string_view activityId) const;
    /// What the goal's own gift holds. Nothing, with a line in the log, when a table lacks it.
    std::vector<TagItemInfo> GetCfgReward(const std::string& subId) const;
    /// The same for the gift that it has in this activity now.
    static std::vector<TagItemInfo> GetCfgReward(const std::string& activityId,
                                                 const ActivityDailyChargeTypeSubItemCfg& row);
};

class ActivityDailyChargeTypeItemCfgHelper
    : public ICfgHelper<ActivityDailyChargeTypeItemCfgHelper, ActivityDailyChargeTypeItemCfg>
{
public:
    void ReLoad() override { LoadByPath(ConfigMgr::Instance().m_ActivityDailyChargeTypeCfg); }

    /// The goals of today's day of the activity; the seventh day's go on for ever.
    std::vector<ActivityDailyChargeTypeSubItemCfgHelper::Pointer> GetCurOpenItem(std::string_view activityId) const;
    /// The first moment of the date's day, in milliseconds since 1970.
    static int64_t GetStartTimeByStr(std::string_view dateStr);
};
