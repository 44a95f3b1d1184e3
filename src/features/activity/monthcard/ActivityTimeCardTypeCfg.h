#pragma once

#include "tables/ConfigMgr.h"
#include "tables/ICfgHelper.h"
#include "util/EnumNames.h"
#include "util/RecordFields.h"

#include <cstdint>
#include <string>

enum class MonthCardType : int32_t
{
    None = 0,
    Normal = 1,
    Extr = 2, // for life
};
ENUM_NAMES(MonthCardType, None, Normal, Extr)

/// The activity that sells the month cards, and their rules.
struct ActivityTimeCardTyepCfg
{
    std::string id;
    std::string icon;
    std::string icon2;
    std::string title;
    std::string subTitle;
    std::string ruleTitle;
    std::string baseRule;
    std::string normalRight;
    std::string extrRight;
    int32_t norOffsetY = 0; // where the rules of a card begin
    int32_t extrOffsetY = 0;
    int32_t levelLimit = 0;
    int32_t version = 0;
};
RECORD_FIELDS(ActivityTimeCardTyepCfg, id, icon, icon2, title, subTitle, ruleTitle, baseRule, normalRight, extrRight,
              norOffsetY, extrOffsetY, levelLimit, version)

class ActivityTimeCardCfgHelper : public ICfgHelper<ActivityTimeCardCfgHelper, ActivityTimeCardTyepCfg>
{
public:
    void ReLoad() override { LoadByPath(ConfigMgr::Instance().m_ActivityTimeCardCfg); }

    /// The first row, which has the rules; none in an empty table.
    Pointer GetOnlyOneCfg() const
    {
        const auto rows = GetAllCfg();
        return rows.empty() ? nullptr : rows.front();
    }
};

/// One of the cards.
struct ActivityTimeCardTypeSubItemCfg
{
    std::string id;
    int32_t gold = 0; // each day
    int32_t days = 0;
    int32_t daysLimit = 0; // whoever has so many days left can't buy more
    std::string desc1;     // {0} is the gold
    std::string desc2;
    std::string desc3;
    MonthCardType timeCardType = MonthCardType::None;
    std::string chargeId;
    int32_t chargeType = 0; // a ChargeType: the product that buys it
};
RECORD_FIELDS(ActivityTimeCardTypeSubItemCfg, id, gold, days, daysLimit, desc1, desc2, desc3, timeCardType, chargeId,
              chargeType)

class ActivityTimeCardSubItemCfgHelper
    : public ICfgHelper<ActivityTimeCardSubItemCfgHelper, ActivityTimeCardTypeSubItemCfg>
{
public:
    void ReLoad() override { LoadByPath(ConfigMgr::Instance().m_ActivityTimeCardSubItemCfg); }
};
