/*
 * Opens two views through the view manager, both with the tips property and a show mode of
 * DoNothing. The popup receives the piece as view data and works out the step itself: a piece of
 * quality 3 shows Lv.3 and Lv.4, so it has to come as it was before.
 */
#include "equipment/fix/FixEquipGrowupViews.h"

#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "equipment/fix/AttrLevelUpItem.h"
#include "ui/UIManager.h"

#include <fmt/format.h>

COMPONENT_TYPE(FixEquipGrowupView) {}
COMPONENT_TYPE(FixEquipGrowupPopupView) {}

FixEquipGrowupView* FixEquipGrowupView::Show()
{
    return UIManager::Instance().ShowView<FixEquipGrowupView>();
}

void FixEquipGrowupView::InitViewProperty()
{
    SetTipsProperty();
    Property().showMode = UIViewShowMode::DoNothing;
}

FixEquipGrowupPopupView* FixEquipGrowupPopupView::Show(const Data& item)
{
    return UIManager::Instance().ShowView<FixEquipGrowupPopupView>({.data = item});
}

void FixEquipGrowupPopupView::InitViewProperty()
{
    SetTipsProperty();
    Property().showMode = UIViewShowMode::DoNothing;
}

void FixEquipGrowupPopupView::OnBindViewElements()
{
    OnClick("offset/Btn_Challenge", [this] { Close(); });
}

void FixEquipGrowupPopupView::InitData(const ViewData& data)
{
    // A null piece leaves labels and table untouched.
    if (const Data item = Read<Data>(data))
    {
        Find<Label>("offset/GrowUpLevel/before")->SetText(fmt::format("Lv.{}", item->Quality()));
        Find<Label>("offset/GrowUpLevel/after")->SetText(fmt::format("Lv.{}", item->Quality() + 1));
        // Only the quality differs between the two sides; level and star stay, so the rows show
        // what the quality alone brings.
        AttrLevelUpItem::ShowRows(*Find<Table>("offset/Table"), Id, *item, item->PlusNextQualityPropertyList());
    }
}
