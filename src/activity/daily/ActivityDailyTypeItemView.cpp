/*
 * Shows the daily goals of one activity under its head and countdown. Refresh reads the activity's
 * row, has TargetsOf sort the goals and PresentTarget turn each into an ActivityTier, and hands
 * the result to m_tiers. Cfg() is dereferenced unchecked on this way, so the activity and each
 * goal that comes out of WithRow need a row.
 */
#include "activity/daily/ActivityDailyTypeItemView.h"

#include "activity/centre/ActivityHead.h"
#include "activity/centre/ActivityMainLogic.h"
#include "activity/centre/ActivityReward.h"
#include "activity/centre/ActivityRows.h"
#include "engine/ui/ScrollView.h"
#include "ui/UIUtility.h"
#include "util/Format.h"

#include <algorithm>
#include <tuple>

namespace
{

ActivityTier PresentTarget(const ActivityDailyTypeItem& item, const ActivityDailyTypeSubItem& subItem)
{
    const auto row = subItem.Cfg();
    return {.text = FormatText(row->title, row->count),
            .count = subItem.count,
            .needed = row->count,
            .isTaken = subItem.taken,
            .goToType = row->goToType,
            .gift = ActivityReward::TextOf(item.cfgid, item.Cfg()->version, row->id, row->giftId),
            .claim = [activity = item.cfgid, id = std::to_string(row->id), own = row->giftId]
            { ActivityMainLogic::SendGainReqDaily(activity, id, own); }};
}

std::vector<ActivityTier> TargetsOf(const ActivityDailyTypeItem& item)
{
    auto subItems = WithRow(item.subItemList);
    // Tuples compare from left to right, and false comes before true. So goals ready to take lead,
    // unfinished ones follow and taken ones end the list, each group ordered by sort.
    std::ranges::stable_sort(subItems, {},
                             [](const auto& subItem)
                             { return std::tuple(subItem->taken, !subItem->CanTake(), subItem->Cfg()->sort); });
    std::vector<ActivityTier> targets;
    for (const auto& subItem : subItems)
    {
        targets.push_back(PresentTarget(item, *subItem));
    }
    return targets;
}

} // namespace

ActivityDailyTypeItemView::ActivityDailyTypeItemView()
    : ActivityItemView(ActivityUtil::commonTitleTemplatePath, ActivityUtil::commonContainerTemplatePath)
{
}

void ActivityDailyTypeItemView::HideAllSubItem()
{
    m_tiers.Hide();
    ActivityItemView::HideAllSubItem();
}

void ActivityDailyTypeItemView::Refresh()
{
    const auto row = baseItem->Cfg();
    ActivityHead::Show(Title(), *row);
    ActivityHead::CountDown(Title(), baseItem->cfgid, row->version, ActivityUtil::PeriodOf(*row));
    m_tiers.Show(*UIUtility::Find(Content(), "offset/ScrollView/Grid"), TargetsOf(*baseItem));
    UIUtility::Find<engine::ScrollView>(Content(), "offset/ScrollView")->ResetPosition();
}
