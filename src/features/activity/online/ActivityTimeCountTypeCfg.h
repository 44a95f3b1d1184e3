#pragma once

#include "activity/centre/IActivityItem.h"
#include "tables/ConfigMgr.h"
#include "tables/ICfgHelper.h"

#include <cstdint>
#include <string>

/// A ladder of gifts for time spent on line.
struct ActivityTimeCountTypeCfg
{
    std::string id;
    std::string startTimeStr;
    std::string endTimeStr;
    std::string title;
    std::string titleBG;
    std::string subTitle;
    std::string desc;
    ActivityType activityType = ActivityType::NONE;
};
RECORD_FIELDS(ActivityTimeCountTypeCfg, id, startTimeStr, endTimeStr, title, titleBG, subTitle, desc, activityType)

class ActivityTimeCountTypeCfgHelper : public ICfgHelper<ActivityTimeCountTypeCfgHelper, ActivityTimeCountTypeCfg>
{
public:
    void ReLoad() override { LoadByPath(ConfigMgr::Instance().m_ActivityTimeCountTypeCfg); }
};

/// One of its gifts. They come in the order of their ids as texts.
struct ActivityTimeCountTypeSubCfg
{
    int32_t parentCfg = 0;
    int32_t id = 0;
    std::string title;
    int32_t count = 0; // seconds on line since the gift before
    std::string giftId;
    int32_t isPush = 0; // 1: a notice tells of the next one
    std::string pushPath;
    int32_t pushTimeDec = 0; // the seconds that the notice names
    std::string pushGiftId;  // and the gift

    bool IsPush() const { return isPush == 1; }
};
RECORD_FIELDS(ActivityTimeCountTypeSubCfg, parentCfg, id, title, count, giftId, isPush, pushPath, pushTimeDec,
              pushGiftId)

class ActivityTimeCountTypeSubCfgHelper
    : public ICfgHelper<ActivityTimeCountTypeSubCfgHelper, ActivityTimeCountTypeSubCfg>
{
public:
    void ReLoad() override { LoadByPath(ConfigMgr::Instance().m_ActivityTimeCountTypeSubCfg); }
};
