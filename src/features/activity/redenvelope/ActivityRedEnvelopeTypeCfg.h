#pragma once

#include "tables/ConfigMgr.h"
#include "tables/ICfgHelper.h"

#include <cstdint>
#include <string>

/// An activity that saves gold for the player day by day, and pays it out at its end.
struct ActivityRedEnvelopeTypeCfg
{
    std::string id;
    std::string icon;
    std::string icon2;
    std::string startTimeStr; // gold is saved from here
    std::string endTimeStr;   // to here, and can be had
    int32_t levelLimit = 0;
    std::string getRewardsTimeStr; // until then
    std::string title;
    std::string titleBG; // "10%" in it stands for the share of the day
    std::string bg;
    std::string bgTitle;
    int32_t version = 0;
};
RECORD_FIELDS(ActivityRedEnvelopeTypeCfg, id, icon, icon2, startTimeStr, endTimeStr, levelLimit, getRewardsTimeStr,
              title, titleBG, bg, bgTitle, version)

class ActivityRedEnvelopeTypeCfgHelper : public ICfgHelper<ActivityRedEnvelopeTypeCfgHelper, ActivityRedEnvelopeTypeCfg>
{
public:
    void ReLoad() override { LoadByPath(ConfigMgr::Instance().m_ActivityRedEnvelopeTypeCfg); }
};

/// How much of what the player spends on a day is saved.
struct ActivityRedEnvelopeTypeSubCfg
{
    int32_t id = 0;
    int32_t day = 0;
    int32_t discount = 0; // per cent
};
RECORD_FIELDS(ActivityRedEnvelopeTypeSubCfg, id, day, discount)

class ActivityRedEnvelopeTypeSubCfgHelper
    : public ICfgHelper<ActivityRedEnvelopeTypeSubCfgHelper, ActivityRedEnvelopeTypeSubCfg>
{
public:
    void ReLoad() override { LoadByPath(ConfigMgr::Instance().m_ActivityRedEnvelopeTypeSubCfg); }

    /// That of the last row for a day without one.
    int32_t GetDiscountByDay(int32_t day) const;
};
