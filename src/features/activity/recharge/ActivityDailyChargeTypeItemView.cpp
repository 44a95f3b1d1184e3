/*
 * Shows one activity for charged gold: head, countdown and a scrolling list of goals. Refresh
 * drops goals without a row, sorts the rest and hands each to a row component.
 */
#include "activity/recharge/ActivityDailyChargeTypeItemView.h"

#include "activity/centre/ActivityHead.h"
#include "engine/ui/ScrollView.h"

#include <algorithm>

ActivityDailyChargeTypeItemView::ActivityDailyChargeTypeItemView()
    : ActivityItemView(ActivityUtil::commonTitleTemplatePath, ActivityUtil::commonContainerTemplatePath)
{
}

void ActivityDailyChargeTypeItemView::HideAllSubItem()
{
    m_tiers.Hide();
    ActivityItemView::HideAllSubItem();
}

void ActivityDailyChargeTypeItemView::Refresh()
{
    const auto row = baseItem->Cfg();
    ActivityHead::Show(Title(), *row);
    ActivityHead::CountDown(Title(), baseItem->cfgId, row->version, ActivityUtil::PeriodOf(*row));

    ReportIfEmpty();
    auto tiers = WithRow(baseItem->subItemList);
    // The sorting reads Cfg() unchecked, so tiers may hold just goals with a row. Being stable, it
    // leaves goals of equal sort in the record's order.
    std::ranges::stable_sort(tiers, {}, [](const auto& tier) { return tier->Cfg()->sort; });
    m_tiers.Show(*UIUtility::Find(Content(), "offset/ScrollView/Grid"), tiers,
                 [this](ActivityDailyChargeTypeSubItemComponent& shown, const auto& tier)
                 { shown.UpdateView(baseItem->cfgId, *tier); });
    UIUtility::Find<engine::ScrollView>(Content(), "offset/ScrollView")->ResetPosition();
}
