#pragma once

#include "activity/centre/ActivityItem.h"
#include "tables/ConfigMgr.h"
#include "tables/ICfgHelper.h"

#include <memory>
#include <string>
#include <vector>

/// What the designers write about gold that comes back for charged gold.
struct ChargeRebateCfg
{
    std::string title;
    int32_t levelLimit = 0;
    std::string activityTime; // three texts
    std::string activityContent;
    std::string activityDetail;
    std::string startTimeStr;
    std::string endTimeStr;
    std::string icon;
    std::string icon2;
};
RECORD_FIELDS(ChargeRebateCfg, title, levelLimit, activityTime, activityContent, activityDetail, startTimeStr,
              endTimeStr, icon, icon2)

class ChargeRebateCfgHelper : public ICfgHelper<ChargeRebateCfgHelper, ChargeRebateCfg>
{
public:
    void ReLoad() override { LoadByPath(ConfigMgr::Instance().m_ChargeRebateCfg); }
};

struct ChargeRebateItem : ActivityItem<ChargeRebateCfgHelper, ActivityMainType::CHARGE_REBATE>
{
    std::string cfgId;

    std::string CfgId() const override { return cfgId; }
};

/// There is one such activity, of which the server keeps no record. The centre has no tab for it.
class ChargeRebateDataHolder : public PSingleton<ChargeRebateDataHolder>
{
public:
    static std::vector<std::shared_ptr<ChargeRebateItem>> GetItemList();
};
