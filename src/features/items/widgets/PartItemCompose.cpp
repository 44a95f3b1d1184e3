/*
 * Fills two slots from a material's recipe: the material with owned and needed in place of its
 * name, and the product, if asked, with how many can be made.
 */
#include "items/widgets/PartItemCompose.h"

#include "items/widgets/ItemSlot.h"
#include "playerdata/GameData.h"
#include "tables/items/ItemCfgHelper.h"
#include "ui/UIUtility.h"

#include <algorithm>
#include <fmt/format.h>

COMPONENT_TYPE(PartItemCompose) {}

using ItemNameSpace::ItemSlot;

void PartItemCompose::OnWake()
{
    m_Mate = ItemSlot::Create(UIUtility::Find(*Owner(), "mate"));
    m_New = ItemSlot::Create(UIUtility::Find(*Owner(), "new"));
}

void PartItemCompose::SetData(int32_t mateId, bool isShowNewCount)
{
    const auto recipe = ItemCfgHelper::GetItemComposeCfg(mateId);
    if (!recipe || !m_Mate || !m_New)
    {
        return;
    }
    const int32_t owned = GameData::Instance().GetItemCountByModelId(mateId);
    const int32_t needed = recipe->mate1Count;
    m_Mate->UpdateWithData({mateId});
    // Has to follow UpdateWithData, which writes the item's own name into the same label.
    m_Mate->SetName(owned < needed ? fmt::format("[ff0000]{}[-][ffffff]/{}[-]", owned, needed)
                                   : fmt::format("{}/{}", owned, needed));
    // Rounds down: 25 owned at 10 each make 2. The divisor is at least 1, in case a recipe needs
    // 0.
    m_New->UpdateWithData({recipe->id, isShowNewCount ? owned / std::max(needed, 1) : 0});
}
