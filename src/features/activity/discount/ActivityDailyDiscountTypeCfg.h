#pragma once

#include "activity/ActivityUtil.h"
#include "tables/ConfigMgr.h"
#include "tables/ICfgHelper.h"

#include <cstdint>
#include <string>

struct ActivityDailyDiscountTypeItem;

/// An activity that sells goods at a discount.
struct ActivityDailyDiscountTypeCfg
{
    int32_t id = 0;
    std::string activityIcon;
    std::string icon2;
    std::string title;
    std::string titleBG;
    std::string refreshInfo;
    int32_t levelLimit = 0;
    std::string startTimeStr;
    std::string endTimeStr;
    std::string bg;
    std::string bgTitle;
    int32_t isRefresh = 0; // not 0: there is new stock each day
    int32_t version = 0;
};
RECORD_FIELDS(ActivityDailyDiscountTypeCfg, id, activityIcon, icon2, title, titleBG, refreshInfo, levelLimit,
              startTimeStr, endTimeStr, bg, bgTitle, isRefresh, version)

class ActivityDailyDiscountTypeCfgHelper
    : public ICfgHelper<ActivityDailyDiscountTypeCfgHelper, ActivityDailyDiscountTypeCfg>
{
public:
    void ReLoad() override { LoadByPath(ConfigMgr::Instance().m_ActivityDailyDiscountTypeCfg); }
};

/// One of the goods. Gold pays for it.
struct ActivityDailyDiscountItemCfg
{
    int32_t id = 0;
    std::string itemIdAndNum; // "801001_5"
    int32_t price = 0;
    int32_t priceAfterDiscount = 0;
    int32_t countLimit = 0;
    std::string discountIcon; // a text such as "5折"
    int32_t vipLimit = 0;     // the server sees to it

    /// What a purchase gives in this activity.
    ActivityCfgGoods GetCfgGood(const ActivityDailyDiscountTypeItem& item) const;
};
RECORD_FIELDS(ActivityDailyDiscountItemCfg, id, itemIdAndNum, price, priceAfterDiscount, countLimit, discountIcon,
              vipLimit)

class ActivityDailyDiscountItemCfgHelper
    : public ICfgHelper<ActivityDailyDiscountItemCfgHelper, ActivityDailyDiscountItemCfg>
{
public:
    void ReLoad() override { LoadByPath(ConfigMgr::Instance().m_ActivityDailyDiscountItemCfg); }
};
