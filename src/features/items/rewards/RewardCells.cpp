/*
 * Lays a list of rewards out as cells made from one template, each dressed by a short-lived
 * GoodsCell.
 */
#include "items/rewards/RewardCells.h"

#include "engine/ui/Layout.h"
#include "engine/ui/Widget.h"
#include "items/rewards/GoodsCell.h"
#include "ui/UIPoolManager.h"
#include "ui/UITableExtension.h"

void RewardCells::Show(engine::SceneObject& container, const std::vector<TagItemInfo>& rewards, ViewID view,
                       float scale)
{
    // A table added here is found by the next call, so the container gets just one.
    auto* const layout = container.Get<engine::LayoutContainer>();
    UITableExtension::UpdateContainer<engine::Widget>(
        layout ? layout : container.Add<engine::Table>(), rewards,
        UIPoolManager::Instance().GetUITemplate("Assets/Prefab/UI/MainCity/ItemBag/Cell_1.prefab", view),
        [scale](const TagItemInfo& reward, const engine::Widget& cell)
        {
            GoodsCell goods(cell.Owner());
            cell.Owner()->SetName("Cell_" + std::to_string(reward.itemID));
            goods.SetData(reward.itemID, reward.itemNum);
            goods.SetPressShowTips(true, reward.itemID);
            // Cells may be left from an earlier list, so a selection is taken off.
            goods.SetSelectStatus(false);
            goods.SetScale(scale);
        },
        true);
}
