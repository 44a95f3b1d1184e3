#pragma once

#include "activity/centre/IActivityItem.h"
#include "core/PSingleton.h"
#include "net/SynDataSingleHolder.h"
#include "playerdata/TagItemInfo.h"

#include <cstdint>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

/// The two offers for each mode: a part of the rewards, or all of them.
enum class RetrieveRewardType : int32_t
{
    Normal = 0,
    Perfect = 1,
};
ENUM_NAMES(RetrieveRewardType, Normal, Perfect)

/// A game mode that the player has missed.
struct ActivityRetrieveRewardSynSubItem
{
    int32_t id = 0; // a key of RewardsBackCfg
    int32_t maxCount = 0;
    int32_t count = 0;        // he has played it so often
    std::string normalReward; // "801001:5;1:2000"
    int32_t normalType = 0;   // the item that he pays with
    int32_t normalCost = 0;
    std::string perfectReward;
    int32_t perfectType = 0;
    int32_t perfectCost = 0;
    bool istaken = false;
};
RECORD_FIELDS(ActivityRetrieveRewardSynSubItem, id, maxCount, count, normalReward, normalType, normalCost,
              perfectReward, perfectType, perfectCost, istaken)

/// One of the offers as it is shown.
struct ActivityRetrieveRewardSubItemData
{
    std::string cfgId;
    bool isTaken = false;
    int32_t costId = 0;
    int32_t costCount = 0;
    std::vector<TagItemInfo> rewardItems;
    RetrieveRewardType type = RetrieveRewardType::Perfect;
};

/// All that the player can have back. There is one such activity, without a row in a table.
struct ActivityRetrieveRewardSynItem : IActivityItem
{
    using Rewards = std::vector<ActivityRetrieveRewardSubItemData>;

    std::string id;
    std::string userId;
    int64_t lastSingleTime = 0;
    std::vector<std::shared_ptr<ActivityRetrieveRewardSynSubItem>> subList;
    std::string m_ActivityDes; // empty: the usual text

    const std::string& Id() const { return id; }
    ActivityMainType MainType() const override { return ActivityMainType::RETRIEVE_REWARD; }
    std::string CfgId() const override { return "ActivityRetrieveRewardSynItem"; }
    std::string Title() const override;
    std::string Icon() const override { return "huodong_014"; }
    std::string Icon2() const override { return {}; }
    bool Open() const override { return !subList.empty(); }

    std::string Description() const;
    /// What he has taken already stands last.
    Rewards RewardsOf(RetrieveRewardType type) const;
};
RECORD_FIELDS(ActivityRetrieveRewardSynItem, id, userId, lastSingleTime, subList, m_ActivityDes)

class ActivityRetrieveRewardDataHolder : public PSingleton<ActivityRetrieveRewardDataHolder>
{
public:
    bool Syn(const DataSyn::MsgDataSyn& record) { return dataSingletHolder.Syn(record); }

    /// None while the server offers nothing.
    std::shared_ptr<ActivityRetrieveRewardSynItem> GetSingle() const { return dataSingletHolder.get(); }
    /// The same as a list.
    std::vector<std::shared_ptr<ActivityRetrieveRewardSynItem>> GetItemList() const;
    /// "801001:5;1:2000" as two rewards.
    static std::vector<TagItemInfo> GetRewards(std::string_view text);

    SynDataSingleHolder<ActivityRetrieveRewardSynItem> dataSingletHolder;
};
