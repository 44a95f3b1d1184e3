/*
 * Fills one cell of a store with a commodity: icon, name, price, currency and sold-out mark, and
 * decides what a tap does. SetData follows the commodity's id to its table row and from there to
 * the item's row; the cell is drawn only if both exist. It can be called again on the same cell to
 * show another commodity or a new count.
 */
#include "shop/store/PartCommodity.h"

#include "core/ErrorBox.h"
#include "engine/ui/Label.h"
#include "hero/RoleMgr.h"
#include "items/widgets/PartItemIcon.h"
#include "protocol/ItemBag/ItemBag.pb.h"
#include "shop/store/StoreDetailLogic.h"
#include "shop/store/StoreItemHolder.h"
#include "shop/store/StoreTables.h"
#include "shop/store/StoreWidgets.h"
#include "tables/chineseString/ChineseString.h"
#include "tables/items/ItemCfgHelper.h"
#include "ui/UIMsgTips.h"
#include "ui/UIUtility.h"
#include "util/CodeText.h"

COMPONENT_TYPE(PartCommodity) {}

using engine::Label;
using UIUtility::Find;

namespace
{

/// Somebody of the player's could use it now.
bool IsHot(int32_t item)
{
    // Pieces are hot when some role can be composed from them, equipment when some role can wear
    // it. Other item types never are.
    switch (ItemCfgHelper::GetItemTypeById(item))
    {
    case ItemBag::Piece:
        return !RoleMgr::GetRoleIdsByCanComposeId(item).empty();
    case ItemBag::HeroEquip:
        return !RoleMgr::GetRoleIdsByCanWearId(item).empty();
    default:
        return false;
    }
}

} // namespace

void PartCommodity::SetData(const CommodityData& commodity, bool isBought)
{
    m_currentID = commodity.id;
    const auto row = commodity.cfg();
    const auto item = row ? ItemCfgHelper::GetConfig(row->goodsId) : nullptr;
    // The id is already stored by now, but the widgets keep what they showed. The box here is only
    // for a missing item, since cfg() reports a missing commodity row itself.
    if (!item)
    {
        if (row)
        {
            GameUtil::ShowError("item配置表错误：没有id为" + std::to_string(row->goodsId) + Text(TextKey::AmongItems));
        }
        return;
    }
    PartItemIcon& icon = StoreWidgets::IconOf(*Owner(), false);
    icon.SetData(row->goodsId, row->count);
    icon.HotActive(IsHot(row->goodsId));
    Find<Label>(*Owner(), "name")->SetText(StoreWidgets::NameOf(*item));
    Find<Label>(*Owner(), "Cost")->SetText(std::to_string(row->cost));
    StoreWidgets::ShowCurrency(*Owner(), "CostType", row->costType);
    StoreWidgets::ShowSellOut(*Owner(), commodity.count < 1, isBought);
    // The tap works on copies of id and stock taken now. When the count falls from 1 to 0 later,
    // SetData has to run again before a tap gives the sold-out message.
    UIUtility::SetClick(*Owner(), "",
                        [id = commodity.id, isSoldOut = commodity.count < 1]
                        {
                            if (isSoldOut)
                            {
                                UIMsgTips::Show(ChineseCfgHelper::Instance().GetString("COMMODITY_SELL_OUT"));
                            }
                            else
                            {
                                StoreDetailLogic::Instance().ShowView(id);
                            }
                        });
}
