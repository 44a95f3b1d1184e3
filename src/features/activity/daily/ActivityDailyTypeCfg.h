/*
 * Describes activities that are a list of things to do, again as two tables: the activity, and its
 * things to do, tied to it by parentId. Unlike in the count kind, each entry has its own
 * destination and its own times.
 */
#pragma once

#include "tables/ConfigMgr.h"
#include "tables/GotoWay/GoToType.h"
#include "tables/ICfgHelper.h"

#include <cstdint>
#include <string>

/// An activity with a list of things to do.
struct ActivityDailyTypeCfg
{
    int32_t id = 0;
    // The count and charge rank rows call theirs icon, so code written for that name doesn't fit
    // this row.
    std::string activityIcon;
    std::string icon2;
    // A plain number here, while the count kind has an enum for it.
    int32_t activityType = 0;
    std::string title;
    std::string titleBG;
    std::string startTimeStr;
    std::string endTimeStr;
    int32_t levelLimit = 0;
    std::string bg;
    std::string bgTitle;
    int32_t version = 0;
};
RECORD_FIELDS(ActivityDailyTypeCfg, id, activityIcon, icon2, activityType, title, titleBG, startTimeStr, endTimeStr,
              levelLimit, bg, bgTitle, version)

class ActivityDailyTypeCfgHelper : public ICfgHelper<ActivityDailyTypeCfgHelper, ActivityDailyTypeCfg>
{
public:
    void ReLoad() override { LoadByPath(ConfigMgr::Instance().m_ActivityDailyTypeCfg); }
};

/// One thing to do, and its gift.
struct ActivityDailyTypeSubCfg
{
    int32_t parentId = 0;
    int32_t sort = 0;
    int32_t id = 0;
    GoToType goToType = GoToType::NONE; // where it is done
    int32_t count = 0;
    std::string giftId;
    // "Win {0} fights" with a count of 5 reads "Win 5 fights".
    std::string title; // {0} is the count
    // The end stands before the start, the other way round than in the activity's row. Both are
    // text, so values given by position would be swapped without an error.
    std::string endTimeStr;
    std::string startTimeStr;
};
RECORD_FIELDS(ActivityDailyTypeSubCfg, parentId, sort, id, goToType, count, giftId, title, endTimeStr, startTimeStr)

class ActivityDailyTypeSubCfgHelper : public ICfgHelper<ActivityDailyTypeSubCfgHelper, ActivityDailyTypeSubCfg>
{
public:
    void ReLoad() override { LoadByPath(ConfigMgr::Instance().m_ActivityDailyTypeSubCfg); }
};
