/*
 * Shows the stacks that StoreMgr has picked for sale, with what they bring in total, and hands the
 * sale back to StoreMgr when the player agrees. The rows and the total come from the same pass
 * over sellItemList, made each time the window is shown.
 */
#include "shop/store/UIAutoSell.h"

#include "core/ErrorBox.h"
#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Pictures.h"
#include "playerdata/tagItemData.h"
#include "shop/store/StoreMgr.h"
#include "tables/items/ItemCfgHelper.h"
#include "ui/GameUtil.h"
#include "ui/UIPoolManager.h"
#include "ui/UITableExtension.h"
#include "util/CodeText.h"

COMPONENT_TYPE(UIAutoSell) {}

namespace
{

constexpr const char* ItemRow = "Assets/Prefab/UI/MainCity/Store/Rart_AutoSellCommodityCell.prefab";

void ShowItemForSale(engine::SceneObject& row, const tagItemData& stack)
{
    const auto item = ItemCfgHelper::GetConfig(stack.modelId);
    if (!item)
    {
        // The row is left as it was; the stack adds nothing to the total either.
        GameUtil::ShowError("item配置表错误：没有id为" + std::to_string(stack.modelId) + Text(TextKey::AmongItems));
        return;
    }
    GameUtil::LoadHeadIcon(UIUtility::Find<engine::Picture>(row, "icon"), item->icon);
    UIUtility::Find<engine::Label>(row, "Label")->SetText(std::to_string(stack.count));
    UIUtility::Find<engine::Label>(row, "Label1")->SetText(item->name);
}

} // namespace

void UIAutoSell::OnBindViewElements()
{
    OnClick("BtnBuy", [] { StoreMgr::Instance().AutoSellItem(); });
    OnClick("CloseBtn", [this] { Close(); });
}

void UIAutoSell::OnShowView()
{
    int64_t total = 0;
    // The total is summed while the rows are filled, so the label can be set only after this call.
    UITableExtension::UpdateContainer<Sprite>(
        Find<Grid>("Scroll View/Grid"), StoreMgr::Instance().sellItemList(),
        UIPoolManager::Instance().GetUITemplate(ItemRow, Id),
        [&total](const std::shared_ptr<tagItemData>& stack, Sprite& row)
        {
            ShowItemForSale(*row.Owner(), *stack);
            const auto item = ItemCfgHelper::GetConfig(stack->modelId);
            // Widened before multiplying: 50,000 pieces at 50,000 each make 2,500,000,000, which
            // is more than an int32_t holds.
            total += item ? int64_t{item->sellPrice} * stack->count : 0;
        },
        true);
    Find<Label>("Buy/Cost")->SetText(std::to_string(total));
}
