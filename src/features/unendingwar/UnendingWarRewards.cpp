/*
 * Fills a container with PartRewardItem cells, one for each reward, from the pooled template that
 * belongs to the given view.
 */
#include "unendingwar/UnendingWarRewards.h"

#include "items/rewards/PartRewardItem.h"
#include "ui/UIPoolManager.h"
#include "ui/UITableExtension.h"

void UnendingWarRewards::Show(engine::LayoutContainer& container, const std::vector<TagItemInfo>& rewards, ViewID view,
                              bool hasTips, float scale)
{
    UITableExtension::UpdateContainer<PartRewardItem>(
        &container, rewards, UIPoolManager::Instance().GetUITemplate(PartRewardItem::GetPartItemTemplate(), view),
        [hasTips, scale](const TagItemInfo& reward, PartRewardItem& cell, int32_t i)
        {
            // The name carries the position, not the item's id, so two rewards of the same item
            // still get different names: the third is "Part_RewardItem_2".
            cell.Owner()->SetName("Part_RewardItem_" + std::to_string(i));
            cell.Owner()->SetLocalScale(engine::Vec3(scale));
            cell.SetData(reward.itemID, reward.itemNum, false, hasTips, false, true);
        },
        true);
}
