/*
 * Rebuilds a list of gift icons: old children go to the common pool, then each item of the gift
 * gets an icon.
 */
#include "vip/GiftIcons.h"

#include "engine/ui/Layout.h"
#include "items/widgets/PartItemIcon.h"
#include "ui/GameUtil.h"
#include "vip/ComGiftCfg.h"

void ShowGiftIcons(engine::LayoutContainer& list, const std::string& giftId, float scale)
{
    GameUtil::DeleteAllChildrenToCommonPool(list.Owner());
    for (const TagItemInfo& item : ComGiftCfgHelper::ItemsOf(giftId))
    {
        PartItemIcon* const icon = PartItemIcon::GetItemIcon(list.Owner());
        icon->bPressShowTip = true;
        icon->SetScale(scale);
        icon->SetData(item.itemID, item.itemNum);
    }
    // Laid out once at the end, when the icons have their scale and data.
    list.LayOutNow();
}
