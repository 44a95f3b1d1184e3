/*
 * Fills one row of the discount page and starts its purchase. UpdateData has to store the activity
 * and the goods first, because ShowGoods, ShowPrice and the button's handler read them from the
 * members. The table row is looked up anew in each of these, so Buy can find it gone although the
 * display still had it.
 */
#include "activity/discount/ActivityDailyDiscountComponent.h"

#include "activity/centre/ActivityMainLogic.h"
#include "engine/ui/Button.h"
#include "items/widgets/PartItemIcon.h"
#include "ui/GameUtil.h"
#include "ui/UIExtensions.h"
#include "ui/UIUtility.h"
#include "util/CodeText.h"
#include "util/Format.h"

#include <algorithm>
#include <utility>

using UIUtility::Find;
using UIUtility::SetText;

COMPONENT_TYPE(ActivityDailyDiscountComponent) {}

void ActivityDailyDiscountComponent::OnWake()
{
    UIUtility::SetClick(*Owner(), "Btn_Buy", [this] { Buy(); });
}

void ActivityDailyDiscountComponent::HideItem()
{
    GameUtil::DeleteAllChildrenToCommonPool(Find(*Owner(), "item/PartIcon"));
}

void ActivityDailyDiscountComponent::UpdateData(std::shared_ptr<ActivityDailyDiscountTypeItem> item,
                                                std::shared_ptr<ActivityDailyDiscountTypeSubItem> subItem)
{
    m_item = std::move(item);
    m_subItem = std::move(subItem);
    ShowGoods();
    ShowPrice();
}

void ActivityDailyDiscountComponent::ShowGoods()
{
    const auto row = m_subItem->Cfg();
    const ActivityCfgGoods goods = row->GetCfgGood(*m_item);
    PartItemIcon* const icon = PartItemIcon::GetItemIcon(Find(*Owner(), "item/PartIcon"));
    icon->bPressShowTip = true;
    icon->SetData(goods.goodsId, goods.goodsCount);

    // Clamped at 0: 2 bought of 5 leaves 3, and if the limit drops to 1 the result is 0, not -1,
    // which also greys the button below.
    const int32_t left = std::max(0, row->countLimit - m_subItem->count);
    // The icon supplies the name, so SetData has to run before this.
    SetText(*Owner(), "item/Name", icon->NameTxt());
    SetText(*Owner(), "item/CanBuyTime", FormatText(Text(TextKey::PurchasesLeft), left));
    SetText(*Owner(), "item/Discount/Label", row->discountIcon);
    GameUtil::GrayBtn(Find<engine::Button>(*Owner(), "Btn_Buy"), left == 0);
}

void ActivityDailyDiscountComponent::ShowPrice()
{
    const auto row = m_subItem->Cfg();
    SetText(*Owner(), "Speed/CostOriginDesc", FormatText(Text(TextKey::OriginalPrice), row->price));
    SetText(*Owner(), "Speed/CostCur", std::to_string(row->priceAfterDiscount));
    // A limit of 0 hides the badge; the label under it is still written but stays unseen.
    Find(*Owner(), "Noble")->SetActive(row->vipLimit > 0);
    SetText(*Owner(), "Noble/VipLabel", Text(TextKey::Vip) + std::to_string(row->vipLimit));
}

void ActivityDailyDiscountComponent::Buy() const
{
    const auto row = m_subItem->Cfg(); // none once the server has taken it from the table
    if (row && !GameUtil::checkEnoughByType(eSpecialItemId::Gold, row->priceAfterDiscount))
    {
        ActivityMainLogic::ActivityDailyDiscountTypeBuyItem(m_item, m_subItem);
    }
}
