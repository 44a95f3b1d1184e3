#pragma once

#include "activity/daily/ActivityDailyTypeCfg.h"
#include "tables/ConfigMgr.h"
#include "tables/ICfgHelper.h"

#include <cstdint>
#include <string>

/// An activity with a list of things to do that earn vitality. Its chests come with the player's record.
struct ActivityVitalityTypeCfg
{
    int32_t id = 0;
    std::string icon;
    std::string icon2;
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
RECORD_FIELDS(ActivityVitalityTypeCfg, id, icon, icon2, activityType, title, titleBG, startTimeStr, endTimeStr,
              levelLimit, bg, bgTitle, version)

class ActivityVitalityTypeCfgHelper : public ICfgHelper<ActivityVitalityTypeCfgHelper, ActivityVitalityTypeCfg>
{
public:
    void ReLoad() override { LoadByPath(ConfigMgr::Instance().m_ActivityVitalityTypeCfg); }
};

/// One thing to do, as in the other activities of this sort.
using ActivityVitalityTypeSubCfg = ActivityDailyTypeSubCfg;

class ActivityVitalityTypeSubCfgHelper : public ICfgHelper<ActivityVitalityTypeSubCfgHelper, ActivityVitalityTypeSubCfg>
{
public:
    void ReLoad() override { LoadByPath(ConfigMgr::Instance().m_ActivityVitalityTypeSubCfg); }
};
