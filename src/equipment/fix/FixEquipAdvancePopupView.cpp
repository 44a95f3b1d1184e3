/*
 * Two pop-ups that set a piece of equipment before its rise beside the same piece after it, one
 * for quality and one for stars. Show passes the item along as view data, InitData reads it back,
 * and Fill draws both heads and the attribute rows. The state after is worked out as one step
 * above the item's own, so the item must still stand as it was before the rise.
 */
#include "equipment/fix/FixEquipAdvancePopupView.h"

#include "engine/ui/Layout.h"
#include "engine/ui/Pictures.h"
#include "equipment/fix/AttrLevelUpItem.h"
#include "equipment/fix/SimpleEquipItem.h"
#include "ui/UIManager.h"

COMPONENT_TYPE(FixEquipAdvancePopupView) {}
COMPONENT_TYPE(FixEquipAwakenPopupView) {}

FixEquipAdvancePopupView* FixEquipAdvancePopupView::Show(const Data& item)
{
    return UIManager::Instance().ShowView<FixEquipAdvancePopupView>({.data = item});
}

void FixEquipAdvancePopupView::InitViewProperty()
{
    SetTipsProperty();
    Property().showMode = UIViewShowMode::DoNothing;
    Property().colliderEvent = [] {}; // only its button closes it
}

void FixEquipAdvancePopupView::OnBindViewElements()
{
    OnClick("offset/Btn_Challenge", [this] { Close(); });
}

void FixEquipAdvancePopupView::InitData(const ViewData& data)
{
    // Without an item nothing is filled in.
    if (const Data item = Read<Data>(data))
    {
        Fill(*item);
    }
}

void FixEquipAdvancePopupView::Fill(const FixEquipItemData& item)
{
    SimpleEquipItem::Of(*Find("offset/AirtifactHead/before")).UpdateView(item.IconPath(), item.Name(), item.Quality());
    SimpleEquipItem::Of(*Find("offset/AirtifactHead/after"))
        .UpdateView(item.IconPath(), item.Name(), item.Quality() + 1);
    AttrLevelUpItem::ShowRows(*Find<Table>("offset/Table"), Id, item, item.PlusNextQualityPropertyList());
    Find<Sprite>("Zt")->SetSpriteName("ZT_JinHuaChengGong");
}

void FixEquipAdvancePopupView::OnShowView()
{
    // The content, with the button that closes the view, stays hidden for the first 1.1 seconds.
    constexpr float SecondsOfTitle = 1.1f;
    Find("offset")->SetActive(false);
    CallLater(SecondsOfTitle, [this] { Find("offset")->SetActive(true); });
}

void FixEquipAdvancePopupView::OnHideView()
{
    // A view hidden within those 1.1 seconds would otherwise still have its content switched on by
    // the waiting call.
    CancelAllCalls();
}

// --- stars

FixEquipAwakenPopupView* FixEquipAwakenPopupView::Show(const Data& item)
{
    return UIManager::Instance().ShowView<FixEquipAwakenPopupView>({.data = item});
}

void FixEquipAwakenPopupView::Fill(const FixEquipItemData& item)
{
    SimpleEquipItem& before = SimpleEquipItem::Of(*Find("offset/AirtifactHead/before"));
    before.UpdateView(item.IconPath(), item.Name(), item.Quality());
    before.ShowStar(item.Star());
    SimpleEquipItem& after = SimpleEquipItem::Of(*Find("offset/AirtifactHead/after"));
    // Awakening changes icon and name, so these come from the config here, while the quality
    // stays. An item with 2 stars shows 2 before and 3 after.
    after.UpdateView(item.EquipCfg().awakenIconId, item.EquipCfg().awakenName, item.Quality());
    after.ShowStar(item.Star() + 1);
    AttrLevelUpItem::ShowRows(*Find<Table>("offset/Table"), FixEquipAdvancePopupView::Id, item,
                              item.PlusNextStarPropertyList());
    Find<Sprite>("Zt")->SetSpriteName("ZT_ShengXingChengGong");
}
