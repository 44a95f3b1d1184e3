/*
 * Shows the two month cards with their days left and binds their buttons. OnBind sets the clicks
 * that stay the same: the rules, and giving a card to a friend. Refresh draws what depends on the
 * table and the player's records, and binds the purchase buttons anew because their action depends
 * on the days left.
 */
#include "activity/monthcard/ActivityTimeCardTypeItemView.h"

#include "activity/ActivityUtil.h"
#include "activity/centre/ActivityMainLogic.h"
#include "activity/monthcard/ActivityTimeCardRuleView.h"
#include "engine/scene/SceneObject.h"
#include "ui/UIExtensions.h"
#include "ui/UIMsgTips.h"
#include "ui/UIUtility.h"
#include "util/CodeText.h"
#include "util/Format.h"
#include "vip/cards/SendCardFriendLogic.h"

#include <functional>

using engine::SceneObject;
using UIUtility::Find;

namespace
{

constexpr const char* NormalCard = "offset/bg_monthcard1";
constexpr const char* ExtrCard = "offset/bg_monthcard2";

int32_t DaysLeft(const ActivityTimeCardTypeItem::SubItem& card)
{
    // A card never had and one that has run out both give 0, so callers need only one check.
    return card ? card->dayLeft : 0;
}

void ShowGold(SceneObject& area, const ActivityTimeCardTypeSubItemCfg& card)
{
    UIUtility::SetText(area, "DayReceive", FormatText(card.desc1, card.gold));
    Find(area, "DayReceive/number")->SetActive(false); // the text has it
}

/// Tells who has as many days as one can have.
void BindPurchase(SceneObject& button, const ActivityTimeCardTypeItem& cards,
                  const ActivityTimeCardTypeSubItemCfg& card, TextKey refusal)
{
    // The product is copied, so the click doesn't depend on the card's row staying in memory.
    const auto buy = [product = card.chargeType] { ActivityMainLogic::BuyMonthCardReq(product, {}); };
    const auto refuse = [refusal] { UIMsgTips::Show(refusal); };
    // The choice is made now and not at the click, so Refresh must run again when the days change.
    // With a limit of 180, 179 days left still buys and 180 refuses. The cast gives both arms one
    // type, as two lambdas never share one.
    UIUtility::SetClick(button, {}, cards.HasAllDays(card) ? std::function<void()>(refuse) : buy);
}

} // namespace

ActivityTimeCardTypeItemView::ActivityTimeCardTypeItemView()
    : ActivityItemView(ActivityUtil::PartMonthCardTitleTemplatePath, ActivityUtil::PartMonthCardContainerTemplatePath)
{
}

void ActivityTimeCardTypeItemView::OnBind()
{
    // Makes a click handler that carries its own copy of the card; None opens the rules at their
    // top.
    const auto showRules = [](MonthCardType card) { return [card] { ActivityTimeCardRuleView::Show(card); }; };
    UIUtility::SetClick(Title(), "BtnRule", showRules(MonthCardType::None));
    UIUtility::SetClick(*Find(Content(), NormalCard), "bg1/btn_details1", showRules(MonthCardType::Normal));
    UIUtility::SetClick(*Find(Content(), ExtrCard), "bg1/btn_details2", showRules(MonthCardType::Extr));
    // Reads baseItem at the click and not at binding, so it passes on the item of that moment.
    UIUtility::SetClick(Title(), "BtnGive", [this] { SendCardFriendLogic::Show(baseItem); });
}

void ActivityTimeCardTypeItemView::Refresh()
{
    UIUtility::SetText(Title(), "DescLabel", baseItem->Cfg()->subTitle);
    const auto normal = baseItem->GetNormalCfg();
    // A card that isn't in the table has its area hidden, and the method that fills the area is
    // skipped because it needs a row.
    Find(Content(), NormalCard)->SetActive(normal != nullptr);
    if (normal)
    {
        ShowNormalCard(*normal);
    }
    const auto extr = baseItem->GetExtrCfg();
    Find(Content(), ExtrCard)->SetActive(extr != nullptr);
    if (extr)
    {
        ShowExtrCard(*extr);
    }
}

void ActivityTimeCardTypeItemView::ShowNormalCard(const ActivityTimeCardTypeSubItemCfg& card) const
{
    SceneObject& area = *Find(Content(), NormalCard);
    const int32_t days = DaysLeft(baseItem->GetNormalItem());
    ShowGold(area, card);
    UIUtility::SetText(area, "ResidualTime1",
                       days < 1 ? Text(TextKey::CardNotBought) : FormatText(Text(TextKey::CardDaysLeft), days));
    Find(area, "active")->SetActive(false);
    // This card can be prolonged, so its button stays while days are left and only changes its
    // label. At the limit the button is still there but shows the refusal.
    UIUtility::SetText(area, "btn_buy1/Label", Text(days < 1 ? TextKey::Buy : TextKey::Renew));
    BindPurchase(*Find(area, "btn_buy1"), *baseItem, card, TextKey::MonthCardIsFull);
}

void ActivityTimeCardTypeItemView::ShowExtrCard(const ActivityTimeCardTypeSubItemCfg& card) const
{
    SceneObject& area = *Find(Content(), ExtrCard);
    const int32_t days = DaysLeft(baseItem->GetExtrItem());
    ShowGold(area, card);
    // Here the button gives way to the active mark as soon as a day is left. The three calls set
    // both states, because the same objects are drawn again on later refreshes.
    Find(area, "ContinuedTime")->SetActive(days < 1);
    Find(area, "btn_buy2")->SetActive(days < 1);
    Find(area, "active")->SetActive(days >= 1);
    UIUtility::SetText(area, "btn_buy2/Label", Text(TextKey::Buy));
    BindPurchase(*Find(area, "btn_buy2"), *baseItem, card, TextKey::EternalCardIsFull);
}
