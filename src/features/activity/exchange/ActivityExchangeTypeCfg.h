#pragma once

#include "activity/ActivityUtil.h"
#include "tables/ConfigMgr.h"
#include "tables/ICfgHelper.h"

#include <cstdint>
#include <string>
#include <vector>

/// An activity that takes items and gives others.
struct ActivityExchangeTypeCfg
{
    int32_t id = 0;
    std::string activityIcon;
    std::string icon2;
    int32_t sort = 0;
    int32_t goToType = 0;
    std::string title;
    std::string subTitle;
    std::string titleBG;
    std::string dropStartTimeStr; // when the items can be found
    std::string dropEndTimeStr;
    std::string changeStartTimeStr; // when they can be exchanged
    std::string changeEndTimeStr;
    int32_t levelLimit = 0;
    std::string bg;
    std::string bgTitle;
    int32_t version = 0;

    ActivityPeriod ExchangePeriod() const
    {
        return {ActivityUtil::GetDateTimeByStr(changeStartTimeStr), ActivityUtil::GetDateTimeByStr(changeEndTimeStr)};
    }
};
RECORD_FIELDS(ActivityExchangeTypeCfg, id, activityIcon, icon2, sort, goToType, title, subTitle, titleBG,
              dropStartTimeStr, dropEndTimeStr, changeStartTimeStr, changeEndTimeStr, levelLimit, bg, bgTitle, version)

class ActivityExchangeTypeCfgHelper : public ICfgHelper<ActivityExchangeTypeCfgHelper, ActivityExchangeTypeCfg>
{
public:
    void ReLoad() override { LoadByPath(ConfigMgr::Instance().m_ActivityExchangeTypeCfg); }
};

/// What is taken for what.
struct ActivityExchangeTypeSubCfg
{
    int32_t id = 0;
    std::string emailTitle;
    std::string subTitle;
    std::string exchangeneed; // "801001_10,805001_2"
    int32_t time = 0;         // how often; from 999 on there is no limit to speak of
    bool isrefresh = false;   // so often each day
    std::string awardGift;    // "802001_1"

    std::vector<ActivityCfgGoods> GetExchangeNeed() const;
    /// What it gives in this activity.
    ActivityCfgGoods GetReward(const std::string& activityId) const;
};
RECORD_FIELDS(ActivityExchangeTypeSubCfg, id, emailTitle, subTitle, exchangeneed, time, isrefresh, awardGift)

class ActivityExchangeTypeSubCfgHelper : public ICfgHelper<ActivityExchangeTypeSubCfgHelper, ActivityExchangeTypeSubCfg>
{
public:
    void ReLoad() override { LoadByPath(ConfigMgr::Instance().m_ActivityExchangeTypeSubCfg); }
};
