/*
 * Puts item icons into the dungeon's windows, either one into a holder or a whole list into a
 * grid. Both ways end in ShowItem, so each icon reacts to a press in the same manner.
 */
#include "guild/dungeon/GroupCopyItemIcons.h"

#include "items/widgets/PartItemIcon.h"
#include "ui/UITableExtension.h"

namespace
{

void ShowItem(const TagItemInfo& item, PartItemIcon& icon)
{
    icon.bPressShowTip = true;
    icon.SetData(item.itemID, item.itemNum);
}

} // namespace

void GroupCopyItemIcons::ShowOne(engine::SceneObject& holder, int32_t item, float scale)
{
    PartItemIcon* icon = nullptr;
    for (const engine::SceneObject* const child : holder.Children())
    {
        icon = icon ? icon : child->Get<PartItemIcon>();
    }
    // An icon is made only when no child has one, so showing another item in the same holder
    // reuses the first icon found.
    icon = icon ? icon : PartItemIcon::GetItemIcon(&holder);
    if (icon)
    {
        ShowItem({.itemID = item}, *icon);
        icon->SetScale(scale);
    }
}

void GroupCopyItemIcons::ShowAll(engine::LayoutContainer* list, const std::vector<TagItemInfo>& items)
{
    UITableExtension::UpdateContainer<PartItemIcon>(
        list, items, [](engine::SceneObject& parent, const TagItemInfo&) { return PartItemIcon::GetItemIcon(&parent); },
        ShowItem);
}
