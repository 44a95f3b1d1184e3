/*
 * Fills a cell with the hero's own piece of equipment, which the bond itself supplies, so the
 * member's id goes unused.
 */
#include "hero/bonds/PartFettersFixEquipItem.h"

#include "equipment/FixEquipCfg.h"
#include "equipment/FixNormEquipDataItemHolder.h"
#include "hero/bonds/FetterHeroAndFixEquip.h"
#include "items/BaseQualityInfo.h"

COMPONENT_TYPE(PartFettersFixEquipItem) {}

void PartFettersFixEquipItem::Show(const IBaseFetter& bond, int32_t)
{
    // Null for a bond of another class; then, as without a row or a piece, the cell stays as it
    // was.
    const auto* own = dynamic_cast<const FetterHeroAndFixEquip*>(&bond);
    const auto row = own ? own->FixEquipCfg() : nullptr;
    const auto piece = own ? own->Norm() : nullptr;
    if (row && piece)
    {
        SetIcon(row->iconId);
        SetName(row->name);
        SetLevel(piece->level);
        SetStar(piece->star);
        SetQuality(BaseQualityInfo::Instance(piece->quality, QualityInfoType::COMMON).GetColortBG());
        GrayAll(false);
    }
}
