/*
 * Shows one exchange as a sum, such as item + item = reward, and starts it on a click. UpdateView
 * stores the activity and the exchange before anything is drawn, since the button's part and the
 * click handler read them again later. HideItem gives the icons back to the common pool. The
 * handler looks at the table and the limit afresh, because both may have changed since the row was
 * drawn.
 */
#include "activity/exchange/ActivityExchangeSubItemComponent.h"

#include "activity/exchange/ActivityExchangeTypeLogic.h"
#include "core/GameDebug.h"
#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "items/BaseQualityInfo.h"
#include "items/widgets/PartItemIcon.h"
#include "playerdata/GameData.h"
#include "tables/fashion/FashionTables.h"
#include "tables/items/ItemCfgHelper.h"
#include "ui/GameUtil.h"
#include "ui/UIExtensions.h"
#include "ui/UIMsgTips.h"
#include "ui/UIUtility.h"
#include "util/CodeText.h"
#include "util/Format.h"

#include <algorithm>
#include <utility>

using engine::SceneObject;
using UIUtility::Find;

COMPONENT_TYPE(ActivityExchangeSubItemComponent) {}

namespace
{

/// A needed item's place, and the sign behind it.
struct NeedSlot
{
    const char* icon;
    const char* sign;
};
// The number of entries here is the number of needs that a row can show; ShowNeeds and HideItem
// both go by it.
constexpr NeedSlot NeedSlots[] = {{"BonusDetails/OneTexture", "BonusDetails/TwoLabel"},
                                  {"BonusDetails/ThreeTexture", "BonusDetails/FourLabel"}};
constexpr const char* RewardSlot = "BonusDetails/FiveTexture";

// shownCount is separate from the goods' own count because needs pass 0 and put their numbers into
// the name instead.
void ShowIcon(SceneObject& slot, const ActivityCfgGoods& goods, int32_t shownCount, const std::string& name)
{
    PartItemIcon* const icon = PartItemIcon::GetItemIcon(&slot);
    icon->bPressShowTip = true;
    icon->SetScale(0.85f);
    icon->SetData(goods.goodsId, shownCount);
    icon->SetNameTxt(name);
    icon->NameActive(true);
}

std::string CountText(const ActivityCfgGoods& need)
{
    const int32_t owned = GameData::Instance().GetItemCountByModelId(need.goodsId);
    // With 3 owned of 10 needed this gives "[e80100]3[-][96ff00]/10[-]": only the owned part
    // changes colour, and owning exactly 10 already counts as enough.
    return FormatText("{0}{1}[-]{2}/{3}[-]", owned < need.goodsCount ? "[e80100]" : "[96ff00]", owned, "[96ff00]",
                      need.goodsCount);
}

/// In the colour of its quality; fashions with their term.
std::string NameOf(int32_t item)
{
    constexpr int32_t FashionTerms = 100;
    const auto row = ItemCfgHelper::GetConfig(item);
    if (!row)
    {
        return {};
    }
    const std::string color = BaseQualityInfo::Instance(row->quality, QualityInfoType::COMMON).GetColor();
    // A fashion's item number holds its term in the last two digits: 1234507 is looked up as
    // fashion 12345 with a term of 7 days. When the fashion table has no such key, the number is
    // an ordinary item and the remainder means nothing.
    return CONFIG_fashion::FashionCommonCfg::GetByKey(item / FashionTerms)
               ? FormatText(Text(TextKey::FashionForDays), color, row->name, item % FashionTerms)
               : FormatText("{0}{1}[-]", color, row->name);
}

} // namespace

void ActivityExchangeSubItemComponent::OnWake()
{
    UIUtility::SetClick(*Owner(), "btn_duihuan", [this] { Exchange(); });
}

