/*
 * Fills and drives a dialog that buys a chosen number of one goods row. The row, the count and the
 * purchase itself live in the FragmentBuyLogic singleton; the view keeps only the item icon and
 * the buy button's original caption. Binding comes first, since OnShowView uses both of these. The
 * count buttons write to the singleton and then redraw count and cost through RefreshCount.
 */
#include "shop/store/FragmentBuyView.h"

#include "engine/ui/Label.h"
#include "engine/ui/Pictures.h"
#include "items/widgets/PartItemIcon.h"
#include "shop/store/FragmentBuyLogic.h"
#include "shop/store/StoreTables.h"
#include "shop/store/StoreWidgets.h"
#include "tables/items/ItemCfg.h"
#include "ui/ClickAndHold.h"
#include "util/CodeText.h"

COMPONENT_TYPE(FragmentBuyView) {}

void FragmentBuyView::OnBindViewElements()
{
    // Kept before OnShowView can overwrite this same label with the sold-out text, so that a later
    // showing can put the caption back.
    m_buyText = Find<Label>("offset/BtnBuy/Label")->Text();
    m_item = PartItemIcon::GetItemIcon(Find("offset/item/Part_GoodsItem"), true, false);
    const auto bindCount = [this](const char* button, int32_t (*count)(const FragmentBuyLogic&))
    {
        UIUtility::SetClickAndHold(*Owner(), button,
                                   [this, count]
                                   {
                                       // The new count is worked out from the singleton at each
                                       // call, so repeated calls go on from the latest count, not
                                       // from the one at binding time.
                                       FragmentBuyLogic::Instance().SetBuyCount(count(FragmentBuyLogic::Instance()));
                                       RefreshCount();
                                   });
    };
    bindCount("offset/ChangeNum/BtnReduce", [](const FragmentBuyLogic& now) { return now.BuyCount() - 1; });
    bindCount("offset/ChangeNum/BtnAdd", [](const FragmentBuyLogic& now) { return now.BuyCount() + 1; });
    bindCount("offset/ChangeNum/BtnMax", [](const FragmentBuyLogic& now) { return now.MaxBuyCount(); });
    OnClick("offset/BtnBuy", [] { FragmentBuyLogic::Instance().Buy(); });
    OnClick("offset/BtnClose", [this] { Close(); });
}

void FragmentBuyView::OnShowView()
{
    const FragmentBuyLogic& purchase = FragmentBuyLogic::Instance();
    const auto& row = purchase.cfg();
    if (!row)
    {
        return Close();
    }
    const auto item = StoreWidgets::GoodsOf(row->goodsId);
    if (!item)
    {
        return;
    }
    m_item->SetData(row->goodsId, 0);
    Find<Label>("offset/item/Name")->SetText(StoreWidgets::NameOf(*item));
    Find<Label>("offset/item/Count")->SetText(StoreWidgets::OwnedText(row->goodsId));
    Find<Label>("offset/Spit")->SetText(item->description);
    StoreWidgets::ShowCurrency(*Owner(), "offset/Buy/costType", row->costType);
    // A row with exchangeTime 0 gets no button for the maximum.
    Find("offset/ChangeNum/BtnMax")->SetActive(row->exchangeTime != 0);
    const bool isLeft = purchase.MaxBuyCount() > 0;
    Find<Sprite>("offset/BtnBuy")->SetSpriteName(isLeft ? "btn_ok" : "btn_19");
    Find<Label>("offset/BtnBuy/Label")->SetText(isLeft ? m_buyText : Text(TextKey::AllExchanged));
    RefreshCount();
}

void FragmentBuyView::RefreshCount()
{
    const FragmentBuyLogic& purchase = FragmentBuyLogic::Instance();
    Find<Label>("offset/ChangeNum/num")->SetText(std::to_string(purchase.BuyCount()));
    // Widened before multiplying: a cost of 50000 times a count of 50000 is 2500000000, more than
    // an int32_t holds. The row is dereferenced unchecked, which relies on OnShowView having
    // closed the dialog when there was none.
    Find<Label>("offset/Buy/Cost")->SetText(std::to_string(int64_t{purchase.cfg()->cost} * purchase.BuyCount()));
}
