#include "shop/store/StoreWidgets.h"

#include "engine/scene/Collider.h"
#include "engine/ui/Pictures.h"
#include "engine/ui/Tween.h"
#include "items/BaseQualityInfo.h"
#include "items/widgets/PartItemIcon.h"
#include "tables/items/ItemCfg.h"
#include "ui/GameUtil.h"
#include "ui/UIUtility.h"

void StoreWidgets::ShowCurrency(engine::SceneObject& root, std::string_view path, int32_t currency)
{
    GameUtil::LoadItemIcon(UIUtility::Find<engine::Picture>(root, path), std::to_string(currency));
}

PartItemIcon& StoreWidgets::IconOf(engine::SceneObject& cell, bool showsTip)
{
    engine::SceneObject* const place = UIUtility::Find(cell, "CurItem");
    auto* icon = place->GetInSubtree<PartItemIcon>(true);
    if (!icon)
    {
        icon = PartItemIcon::GetItemIcon(place, true, false);
        icon->bPressShowTip = showsTip;
        UIUtility::Find<engine::BoxCollider>(*icon->Owner(), "")->SetEnabled(showsTip);
    }
    return *icon;
}

std::string StoreWidgets::NameOf(const BaseItemCfg& item)
{
    return BaseQualityInfo::Instance(item.quality, QualityInfoType::COMMON).GetColor() + item.name + "[-]";
}

void StoreWidgets::ShowSellOut(engine::SceneObject& cell, bool isSoldOut, bool isNew)
{
    auto* const stamp = UIUtility::Find<engine::TweenScale>(cell, "SellOut");
    stamp->Owner()->SetActive(isSoldOut);
    UIUtility::Find(cell, "SellOut/Quad")->SetActive(isNew);
    if (isNew)
    {
        stamp->ResetToStart();
        stamp->PlayForward();
    }
    else
    {
        stamp->JumpToEnd();
        stamp->SetEnabled(false);
    }
}