void ActivityExchangeSubItemComponent::UpdateView(const std::string& activityId,
                                                  std::shared_ptr<const ActivityExchangeTypeSubItem> subItem)
{
    m_activityId = activityId;
    m_subItem = std::move(subItem);
    const auto row = m_subItem->Cfg();
    ShowNeeds(row->GetExchangeNeed());
    ShowReward(row->GetReward(activityId));
    // Comes after the needs, which switch slots on and off, so that the layout works with the
    // final set of slots.
    Find<engine::Table>(*Owner(), "BonusDetails")->LayOutNow();
    ShowButton();
}

void ActivityExchangeSubItemComponent::HideItem()
{
    for (const NeedSlot& slot : NeedSlots)
    {
        GameUtil::DeleteAllChildrenToCommonPool(Find(*Owner(), slot.icon));
    }
    GameUtil::DeleteAllChildrenToCommonPool(Find(*Owner(), RewardSlot));
}

void ActivityExchangeSubItemComponent::ShowNeeds(const std::vector<ActivityCfgGoods>& needs)
{
    constexpr engine::Color LightOrange(1, 187 / 255.0f, 0, 1);
    for (size_t i = 0; i < std::size(NeedSlots); ++i)
    {
        SceneObject& icon = *Find(*Owner(), NeedSlots[i].icon);
        engine::Label& sign = *Find<engine::Label>(*Owner(), NeedSlots[i].sign);
        // One need shows "=" after the first slot and hides the second; two needs show "+" and
        // then "=". Hiding matters because the same row can be filled again with an exchange that
        // needs fewer items.
        const bool isNeeded = i < needs.size();
        icon.SetActive(isNeeded);
        sign.Owner()->SetActive(isNeeded);
        if (isNeeded)
        {
            ShowIcon(icon, needs[i], 0, CountText(needs[i]));
            sign.SetText(i + 1 == needs.size() ? "=" : "+");
            sign.SetColor(LightOrange);
        }
    }
    // Needs beyond the slots are logged and not drawn, yet CalStatus still counts them when it
    // decides whether the player has enough.
    if (needs.size() > std::size(NeedSlots))
    {
        GameDebug::LogWithFormat(engine::LogKind::Information, "数量超出预制件支持范围哦:{0}", std::size(NeedSlots));
    }
}

void ActivityExchangeSubItemComponent::ShowReward(const ActivityCfgGoods& reward)
{
    // With goods id 0 there is nothing to draw, and the slot is left as it is.
    if (reward.goodsId != 0)
    {
        ShowIcon(*Find(*Owner(), RewardSlot), reward, reward.goodsCount, NameOf(reward.goodsId));
    }
}

void ActivityExchangeSubItemComponent::ShowButton()
{
    constexpr int32_t Unlimited = 999;
    const auto row = m_subItem->Cfg();
    // Grey stands for two cases, a used-up limit and missing items. Exchange itself tests only the
    // limit, so a lack of items is left to the server's answer.
    GameUtil::GrayTexOrSprite(Find(*Owner(), "btn_duihuan/bg_finish"),
                              m_subItem->CalStatus() != ActivityStatus::CanTake);
    // A limit of 999 or more shows the fixed text without numbers; below that, the text gets the
    // exchanges made and the limit, such as 2 and 5.
    UIUtility::SetText(*Owner(), "finish_counts",
                       row->time >= Unlimited
                           ? Text(TextKey::UnlimitedExchanges)
                           : FormatText(Text(row->isrefresh ? TextKey::ExchangedToday : TextKey::ExchangedSoFar),
                                        m_subItem->time, row->time));
}

void ActivityExchangeSubItemComponent::Exchange() const
{
    // Cfg can't reveal a missing row, as it returns an empty one with a limit of 0. Without this
    // test the player would be told that no exchanges are left.
    if (!ActivityExchangeTypeSubCfgHelper::Instance().ContainsKey(m_subItem->cfgId))
    {
        return; // the server has taken it from the table
    }
    if (m_subItem->ExchangeTimeNotMax())
    {
        return ActivityExchangeTypeLogic::RequestExchane(m_activityId, m_subItem);
    }
    UIMsgTips::Show(m_subItem->Cfg()->isrefresh ? TextKey::NoExchangesLeftToday : TextKey::NoExchangesLeft);
}
