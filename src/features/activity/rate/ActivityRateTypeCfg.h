#pragma once

#include "tables/ConfigMgr.h"
#include "tables/GotoWay/GoToType.h"
#include "tables/ICfgHelper.h"

#include <cstdint>
#include <string>

/// A time in which the server gives more of something.
struct ActivityRateTypeCfg
{
    std::string id;
    std::string icon;
    std::string icon2;
    std::string title;
    std::string titleBG;
    std::string subTitle;
    GoToType goToType = GoToType::NONE;
    int32_t sort = 0;
    std::string adStartTimeStr; // from when to when it is announced
    std::string adEndTimeStr;
    std::string startTimeStr; // and from when to when it is in effect
    std::string endTimeStr;
    std::string timeStr; // at these hours of the day: "120000:140000;200000:220000"
    std::string iconZt;
    std::string zt1;
    std::string zt2;
    std::string desc;
    std::string timeDesc;
    std::string openDesc;
    std::string closeDesc;
    int32_t levelLimit = 0;
    std::string bg;
    std::string bgTitle;
    int32_t version = 0;

    /// It is in effect now, the last moment included.
    bool IsTruelyOpen() const;
    /// Now is one of today's hours for it.
    bool IsTruelyOpenInSpecifyHour() const;
};
RECORD_FIELDS(ActivityRateTypeCfg, id, icon, icon2, title, titleBG, subTitle, goToType, sort, adStartTimeStr,
              adEndTimeStr, startTimeStr, endTimeStr, timeStr, iconZt, zt1, zt2, desc, timeDesc, openDesc, closeDesc,
              levelLimit, bg, bgTitle, version)

class ActivityRateTypeCfgHelper : public ICfgHelper<ActivityRateTypeCfgHelper, ActivityRateTypeCfg>
{
public:
    void ReLoad() override { LoadByPath(ConfigMgr::Instance().m_ActivityRateTypeCfg); }
};
