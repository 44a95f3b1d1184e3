/*
 * Keeps which tab of the bag is open and which stack is selected, lists the stacks for that tab,
 * and carries out the buttons beside the selected one. ShowBagView sets both values before the
 * view opens, because the view reads them as it shows. The selection is held as a stack id and
 * looked up anew each time, so a stack that was sold or used up is simply not found. DeedOf
 * decides what the button does; DoDeed acts on the same answer, so label and action agree.
 */
#include "items/screens/ItemBagLogic.h"

#include "core/ScriptOverride.h"
#include "growth/levels/FastUpgradeLogic.h"
#include "hero/RoleMgr.h"
#include "items/ItemComparer.h"
#include "items/NetMsg_ItemBag.h"
#include "items/screens/ItemComposeLogic.h"
#include "items/screens/ItemGainLogic.h"
#include "items/screens/SellItemLogic.h"
#include "items/screens/UIItemBagView.h"
#include "items/screens/UseTreasureBoxLogic.h"
#include "magic/MagicMainLogic.h"
#include "playerdata/GameData.h"
#include "playerdata/ItemBagDataHolder.h"
#include "playerdata/tagItemData.h"
#include "playerdata/tagPlayerData.h"
#include "protocol/ItemBag/ItemBag.pb.h"
#include "tables/chineseString/ChineseString.h"
#include "tables/items/ItemCfg.h"
#include "tables/items/ItemCfgHelper.h"
#include "ui/UIManager.h"
#include "ui/UIMsgTips.h"

namespace
{

bool IsOnTab(const tagItemData& item, ItemBag::EItemTypeDef tab)
{
    // None doubles as the tab for all items. Apart from it and Piece, a tab takes exactly the type
    // it is named by.
    switch (tab)
    {
    case ItemBag::None:
        return item.type != ItemBag::Magic && item.type != ItemBag::SoulStone; // they have screens of their own
    case ItemBag::Piece:
        return item.type == ItemBag::Piece || item.type == ItemBag::Magic_Piece;
    default:
        return item.type == tab;
    }
}

/// The player's own equipment and heroes have no rows, and needn't be looked for.
bool IsKnown(const tagItemData& item)
{
    // The type is tested first, so the item table is asked about these types only when the model
    // id is a special fashion item.
    const bool hasNoRow =
        item.type == ItemBag::None || item.type == ItemBag::RoleEquip || item.type == ItemBag::HeroItem;
    return (!hasNoRow || ItemCfgHelper::isFashionSpecialItem(item.modelId)) && ItemCfgHelper::GetConfig(item.modelId);
}

void Say(const char* key)
{
    UIMsgTips::Show(ChineseCfgHelper::Instance().GetString(key));
}

void Compose(int32_t piece)
{
    // A piece or gem without a recipe gets a message here instead of a dialog that could do
    // nothing.
    if (ItemCfgHelper::GetItemComposeCfg(piece))
    {
        ItemComposeLogic::ShowComposeView(piece);
    }
    else
    {
        Say("COMPOSE_ERROR");
    }
}

void ShowFastUpgrade()
{
    const auto heroes = RoleMgr::Instance().ActivateHeroList();
    // With no active hero the screen is opened with the id "0"; front() of an empty list would be
    // undefined.
    FastUpgradeLogic::Show(heroes.empty() ? "0" : heroes.front()->UUID());
}

void Use(const tagItemData& item)
{
    // The row is not tested for null: DoDeed comes here only when DeedOf answered Use, and that
    // takes a consumable whose row exists.
    const auto row = ItemCfgHelper::getConsumeCfg(item.modelId);
    if (row->isUse != 1) // it is used somewhere else
    {
        return ItemGainLogic::Show(item.modelId, 0);
    }
    // The level itself is enough: with useLevel 30, level 29 is refused and level 30 goes on.
    if (GameData::MainRole()->Level() < row->useLevel)
    {
        return Say("LevelNotEnoughUse");
    }
    switch (static_cast<ConsumeType>(row->consumeType))
    {
    case ConsumeType::CONSUME_TYPE_MAGIC_STONE:
        return MagicMainLogic::Show();
    case ConsumeType::CONSUME_TYPE_EXP:
        return ShowFastUpgrade();
    case ConsumeType::CONSUME_TYPE_POWER:
    case ConsumeType::CONSUME_TYPE_VIP:
        // One piece of the stack is used at once, without a dialog. Like the treasure box below,
        // this takes the id of the stack, not the model id.
        return NetMsg_ItemBag::UseItemRequest(item.id, 1);
    case ConsumeType::CONSUME_TYPE_TREASURE_BOX:
    case ConsumeType::CONSUME_TYPE_COMMON_GOLDEXCHANGE:
        return UseTreasureBoxLogic::Show(item.id);
    case ConsumeType::CONSUME_TYPE_COMMON_SOUL:
        return Say("CommonSoul_Use");
    default:
        return Say("FUNCTION_NOT_OPEN");
    }
}

} // namespace

