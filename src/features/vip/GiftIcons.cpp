/*
 * Turns a list of items, or a gift id resolved through the common gift table, into pooled icons
 * under a layout container.
 */
#include "vip/GiftIcons.h"

#include "engine/ui/Layout.h"
#include "items/widgets/PartItemIcon.h"
#include "ui/GameUtil.h"
#include "vip/ComGiftCfg.h"

void ShowItemIcons(engine::LayoutContainer& list, const std::vector<TagItemInfo>& items, float scale)
{
    // Without this a second call would append to the icons of the first.
    GameUtil::DeleteAllChildrenToCommonPool(list.Owner());
    for (const TagItemInfo& item : items)
    {
        PartItemIcon* const icon = PartItemIcon::GetItemIcon(list.Owner());
        icon->bPressShowTip = true;
        icon->SetScale(scale);
        icon->SetData(item.itemID, item.itemNum);
    }
    // The layout runs once, after the last icon has its scale and data.
    list.LayOutNow();
}

void ShowGiftIcons(engine::LayoutContainer& list, const std::string& giftId, float scale)
{
    ShowItemIcons(list, ComGiftCfgHelper::ItemsOf(giftId), scale);
}
