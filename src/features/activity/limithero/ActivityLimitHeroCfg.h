#pragma once

#include "tables/ConfigMgr.h"
#include "tables/ICfgHelper.h"

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

/// An activity in which heroes are drawn who are featured for a time.
struct ActivityLimitHeroCfg
{
    int32_t id = 0;
    std::string icon;
    std::string icon2;
    std::string title;
    std::string titleBG;
    std::string showHeroes; // their models: "201001,202001"
    int32_t singleintegral = 0;
    int32_t levelLimit = 0;
    int32_t tenintegral = 0;
    std::string startTimeStr;
    std::string endTimeStr;
    int32_t version = 0;

    std::vector<std::string> ShowHeroes() const;

    // The same for all activities.

    /// What one draw and ten of them cost, in gold.
    static int32_t Singlecost();
    static int32_t Tencost();
    /// Seconds from one free draw to the next.
    static int32_t Freecd();
};
RECORD_FIELDS(ActivityLimitHeroCfg, id, icon, icon2, title, titleBG, showHeroes, singleintegral, levelLimit,
              tenintegral, startTimeStr, endTimeStr, version)

class ActivityLimitHeroCfgHelper : public ICfgHelper<ActivityLimitHeroCfgHelper, ActivityLimitHeroCfg>
{
public:
    void ReLoad() override { LoadByPath(ConfigMgr::Instance().m_ActivityLimitHeroCfg); }
};

/// A chest for whoever has reached a score.
struct ActivityLimitHeroBoxCfg
{
    int32_t id = 0;
    std::string titile;
    int32_t integral = 0;
    std::string parentid; // the activity
    int32_t rewards = 0;  // a common gift
};
RECORD_FIELDS(ActivityLimitHeroBoxCfg, id, titile, integral, parentid, rewards)

class ActivityLimitHeroBoxCfgHelper : public ICfgHelper<ActivityLimitHeroBoxCfgHelper, ActivityLimitHeroBoxCfg>
{
public:
    void ReLoad() override { LoadByPath(ConfigMgr::Instance().m_ActivityLimitHeroBoxCfg); }

    /// An activity's chests, in the order of the table.
    std::vector<Pointer> GetBoxCfgsByParentId(std::string_view parentId) const;
    /// The scores that they need.
    std::vector<int32_t> GetScores(std::string_view parentId) const;
};

/// What the players in some of the first places get at the end.
struct ActivityLimitHeroRankCfg
{
    int32_t id = 0;
    std::string title; // the places
    std::string rankRange;
    std::string parentid; // the activity
    int32_t rewards = 0;  // a common gift
};
RECORD_FIELDS(ActivityLimitHeroRankCfg, id, title, rankRange, parentid, rewards)

class ActivityLimitHeroRankCfgHelper : public ICfgHelper<ActivityLimitHeroRankCfgHelper, ActivityLimitHeroRankCfg>
{
public:
    void ReLoad() override { LoadByPath(ConfigMgr::Instance().m_ActivityLimitHeroRankCfg); }

    /// Those of an activity, in the order of the table.
    std::vector<Pointer> GetRankCfgsByParentId(std::string_view parentId) const;
};

/// How heroes are drawn: row 1 for a single draw, row 2 for ten.
struct ActivityLimitGamblePlanCfg
{
    std::string dropType;
    std::string levelSegment;
    int32_t moneyNum = 0;
    std::string openCondition;
    int32_t recoverTime = 0;
    int32_t dropItemCount = 0;
    std::string ordinaryFreePlan;
    std::string ordinaryPlan;
    std::string guaranteeCheckNum;
    std::string guaranteePlan;
};
RECORD_FIELDS(ActivityLimitGamblePlanCfg, dropType, levelSegment, moneyNum, openCondition, recoverTime, dropItemCount,
              ordinaryFreePlan, ordinaryPlan, guaranteeCheckNum, guaranteePlan)

class ActivityLimitGamblePlanCfgHelper : public ICfgHelper<ActivityLimitGamblePlanCfgHelper, ActivityLimitGamblePlanCfg>
{
public:
    void ReLoad() override { LoadByPath(ConfigMgr::Instance().m_ActivityLimitHeroGamblePlanCfg); }
};
