/*
 * Lets the player choose how many of a stack to sell and shows the total for it. Stack and count
 * live in SellItemLogic: the buttons change the count there through SetCount, and Refresh reads
 * both back for the labels. A bag sync runs Refresh too, and the view closes when the stack is
 * gone or the sell event arrives.
 */
#include "items/screens/UISellItemView.h"

#include "core/UIEventMgr.h"
#include "engine/ui/Label.h"
#include "items/screens/SellItemLogic.h"
#include "items/widgets/PartItemIcon.h"
#include "net/DataSynHelper.h"
#include "playerdata/ItemBagDataHolder.h"
#include "playerdata/ItemEvents.h"
#include "playerdata/tagItemData.h"
#include "tables/items/ItemCfg.h"
#include "tables/items/ItemCfgHelper.h"
#include "ui/ClickAndHold.h"

#include <fmt/format.h>

COMPONENT_TYPE(UISellItemView) {}

void UISellItemView::InitViewProperty()
{
    Property().showMode = UIViewShowMode::NeedBackgroundView;
    Property().colliderMode = UIViewColliderMode::WithBg;
}

void UISellItemView::OnBindViewElements()
{
    m_icon = PartItemIcon::GetItemIcon(Find("offset/Item"), true, false);
    m_name = Find<Label>("offset/Name");
    m_owned = Find<Label>("offset/Owned");
    m_price = Find<Label>("offset/Price");
    m_count = Find<Label>("offset/Count");
    m_total = Find<Label>("offset/Total");
    // The count is read from the logic at each call, so repeated steps build on the latest value.
    UIUtility::SetClickAndHold(*Owner(), "offset/MinusButton",
                               [this] { SetCount(SellItemLogic::Instance().Count() - 1); });
    UIUtility::SetClickAndHold(*Owner(), "offset/PlusButton",
                               [this] { SetCount(SellItemLogic::Instance().Count() + 1); });
    // The view sets no limits of its own: this passes INT32_MAX and the minus button may pass 0,
    // and SetCount hands both to the logic unchanged.
    OnClick("offset/MaxButton", [this] { SetCount(INT32_MAX); });
    OnClick("offset/SellButton", [] { SellItemLogic::Instance().Sell(); });
    OnClick("offset/CloseButton", [this] { Close(); });
}

void UISellItemView::OnShowView()
{
    untilHidden += UIEventMgr::Register(SellItemEvent::SellItem, [this] { Close(); });
    untilHidden += DataSynHelper::WhenSynced<ItemBagDataHolder>([this] { Refresh(); });
    Refresh();
}

void UISellItemView::SetCount(int32_t count)
{
    SellItemLogic::Instance().SetCount(count);
    Refresh();
}

void UISellItemView::Refresh()
{
    const SellItemLogic& sale = SellItemLogic::Instance();
    const auto stack = sale.Stack();
    // A sync may have removed the stack while the dialog was open, and everything below reads from
    // it.
    if (!stack)
    {
        Close();
        return;
    }
    const auto item = ItemCfgHelper::GetConfig(stack->modelId);
    m_icon->SetData(stack->modelId, 0);
    m_name->SetText(item->name);
    m_owned->SetText(std::to_string(stack->count));
    m_price->SetText(std::to_string(item->sellPrice));
    m_count->SetText(fmt::format("{}/{}", sale.Count(), stack->count));
    // Widened before multiplying: 50000 pieces at 100000 each make 5000000000, more than 32 bits
    // hold.
    m_total->SetText(std::to_string(int64_t{item->sellPrice} * sale.Count()));
}
