#pragma once

#include "tables/ConfigMgr.h"
#include "tables/ICfgHelper.h"

#include <cstdint>
#include <string>

/// An activity in which the player stakes gold and wins some.
struct ActivityFortuneCatTypeCfg
{
    int32_t id = 0;
    std::string icon;
    std::string icon2;
    std::string title;
    std::string titleBG; // what the cat says
    std::string startTimeStr;
    std::string endTimeStr;
    int32_t levelLimit = 0;
    int32_t version = 0;
};
RECORD_FIELDS(ActivityFortuneCatTypeCfg, id, icon, icon2, title, titleBG, startTimeStr, endTimeStr, levelLimit, version)

class ActivityFortuneCatCfgHelper : public ICfgHelper<ActivityFortuneCatCfgHelper, ActivityFortuneCatTypeCfg>
{
public:
    void ReLoad() override { LoadByPath(ConfigMgr::Instance().m_ActivityFortuneCatCfg); }
};

/// One of an activity's draws.
struct ActivityFortuneCatTypeSubCfg
{
    int32_t id = 0;
    std::string title;
    std::string parentid; // the activity
    int32_t cost = 0;
    int32_t min = 0; // of the win
    int32_t max = 0;
    int32_t vip = 0; // the level that the player needs
};
RECORD_FIELDS(ActivityFortuneCatTypeSubCfg, id, title, parentid, cost, min, max, vip)

class ActivityFortuneCatSubCfgHelper : public ICfgHelper<ActivityFortuneCatSubCfgHelper, ActivityFortuneCatTypeSubCfg>
{
public:
    void ReLoad() override { LoadByPath(ConfigMgr::Instance().m_ActivityFortuneCatSubCfg); }
};
