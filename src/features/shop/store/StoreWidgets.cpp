/*
 * Small helpers that fill parts of cells and dialogs: icons, names, owned counts and the sold-out
 * stamp. They keep no state of their own; what must last, such as an icon already made, is found
 * again in the cell.
 */
#include "shop/store/StoreWidgets.h"

#include "engine/scene/Collider.h"
#include "engine/ui/Pictures.h"
#include "engine/ui/Tween.h"
#include "items/BaseQualityInfo.h"
#include "items/widgets/PartItemIcon.h"
#include "playerdata/GameData.h"
#include "tables/items/ItemCfg.h"
#include "tables/items/ItemCfgHelper.h"
#include "ui/GameUtil.h"
#include "ui/UIMsgTips.h"
#include "ui/UIUtility.h"
#include "util/CodeText.h"

void StoreWidgets::ShowCurrency(engine::SceneObject& root, std::string_view path, int32_t currency)
{
    GameUtil::LoadItemIcon(UIUtility::Find<engine::Picture>(root, path), std::to_string(currency));
}

PartItemIcon& StoreWidgets::IconOf(engine::SceneObject& cell, bool showsTip)
{
    engine::SceneObject* const place = UIUtility::Find(cell, "CurItem");
    // A cell that is filled again keeps its icon, so icons do not pile up below "CurItem". The
    // choice of showsTip therefore counts only on the first call for a cell.
    auto* icon = place->GetInSubtree<PartItemIcon>(true);
    if (!icon)
    {
        icon = PartItemIcon::GetItemIcon(place, true, false);
        icon->bPressShowTip = showsTip;
        UIUtility::Find<engine::BoxCollider>(*icon->Owner(), "")->SetEnabled(showsTip);
    }
    return *icon;
}

std::shared_ptr<const BaseItemCfg> StoreWidgets::GoodsOf(int32_t item)
{
    const auto row = ItemCfgHelper::GetConfig(item);
    if (!row)
    {
        UIMsgTips::Show("配置表错误：物品表没有物品id为" + std::to_string(item) + Text(TextKey::AmongGoods));
    }
    return row;
}

std::string StoreWidgets::OwnedText(int32_t item)
{
    return Text(TextKey::YouOwn) + std::to_string(GameData::Instance().GetItemCountByModelId(item)) +
           Text(TextKey::EquipmentUnit);
}

std::string StoreWidgets::NameOf(const BaseItemCfg& item)
{
    // The "[-]" ends the colour begun before the name, so that text appended after it is not
    // tinted.
    return BaseQualityInfo::Instance(item.quality, QualityInfoType::COMMON).GetColor() + item.name + "[-]";
}

void StoreWidgets::ShowSellOut(engine::SceneObject& cell, bool isSoldOut, bool isNew)
{
    auto* const stamp = UIUtility::Find<engine::TweenScale>(cell, "SellOut");
    stamp->Owner()->SetActive(isSoldOut);
    UIUtility::Find(cell, "SellOut/Quad")->SetActive(isNew);
    if (isNew)
    {
        // Rewound first, since the stamp may have played already in this cell and would otherwise
        // start from its end.
        stamp->ResetToStart();
        stamp->PlayForward();
    }
    else
    {
        // Puts the stamp in its final size and stops it, so a cell reused in the middle of the
        // animation does not go on moving.
        stamp->JumpToEnd();
        stamp->SetEnabled(false);
    }
}
