/*
 * Fills one cell of the market with a bundle. ShowItem decides whether the offer still runs, then
 * wires the buttons and fills icons, price and end time. The bundle comes from the caller, but the
 * score comes from PrecisionMarketRefreshData, so that has to be up to date before a cell is
 * filled. Clicks go to PrecisionMarketMainLogic with the bundle's group.
 */
#include "shop/market/PrecisionMarketPartItem.h"

#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "items/widgets/PartItemIcon.h"
#include "shop/market/PrecisionMarketMainLogic.h"
#include "shop/market/TargetSellRecord.h"
#include "tables/items/ItemCfgHelper.h"
#include "ui/UIMsgTips.h"
#include "ui/UITableExtension.h"
#include "util/CodeText.h"
#include "util/Format.h"
#include "util/TimeUtil.h"

#include <algorithm>

COMPONENT_TYPE(PrecisionMarketPartItem) {}

namespace
{

// finishTime is in seconds while GetDateByStamp takes milliseconds, hence the factor.
std::string EndTime(const BenefitItems& bundle)
{
    const LocalTime time = TimeUtil::GetDateByStamp(bundle.finishTime * TimeUtil::ONE_SECOND_MILLIS);
    return FormatText(Text(TextKey::BundleEndsAt), time.year, time.month, time.day, time.hour, time.minute,
                      time.second);
}

std::string AmountOf(int32_t score)
{
    return std::to_string(score) + Text(TextKey::MoneyUnit);
}

PartItemIcon* CreateIcon(engine::SceneObject& parent, const TagItemInfo&)
{
    return PartItemIcon::GetItemIcon(&parent);
}

// Sets the scale and the press behaviour before the item itself. An item without a row in the
// tables has no tip to show, so pressing its icon names the missing ID instead. The handler copies
// the ID because it outlives the item passed in.
void ShowIcon(const TagItemInfo& item, PartItemIcon& icon)
{
    constexpr float Scale = 0.8f;
    icon.SetScale(Scale);
    icon.bPressShowTip = ItemCfgHelper::GetConfig(item.itemID) != nullptr;
    if (!icon.bPressShowTip)
    {
        icon.ItemOnPress = [id = item.itemID](bool isPressed)
        {
            if (isPressed)
            {
                UIMsgTips::Show("没有ID为" + std::to_string(id) + "的配置");
            }
        };
    }
    icon.SetData(item.itemID, item.itemNum);
}

} // namespace

void PrecisionMarketPartItem::ShowItem(const BenefitItems& bundle)
{
    // The division drops the fraction, so a bundle lasts through its final second: with finishTime
    // 100 and a server time of 100999 ms, 100 < 100 is false and the cell stays.
    const bool isOver = bundle.finishTime < TimeUtil::GetServerTime() / TimeUtil::ONE_SECOND_MILLIS;
    Owner()->SetActive(!isOver);
    if (isOver)
    {
        return;
    }
    // The handlers copy the group and not the bundle, which may be gone by the time of the click.
    UIUtility::SetClick(*Owner(), "BtnReceive",
                        [group = bundle.itemGroupId] { PrecisionMarketMainLogic::Claim(group); });
    UIUtility::SetClick(*Owner(), "BtnRecharge",
                        [group = bundle.itemGroupId] { PrecisionMarketMainLogic::Charge(group); });
    ShowItemList(bundle);
    SetText("GiftName", bundle.title);
    ShowPrice(bundle);
    SetText("EndTime", EndTime(bundle));
    ShowBtnState(bundle);
}

void PrecisionMarketPartItem::ShowItemList(const BenefitItems& bundle) const
{
    auto* const grid = UIUtility::Find<engine::Grid>(*Owner(), "Scroll View/Grid");
    UITableExtension::ClearRecycleComs(grid); // an icon keeps its tip until it is back in the pool
    UITableExtension::UpdateContainer<PartItemIcon>(grid, PrecisionMarketMainLogic::GetRewardItems(bundle.itemIds),
                                                    CreateIcon, ShowIcon);
}

// The score pays at most the whole price: at a price of 100, a score of 30 deducts 30 and a score
// of 250 deducts 100.
void PrecisionMarketPartItem::ShowPrice(const BenefitItems& bundle) const
{
    const int32_t score = PrecisionMarketRefreshData::Instance().CurScore();
    SetText("Price/Num", AmountOf(bundle.recharge));
    SetText("Deductible/Num", AmountOf(std::min(bundle.recharge, score)));
}

// Exactly one of the two buttons is active. At a price of 100, a score of 30 leaves 70 to charge;
// from 100 on, the bundle can be claimed. The label is then zero or negative, but its button is
// hidden.
void PrecisionMarketPartItem::ShowBtnState(const BenefitItems& bundle) const
{
    const int32_t missing = bundle.recharge - PrecisionMarketRefreshData::Instance().CurScore();
    UIUtility::Find(*Owner(), "BtnReceive")->SetActive(missing <= 0);
    UIUtility::Find(*Owner(), "BtnRecharge")->SetActive(missing > 0);
    SetText("BtnRecharge/Label", Text(TextKey::ChargeStillNeeded) + AmountOf(missing));
}

void PrecisionMarketPartItem::SetText(const char* label, const std::string& text) const
{
    UIUtility::Find<engine::Label>(*Owner(), label)->SetText(text);
}
