/*
 * Opens boxes from one stack and works out what that costs. Show remembers only the stack's ID,
 * and Stack looks it up in the bag at each call, so the other methods see the current count.
 * BatchSize finds how many boxes can be paid for; UseTreasureBoxHandler checks a given count
 * against the same costs and then sends the request.
 */
#include "items/screens/UseTreasureBoxLogic.h"

#include "core/ScriptOverride.h"
#include "items/NetMsg_ItemBag.h"
#include "items/screens/ItemGainLogic.h"
#include "items/screens/UIUseTreasureBoxView.h"
#include "playerdata/GameData.h"
#include "playerdata/ItemBagDataHolder.h"
#include "playerdata/tagItemData.h"
#include "playerdata/tagPlayerData.h"
#include "tables/ItemUseEffect/ItemUseEffectCfg.h"
#include "tables/items/ItemCfg.h"
#include "tables/items/ItemCfgHelper.h"
#include "ui/GameUtil.h"
#include "ui/UIManager.h"
#include "ui/UIMsgBox.h"
#include "ui/UIMsgTips.h"
#include "util/CodeText.h"
#include "util/Format.h"

#include <algorithm>

using CONFIG_ItemUseEffect::ItemUseEffectCfg;

namespace
{

/// What the player has of it is enough for so many boxes.
int64_t BoxesFor(int64_t owned, int32_t perBox)
{
    // A price of 0 or less sets no limit, which also avoids a division by zero. Otherwise the
    // result rounds down: 7 owned at 2 per box are enough for 3.
    return perBox > 0 ? owned / perBox : INT32_MAX;
}

/// Only the first thing that is missing.
void OfferSource(const BaseItemCfg& missing)
{
    UIMsgBox::Show(FormatText(Text(TextKey::AskToGetMissingItem), missing.name), "", eMsgBoxType::MB_YESNO,
                   [item = missing.id](eMsgBoxType answer)
                   {
                       // Yes leaves the box dialog open, so the player can go on there once he has
                       // the item.
                       if (answer == eMsgBoxType::MB_YES)
                       {
                           ItemGainLogic::Show(item, 0);
                       }
                       else
                       {
                           UIManager::Instance().CloseView<UIUseTreasureBoxView>();
                       }
                   });
}

} // namespace

void UseTreasureBoxLogic::Show(const std::string& stack)
{
    SCRIPT_OVERRIDE("UseTreasureBoxLogic", "Show", stack);
    const auto box = ItemBagDataHolder::Instance().GetItemDataByDbId(stack);
    // The row is checked here because the view reads it without a check of its own.
    if (box && ItemCfgHelper::GetConfig(box->modelId))
    {
        Instance().m_stackId = stack;
        UIManager::Instance().ShowView<UIUseTreasureBoxView>();
    }
}

std::shared_ptr<tagItemData> UseTreasureBoxLogic::Stack() const
{
    return ItemBagDataHolder::Instance().GetItemDataByDbId(m_stackId);
}

int32_t UseTreasureBoxLogic::BatchSize() const
{
    const auto stack = Stack();
    const auto cost = stack ? ItemUseEffectCfg::GetByKey(std::to_string(stack->modelId)) : nullptr;
    if (!cost)
    {
        return 1;
    }
    const tagPlayerData& player = *GameData::MainRole();
    // The scarcest cost decides. With 10 boxes, 500 coins at 100 each and 12 of an item at 4 each,
    // the count goes from min(10, 5) to 3.
    int64_t count = std::min(
        {int64_t{stack->count}, BoxesFor(player.Coin(), cost->NeedCoin()), BoxesFor(player.Gold(), cost->NeedGold())});
    for (const auto& [item, perBox] : cost->NeedItemMap())
    {
        count = std::min(count, BoxesFor(GameData::Instance().GetItemCountByModelId(item), perBox));
    }
    // At least 1, even if nothing can be paid for: the handler then gets a valid count and can
    // tell the player what he lacks.
    return static_cast<int32_t>(std::max<int64_t>(count, 1));
}

void UseTreasureBoxLogic::UseTreasureBoxHandler(int32_t count) const
{
    if (count < 1)
    {
        UIMsgTips::Show(TextKey::CountIsTooSmall);
        return;
    }
    const auto stack = Stack();
    const auto cost = stack ? ItemUseEffectCfg::GetByKey(std::to_string(stack->modelId)) : nullptr;
    // Gold is checked before coins, and the first check that returns true ends the call without a
    // request. The products are computed in 64 bits, as a large count times a price may not fit
    // into 32.
    if (!cost || GameUtil::checkEnoughByType(eSpecialItemId::Gold, int64_t{count} * cost->NeedGold()) ||
        GameUtil::checkEnoughByType(eSpecialItemId::Coin, int64_t{count} * cost->NeedCoin()))
    {
        return;
    }
    for (const auto& [item, perBox] : cost->NeedItemMap())
    {
        // Three boxes at 4 each need 12, so with 11 owned the item's source is offered and nothing
        // is sent.
        if (GameData::Instance().GetItemCountByModelId(item) < int64_t{count} * perBox)
        {
            return OfferSource(*ItemCfgHelper::GetConfig(item));
        }
    }
    NetMsg_ItemBag::UseItemRequest(stack->id, count);
}
