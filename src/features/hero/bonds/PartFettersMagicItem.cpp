/*
 * Fills a cell with a magic weapon: picture, name and frame come from the item's configuration,
 * the level from the player's item or from the bond.
 */
#include "hero/bonds/PartFettersMagicItem.h"

#include "hero/bonds/FetterWithSteps.h"
#include "hero/bonds/FettersHelper.h"
#include "items/BaseQualityInfo.h"
#include "playerdata/tagItemData.h"
#include "protocol/ItemBag/ItemBag.pb.h"
#include "tables/items/ItemCfgHelper.h"
#include "util/Numbers.h"

COMPONENT_TYPE(PartFettersMagicItem) {}

void PartFettersMagicItem::Show(const IBaseFetter& bond, int32_t item)
{
    if (const auto row = ItemCfgHelper::GetConfig(item))
    {
        SetIcon(row->icon);
        SetName(row->name);
        SetQuality(BaseQualityInfo::Instance(row->quality, QualityInfoType::COMMON).GetColortBG());
    }
    const auto level = FettersHelper::GetMagicItemByModelId(item)->getExtendAttr(ItemBag::Magic_Level);
    const auto* steps = dynamic_cast<const FetterWithSteps*>(&bond);
    // The item's own level comes first, then the one in the bond's condition, and 1 for a bond
    // without steps.
    SetLevel(level ? ParseInt(*level) : steps ? steps->Cfg()->SubConditionLv() : 1);
    // This goes by the bond and not by possession: a weapon that the player has is grey too while
    // the bond is closed.
    GrayAll(!bond.IsActive());
}
