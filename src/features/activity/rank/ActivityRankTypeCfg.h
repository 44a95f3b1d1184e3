#pragma once

#include "activity/ActivityUtil.h"
#include "tables/ConfigMgr.h"
#include "tables/ICfgHelper.h"
#include "util/EnumNames.h"
#include "util/RecordFields.h"

#include <cstdint>
#include <string>
#include <vector>

enum class ActivityRankTypeSubType : int32_t
{
    POWER = 0, // fighting power of the lineup
    ARENA = 1, // the arena's, by career
};
ENUM_NAMES(ActivityRankTypeSubType, POWER, ARENA)

/// A contest for the places of a ranking.
struct ActivityRankTypeCfg
{
    int32_t id = 0;
    std::string icon;
    std::string icon2;
    int32_t sort = 0;
    int32_t goToType = 0;
    std::string title;
    ActivityRankTypeSubType subRankType = ActivityRankTypeSubType::POWER;
    std::string titleBG;
    std::string startTimeStr;
    std::string endTimeStr;
    int32_t levelLimit = 0;
    std::string bg;
    std::string bgTitle;
    int32_t version = 0;
};
RECORD_FIELDS(ActivityRankTypeCfg, id, icon, icon2, sort, goToType, title, subRankType, titleBG, startTimeStr,
              endTimeStr, levelLimit, bg, bgTitle, version)

class ActivityRankTypeCfgHelper : public ICfgHelper<ActivityRankTypeCfgHelper, ActivityRankTypeCfg>
{
public:
    void ReLoad() override { LoadByPath(ConfigMgr::Instance().m_ActivityRankTypeCfg); }
};

/// What some of its places bring.
struct ActivityRankTypeSubCfg
{
    std::string rankRange; // "3", or "4_10" for several places
    int32_t rank = 0;      // the first of them
    std::string reward;    // "801001_5,802001_1"
    std::string parentCfgId;
    int32_t id = 0;

    /// Those that the server has set in their place, if it has.
    std::vector<ActivityCfgGoods> GetRewards(const std::string& activityId) const;
    std::string GetRankRangeStart() const;
    std::string GetRankRangeEnd() const;
    /// It is for one place alone.
    bool IsJustRankNotRankge() const;
};
RECORD_FIELDS(ActivityRankTypeSubCfg, rankRange, rank, reward, parentCfgId, id)

class ActivityRankTypeSubCfgHelper : public ICfgHelper<ActivityRankTypeSubCfgHelper, ActivityRankTypeSubCfg>
{
public:
    void ReLoad() override { LoadByPath(ConfigMgr::Instance().m_ActivityRankTypeSubCfg); }

    /// In the order of the table.
    std::vector<Pointer> GetSubCfgByParentId(const std::string& parentId) const;
};
