#pragma once

#include "playerdata/TagItemInfo.h"
#include "tables/ConfigMgr.h"
#include "tables/ICfgHelper.h"

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

/// An activity that ranks the players by the gold that they charge.
struct ActivityChargeRankCfg
{
    int32_t id = 0;
    std::string bg;
    std::string icon;
    std::string icon2;
    int32_t sort = 0;
    int32_t goToType = 0;
    std::string title;
    std::string titleBG;
    std::string startTimeStr;
    std::string endTimeStr;
    int32_t isAutoRefresh = 0;
    int32_t levelLimit = 0;
    int32_t version = 0;
    std::string bgTitle;
};
RECORD_FIELDS(ActivityChargeRankCfg, id, bg, icon, icon2, sort, goToType, title, titleBG, startTimeStr, endTimeStr,
              isAutoRefresh, levelLimit, version, bgTitle)

class ActivityChargeRankCfgHelper : public ICfgHelper<ActivityChargeRankCfgHelper, ActivityChargeRankCfg>
{
public:
    void ReLoad() override { LoadByPath(ConfigMgr::Instance().m_ActivityChargeRankCfg); }
};

/// Places with the same reward.
struct ActivityChargeRankSubCfg
{
    int32_t id = 0;
    int32_t rankEnd = 0; // the last place
    std::string reward;  // "801001~5,2~100"
    int32_t emailId = 0; // of the mail that brings it

    /// What the text says. Entries of any other form are left out.
    std::vector<TagItemInfo> Rewards() const;
};
RECORD_FIELDS(ActivityChargeRankSubCfg, id, rankEnd, reward, emailId)

/// A row with its places, from the first to the last.
struct ChargeRankTier
{
    std::shared_ptr<const ActivityChargeRankSubCfg> row;
    int32_t minRank = 0;
    int32_t maxRank = 0;
};

class ActivityChargeRankSubCfgHelper : public ICfgHelper<ActivityChargeRankSubCfgHelper, ActivityChargeRankSubCfg>
{
public:
    void ReLoad() override { LoadByPath(ConfigMgr::Instance().m_ActivityChargeRankSubCfg); }

    /// By id. Each begins after the last place of the one before, the first with place 0.
    std::vector<ChargeRankTier> GetTiers() const;
    /// That of a place; none when no tier holds it.
    std::optional<ChargeRankTier> GetRankSubCfg(int32_t rank) const;
};
