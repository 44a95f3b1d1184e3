/*
 * Shows an activity's things to do, with the head and the countdown above them. The base stores
 * the item before it calls Refresh, which then fills everything anew from the item's row and its
 * goals.
 */
#include "activity/daily/ActivityDailyTypeItemView.h"

#include "activity/centre/ActivityHead.h"
#include "activity/centre/ActivityMainLogic.h"
#include "engine/ui/ScrollView.h"
#include "ui/UIUtility.h"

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
    // Just a log line; an empty list is still handed on below.
    ReportIfEmpty();
    // The targets get the daily kind's own claim request, not the one that the count kind sends.
    m_tiers.Show(*UIUtility::Find(Content(), "offset/ScrollView/Grid"),
                 ActivityTargets(*baseItem, ActivityMainLogic::SendGainReqDaily));
    UIUtility::Find<engine::ScrollView>(Content(), "offset/ScrollView")->ResetPosition();
}
