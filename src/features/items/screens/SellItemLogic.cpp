/*
 * Holds the stack to sell and the amount chosen, and sends the sale. The stack is looked up by its
 * id each time, so a sale uses what the bag has now.
 */
#include "items/screens/SellItemLogic.h"

#include "core/ScriptOverride.h"
#include "items/NetMsg_ItemBag.h"
#include "items/screens/UISellItemView.h"
#include "playerdata/ItemBagDataHolder.h"
#include "playerdata/tagItemData.h"
#include "tables/items/ItemCfgHelper.h"
#include "ui/UIManager.h"

#include <algorithm>

void SellItemLogic::ShwoSellItemView(const std::shared_ptr<tagItemData>& stack)
{
    SCRIPT_OVERRIDE("SellItemLogic", "ShwoSellItemView", stack);
    Instance().Show(stack);
}

void SellItemLogic::Show(const std::shared_ptr<tagItemData>& stack)
{
    if (stack && ItemCfgHelper::GetConfig(stack->modelId))
    {
        m_stackId = stack->id;
        // An amount chosen for an earlier stack must not carry over.
        m_count = 1;
        UIManager::Instance().ShowView<UISellItemView>();
    }
}

std::shared_ptr<tagItemData> SellItemLogic::Stack() const
{
    return ItemBagDataHolder::Instance().GetItemDataByDbId(m_stackId);
}

int32_t SellItemLogic::Count() const
{
    const auto stack = Stack();
    // With 5 in the stack, a chosen 9 gives 5 and a chosen 0 gives 1. The stored amount stays
    // unclamped; 0 means that the stack is gone.
    return stack ? std::clamp(m_count, 1, stack->count) : 0;
}

void SellItemLogic::Sell() const
{
    if (const auto stack = Stack())
    {
        NetMsg_ItemBag::SellItemRequest(stack->modelId, Count(), stack->id);
    }
}
