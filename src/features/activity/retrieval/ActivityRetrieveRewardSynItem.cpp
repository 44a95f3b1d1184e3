/*
 * Turns the server's record of missed modes into the offers that the page lists. RewardsOf picks
 * the entries worth showing, OfferOf takes the normal or the perfect half of each, and GetRewards
 * reads the reward text into items.
 */
#include "activity/retrieval/ActivityRetrieveRewardSynItem.h"

#include "activity/centre/ActivityReward.h"
#include "util/CodeText.h"

#include <algorithm>

namespace
{

// Both offers of an entry share one istaken, so taking either marks both as taken.
ActivityRetrieveRewardSubItemData OfferOf(const ActivityRetrieveRewardSynSubItem& entry, RetrieveRewardType type)
{
    const bool isPerfect = type == RetrieveRewardType::Perfect;
    return {.cfgId = std::to_string(entry.id),
            .isTaken = entry.istaken,
            .costId = isPerfect ? entry.perfectType : entry.normalType,
            .costCount = isPerfect ? entry.perfectCost : entry.normalCost,
            .rewardItems =
                ActivityRetrieveRewardDataHolder::GetRewards(isPerfect ? entry.perfectReward : entry.normalReward),
            .type = type};
}

} // namespace

std::string ActivityRetrieveRewardSynItem::Title() const
{
    return Text(TextKey::RewardRetrieval);
}

std::string ActivityRetrieveRewardSynItem::Description() const
{
    return m_ActivityDes.empty() ? Text(TextKey::RetrievalExplained) : m_ActivityDes;
}

ActivityRetrieveRewardSynItem::Rewards ActivityRetrieveRewardSynItem::RewardsOf(RetrieveRewardType type) const
{
    Rewards rewards;
    for (const auto& entry : subList)
    {
        // A mode played 1 time of 3 is listed and one played 3 of 3 isn't, unless its reward has
        // been taken: that one stays as finished.
        if (entry->istaken || entry->count < entry->maxCount)
        {
            rewards.push_back(OfferOf(*entry, type));
        }
    }
    // Stable, so the server's order holds within both groups: taken A, open B, taken C, open D
    // become B, D, A, C.
    std::ranges::stable_partition(rewards, [](const auto& reward) { return !reward.isTaken; });
    return rewards;
}

std::vector<std::shared_ptr<ActivityRetrieveRewardSynItem>> ActivityRetrieveRewardDataHolder::GetItemList() const
{
    const auto item = GetSingle();
    return item ? std::vector{item} : std::vector<std::shared_ptr<ActivityRetrieveRewardSynItem>>();
}

std::vector<TagItemInfo> ActivityRetrieveRewardDataHolder::GetRewards(std::string_view text)
{
    return ActivityReward::ReadItems(text, ':');
}
