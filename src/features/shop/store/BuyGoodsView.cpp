/*
 * Draws the purchase that BuyGoodsLogic holds and keeps no count of its own. Buttons change the
 * count there, and RefreshCount then reads count and cost back. Buying does not close the window;
 * the BUY_ITEM event does, as long as the window is shown.
 */
#include "shop/store/BuyGoodsView.h"

#include "core/UIEventMgr.h"
#include "engine/ui/Label.h"
#include "items/widgets/PartItemIcon.h"
#include "playerdata/ItemEvents.h"
#include "shop/store/BuyGoodsLogic.h"
#include "shop/store/StoreWidgets.h"
#include "tables/items/ItemCfgHelper.h"
#include "ui/ClickAndHold.h"

COMPONENT_TYPE(BuyGoodsView) {}

void BuyGoodsView::OnBindViewElements()
{
    constexpr float ItemScale = 0.6f;
    m_item = PartItemIcon::GetItemIcon(Find("offset/Jingyandan/wupin"), true, false);
    m_item->SetScale(ItemScale);
    BindChange("offset/Jian", -1);
    BindChange("offset/Jia", 1);
    // A change of 99 reaches the maximum from any count, since ChangeNum clamps the sum.
    BindChange("offset/BT_MAX", BuyGoodsLogic::MostAtOnce);
    OnClick("offset/Button1", [this] { Close(); });
    OnClick("offset/Button2", [] { BuyGoodsLogic::Instance().Buy(); });
}

// The change is captured by value, as the handler runs long after binding. Holding a button uses
// the same handler as a click.
void BuyGoodsView::BindChange(const char* button, int32_t change)
{
    UIUtility::SetClickAndHold(*Owner(), button,
                               [this, change]
                               {
                                   BuyGoodsLogic::Instance().ChangeNum(change);
                                   RefreshCount();
                               });
}

void BuyGoodsView::OnShowView()
{
    untilHidden += UIEventMgr::Register(ItemEventType::BUY_ITEM, BuyGoodsLogic::Hide);
    const int32_t id = BuyGoodsLogic::Instance().ItemId();
    m_item->SetData(id, 0);
    // Without a row the name, value and currency keep what they showed before, while RefreshCount
    // still runs and shows a cost of 0.
    if (const auto row = ItemCfgHelper::getConsumeCfg(id))
    {
        Find<Label>("offset/Jingyandan/Dengji")->SetText(row->name);
        Find<Label>("offset/Jingyandan/EXP/Label")->SetText("+" + std::to_string(row->value));
        StoreWidgets::ShowCurrency(*Owner(), "offset/Jingyandan/Jiage/Zuanshi", row->moneyType);
    }
    RefreshCount();
}

// Count and cost are written together, since the cost follows from the count.
void BuyGoodsView::RefreshCount()
{
    const BuyGoodsLogic& purchase = BuyGoodsLogic::Instance();
    Find<Label>("offset/Jingyandan/Shuliang/Label")->SetText(std::to_string(purchase.ItemCount()));
    Find<Label>("offset/Jingyandan/Jiage/Label")->SetText(std::to_string(purchase.Cost()));
}
