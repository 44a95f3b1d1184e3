/*
 * Makes a click on the cell's Bg open the item's source screen; the handler reads m_ItemID when
 * clicked, so ShowItem may come after waking.
 */
#include "magic/MagicCostItem.h"

#include "items/screens/ItemGainLogic.h"
#include "ui/UIUtility.h"

COMPONENT_TYPE(MagicCostItem) {}

void MagicCostItem::OnWake()
{
    UIUtility::SetClick(*Owner(), "Bg", [this] { ItemGainLogic::Show(m_ItemID, 0); });
}
