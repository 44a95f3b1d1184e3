#pragma once

#include "activity/centre/ActivityItem.h"
#include "activity/fund/GrowthFundCfg.h"

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

/// A gift or pack: its row is in GrowthFundGiftCfg or GrowthFundRewardCfg.
struct ActivityGrowthFundSubItem
{
    std::string cfgId;
    bool isGet = false;

    // None when the table has no such row.
    GrowthFundGiftCfgHelper::Pointer GiftCfg() const { return GrowthFundGiftCfgHelper::Instance().GetCfg(cfgId); }
    GrowthFundRewardCfgHelper::Pointer PackCfg() const { return GrowthFundRewardCfgHelper::Instance().GetCfg(cfgId); }
};
RECORD_FIELDS(ActivityGrowthFundSubItem, cfgId, isGet)

/// One of the fund's pages as it stands with the player.
struct ActivityGrowthFundItem : ActivityItem<GrowthFundBasicCfgHelper, ActivityMainType::GROWTHFUND_GIFT>
{
    std::string id;
    std::string userId;
    std::string cfgId;
    bool closed = false;
    std::vector<std::shared_ptr<ActivityGrowthFundSubItem>> subItemList;
    bool hasViewed = false;
    bool bought = false;
    int32_t boughtCount = 0; // of all players, on a page of packs

    const std::string& Id() const { return id; }
    std::string CfgId() const override { return cfgId; }
    ActivityMainType MainType() const override;
    bool Open() const override { return !closed && !subItemList.empty(); }
};
RECORD_FIELDS(ActivityGrowthFundItem, id, userId, cfgId, closed, subItemList, hasViewed, bought, boughtCount)

class ActivityGrowthFundHolder : public ActivityItemHolder<ActivityGrowthFundHolder, ActivityGrowthFundItem>
{
public:
    bool Syn(const DataSyn::MsgDataSyn& record);

    /// None when there is no such page.
    std::shared_ptr<ActivityGrowthFundItem> GetCurDataByID(const std::string& cfgId);

    /// How many players have bought the fund, by the latest news.
    int32_t GrowthFundBoughtCount() const { return m_GrowthFundBoughtCount; }
    void SetBoughtCount(int32_t count) { m_GrowthFundBoughtCount = count; }

private:
    int32_t m_GrowthFundBoughtCount = 0;
};
