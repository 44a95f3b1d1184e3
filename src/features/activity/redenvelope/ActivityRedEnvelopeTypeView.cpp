/*
 * Fills the page of the daily gold envelopes from baseItem. Refresh redraws it in three parts: the
 * head with its countdown, the envelopes, and the bottom bar with the button. A tap on an envelope
 * only shows a tip; gold is asked for through the button alone, where Claim looks at the status
 * first. The click handlers hold the item itself, not the view.
 */
#include "activity/redenvelope/ActivityRedEnvelopeTypeView.h"

#include "activity/centre/ActivityHead.h"
#include "activity/redenvelope/ActivityRedEnvelopTypeLogic.h"
#include "ui/UIExtensions.h"
#include "ui/UIMsgTips.h"
#include "ui/UIUtility.h"
#include "util/CodeText.h"
#include "util/Format.h"

#include <algorithm>
#include <boost/algorithm/string/replace.hpp>

using UIUtility::Find;
using UIUtility::SetText;

ActivityRedEnvelopeTypeView::ActivityRedEnvelopeTypeView()
    : ActivityItemView(ActivityUtil::commonTitleTemplatePath, ActivityUtil::redEnvelopeContainerTemplatePath)
{
}

void ActivityRedEnvelopeTypeView::Refresh()
{
    ShowHead();
    ShowPackets();
    ShowBottom();
}

void ActivityRedEnvelopeTypeView::ShowHead() const
{
    const auto row = baseItem->Cfg();
    const int32_t share = ActivityRedEnvelopeTypeSubCfgHelper::Instance().GetDiscountByDay(baseItem->day);
    // The table's text carries a literal "10%" that stands in for the day's share: with a share of
    // 30 it reads "30%". A text without "10%" is shown as it is.
    ActivityHead::Show(Title(), boost::replace_all_copy(row->titleBG, "10%", std::to_string(share) + "%"), row->bgTitle,
                       row->bg);
    ActivityHead::CountDown(Title(), baseItem->SavingPeriod());
}

void ActivityRedEnvelopeTypeView::ShowPackets() const
{
    constexpr size_t Packets = 7;
    auto& entries = baseItem->subItemList;
    // Sorts the item's own list in place, so that index and node agree: the earliest day goes to
    // Item_0.
    std::ranges::sort(entries, {}, [](const auto& entry) { return entry->day; });
    // Entries past the seventh aren't shown; with fewer than seven, the other nodes are left as
    // they are.
    for (size_t i = 0; i < std::min(entries.size(), Packets); ++i)
    {
        ShowPacket(*Find(Content(), "offset/RedPacket/Item_" + std::to_string(i)), *entries[i]);
    }
}

void ActivityRedEnvelopeTypeView::ShowPacket(SceneObject& packet, const ActivityRedEnvelopeTypeSubItem& entry) const
{
    // On day 3 the envelopes of days 1 to 3 show their count, and that of day 4 shows TimeNotTo
    // with an empty label.
    const bool isReached = baseItem->day >= entry.day;
    SetText(packet, "Label", isReached ? std::to_string(entry.count) : std::string());
    SetText(packet, "time", FormatText(Text(TextKey::RedEnvelopeDay), entry.day));
    Find(packet, "TimeNotTo")->SetActive(!isReached);
    // isReached is fixed when the envelope is drawn, while the reward state and the days are read
    // at the tap.
    UIUtility::SetClick(
        packet, "",
        [item = baseItem, isReached]
        { UIMsgTips::Show(GetClickTips(item->CanGainReward(), isReached, item->TotalDay() - item->day)); });
}

std::string ActivityRedEnvelopeTypeView::GetClickTips(bool canGainReward, bool timeReach, int32_t dayDistance)
{
    // The order matters: gold that can be had now comes before all else, even on an envelope whose
    // day hasn't come. The distance stops at 0, so day 8 of 7 doesn't give -1.
    return canGainReward ? Text(TextKey::TapToTakeRedEnvelope)
           : !timeReach  ? Text(TextKey::TooFewLoginDays)
                         : FormatText(Text(TextKey::RedEnvelopeInDays), std::max(0, dayDistance));
}

void ActivityRedEnvelopeTypeView::ShowBottom() const
{
    SceneObject& bottom = *Find(Content(), "offset/Bottem");
    // Day 5 of 7 leaves 2; 0 or less counts as open today.
    const int32_t left = baseItem->TotalDay() - baseItem->day;
    SetText(bottom, "CurrentDay", FormatText(Text(TextKey::CurrentLoginDay), baseItem->day));
    SetText(bottom, "Distance",
            left < 1 ? Text(TextKey::RedEnvelopesOpenToday) : FormatText(Text(TextKey::LoginDaysLeft), left));
    SetText(bottom, "Accumulate", FormatText(Text(TextKey::RedEnvelopeGold), baseItem->goldCount));
    SetText(bottom, "Btn_Receive/Label", Text(baseItem->istaken ? TextKey::AlreadyTaken : TextKey::TakeRedEnvelopes));
    // The button stays bound after the gold is taken; Claim then answers with a tip.
    UIUtility::SetClick(bottom, "Btn_Receive", [item = baseItem] { Claim(item); });
}

void ActivityRedEnvelopeTypeView::Claim(const std::shared_ptr<ActivityRedEnvelopeTypeItem>& item)
{
    switch (item->GetRewardStatus())
    {
    case ActivityStatus::Finish:
        return UIMsgTips::Show(TextKey::RewardIsTaken);
    case ActivityStatus::ConditionNotMatch:
        return UIMsgTips::Show(TextKey::TooEarlyToTake);
    case ActivityStatus::CanTake:
        // With no gold saved there is nothing to ask the server for.
        return item->goldCount == 0 ? UIMsgTips::Show(TextKey::NoGoldToTake)
                                    : ActivityRedEnvelopTypeLogic::GainRedEnvelopeReward(item);
    }
}