void ItemBagLogic::ShowBagView(ItemBag::EItemTypeDef kind)
{
    SCRIPT_OVERRIDE("ItemBagLogic", "ShowBagView", static_cast<int32_t>(kind));
    // A bag that is already on screen keeps its tab and selection, whatever kind is asked for.
    if (!UIManager::Instance().IsOnShowing(UIItemBagView::Id))
    {
        Instance().m_tab = kind;
        Instance().m_selected.clear();
        UIManager::Instance().ShowView<UIItemBagView>();
    }
}

bool ItemBagLogic::OpenTab(ItemBag::EItemTypeDef kind)
{
    if (kind == m_tab)
    {
        return false;
    }
    m_tab = kind;
    m_selected.clear();
    return true;
}

ItemBagLogic::ItemList ItemBagLogic::Items() const
{
    ItemList items = ItemBagDataHolder::Instance().GetItems([this](const tagItemData& item)
                                                            { return IsOnTab(item, m_tab) && IsKnown(item); });
    // The second argument is true on the tab for all items, where types are mixed, and false where
    // the tab narrows them.
    ItemComparer::Sort(items, m_tab == ItemBag::None);
    return items;
}

std::shared_ptr<tagItemData> ItemBagLogic::Selected() const
{
    return ItemBagDataHolder::Instance().GetItemDataByDbId(m_selected);
}

ItemBagLogic::Deed ItemBagLogic::DeedOf(const tagItemData& item)
{
    switch (item.type)
    {
    case ItemBag::Piece:
    case ItemBag::Gem:
        return Deed::Compose;
    case ItemBag::Magic:
    {
        const auto weapon = ItemCfgHelper::getMagicCfg(item.modelId);
        // A magic weapon with magicType 1 can be composed; any other, or one without a row, gets
        // no button.
        return weapon && weapon->magicType == 1 ? Deed::Compose : Deed::None;
    }
    case ItemBag::Consume:
    {
        const auto row = ItemCfgHelper::getConsumeCfg(item.modelId);
        // Any isUse but 0 counts as Use, yet Use() acts only on 1. With isUse 2 the button leads
        // through Use() to the sources of the item, the same screen that Detail opens for isUse 0.
        return row && row->isUse != 0 ? Deed::Use : Deed::Detail;
    }
    default:
        return Deed::Detail;
    }
}

void ItemBagLogic::DoDeed() const
{
    const auto item = Selected();
    // A missing stack becomes None, so the cases below may dereference the item.
    switch (item ? DeedOf(*item) : Deed::None)
    {
    case Deed::None:
        return;
    case Deed::Compose:
        return Compose(item->modelId);
    case Deed::Use:
        return Use(*item);
    case Deed::Detail:
        return ItemGainLogic::Show(item->modelId, 0);
    }
}

void ItemBagLogic::Sell() const
{
    if (const auto item = Selected())
    {
        SellItemLogic::ShwoSellItemView(item);
    }
}

void ItemBagLogic::Leave()
{
    m_tab = ItemBag::None;
    m_selected.clear();
    GameData::Instance().ResetAllItemNewState();
}
