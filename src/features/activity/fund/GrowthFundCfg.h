#pragma once

#include "tables/ConfigMgr.h"
#include "tables/ICfgHelper.h"

#include <cstdint>
#include <string>

/// A page about the fund, which is bought once and pays for ever after.
struct GrowthFundBasicCfg
{
    /// What a page lists.
    enum Type : int32_t
    {
        Gifts = 1, // for whoever has bought it and reaches a level
        Packs = 2, // for everybody, when enough players have bought it; as any other number
    };

    int32_t key = 0;
    std::string icon;
    std::string icon2;
    std::string title;
    int32_t levelLimit = 0;
    int32_t vipLv = 0; // that buying needs
    int32_t price = 0; // in gold
    int32_t type = 0;
    std::string bg;
    std::string bgTitle;
    int32_t version = 0;
    std::string id;
};
RECORD_FIELDS(GrowthFundBasicCfg, key, icon, icon2, title, levelLimit, vipLv, price, type, bg, bgTitle, version, id)

class GrowthFundBasicCfgHelper : public ICfgHelper<GrowthFundBasicCfgHelper, GrowthFundBasicCfg>
{
public:
    void ReLoad() override { LoadByPath(ConfigMgr::Instance().m_ActivityGrowthFundBasicCfg); }
};

struct GrowthFundGiftCfg
{
    int32_t key = 0;
    int32_t type = 0;
    int32_t requiredLv = 0;
    std::string rewardContents; // "2_500"
    int32_t sort = 0;
    int32_t id = 0;
};
RECORD_FIELDS(GrowthFundGiftCfg, key, type, requiredLv, rewardContents, sort, id)

class GrowthFundGiftCfgHelper : public ICfgHelper<GrowthFundGiftCfgHelper, GrowthFundGiftCfg>
{
public:
    void ReLoad() override { LoadByPath(ConfigMgr::Instance().m_ActivityGrowthFundGiftCfg); }
};

struct GrowthFundRewardCfg
{
    int32_t key = 0;
    int32_t type = 0;
    int32_t requiredCount = 0;  // of buyers
    std::string rewardContents; // "801001_5;2_100"
    int32_t sort = 0;
    int32_t id = 0;
};
RECORD_FIELDS(GrowthFundRewardCfg, key, type, requiredCount, rewardContents, sort, id)

class GrowthFundRewardCfgHelper : public ICfgHelper<GrowthFundRewardCfgHelper, GrowthFundRewardCfg>
{
public:
    void ReLoad() override { LoadByPath(ConfigMgr::Instance().m_ActivityGrowthFundRewardCfg); }
};
