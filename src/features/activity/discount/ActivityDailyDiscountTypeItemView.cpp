/*
 * Draws the page of a discount activity. Refresh fills the head and the countdown, picks the tip
 * by whether there is new stock each day, then hands the activity and one entry to each component.
 * It needs baseItem to have a table row, since it dereferences that row without a check.
 */
#include "activity/discount/ActivityDailyDiscountTypeItemView.h"

#include "activity/centre/ActivityHead.h"
#include "tables/chineseString/ChineseString.h"
#include "ui/UIExtensions.h"
#include "ui/UIUtility.h"

ActivityDailyDiscountTypeItemView::ActivityDailyDiscountTypeItemView()
    : ActivityItemView(ActivityUtil::commonTitleTemplatePath, ActivityUtil::dailyDiscountContainerTemplatePath)
{
}

void ActivityDailyDiscountTypeItemView::HideAllSubItem()
{
    m_goods.Hide();
    ActivityItemView::HideAllSubItem();
}

void ActivityDailyDiscountTypeItemView::Refresh()
{
    const auto row = baseItem->Cfg();
    ActivityHead::Show(Title(), *row);
    ActivityHead::CountDown(Title(), baseItem->cfgId, row->version, ActivityUtil::PeriodOf(*row));
    UIUtility::SetText(
        Content(), "offset/Tips",
        ChineseCfgHelper::Instance().GetString(row->isRefresh ? "DiscountRefreshTips" : "DiscountNotRefreshTips"));
    ReportIfEmpty();
    // ShowGoods dereferences the row of its entry unchecked, which is why the list passes through
    // WithRow first.
    m_goods.Show(*UIUtility::Find(Content(), "offset/Scroll View/Grid"), WithRow(baseItem->subItemList),
                 [this](ActivityDailyDiscountComponent& goods, const auto& subItem)
                 { goods.UpdateData(baseItem, subItem); });
}
