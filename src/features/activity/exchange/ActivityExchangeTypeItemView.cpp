/*
 * Draws the page of an exchange activity. Refresh fills the head and the countdown, then drops,
 * sorts and shows the exchanges, whose own components draw the details. The order depends on what
 * the player owns at that moment, so it is worked out anew on each Refresh.
 */
#include "activity/exchange/ActivityExchangeTypeItemView.h"

#include "activity/centre/ActivityHead.h"
#include "activity/centre/ActivityModifyDataHolder.h"
#include "engine/ui/ScrollView.h"
#include "util/Numbers.h"

#include <algorithm>

namespace
{

bool StandsBefore(const std::shared_ptr<ActivityExchangeTypeSubItem>& a,
                  const std::shared_ptr<ActivityExchangeTypeSubItem>& b)
{
    const int32_t order = ActivityUtil::SortActivityStatus(a->CalStatus(), b->CalStatus());
    // Equal states fall back to the id as a number, so 9 stands before 10; compared as text, "10"
    // would come first.
    return order != 0 ? order < 0 : ParseInt(a->cfgId) < ParseInt(b->cfgId);
}

} // namespace

ActivityExchangeTypeItemView::ActivityExchangeTypeItemView()
    : ActivityItemView(ActivityUtil::commonTitleTemplatePath, ActivityUtil::commonContainerTemplatePath)
{
}

void ActivityExchangeTypeItemView::HideAllSubItem()
{
    m_exchanges.Hide();
    ActivityItemView::HideAllSubItem();
}

void ActivityExchangeTypeItemView::Refresh()
{
    const auto row = baseItem->Cfg();
    ActivityHead::Show(Title(), *row);
    const auto changed = ActivityModifyDataHolder::Instance().GetActivityViceTime(baseItem->cfgId, row->version);
    // A changed period, where there is one, takes precedence over the table's.
    ActivityHead::CountDown(Title(), changed.value_or(row->ExchangePeriod()));

    ReportIfEmpty();
    // A copy of the list, so that dropping and sorting leave the player's data as it was; the
    // entries themselves are shared.
    auto exchanges = baseItem->subItemList;
    // Without this, an exchange missing from the table would be shown with the empty row that Cfg
    // makes up.
    std::erase_if(exchanges, [](const auto& exchange)
                  { return !ActivityExchangeTypeSubCfgHelper::Instance().ContainsKey(exchange->cfgId); });
    std::ranges::sort(exchanges, StandsBefore);
    m_exchanges.Show(*UIUtility::Find(Content(), "offset/ScrollView/Grid"), exchanges,
                     [this](ActivityExchangeSubItemComponent& shown, const auto& exchange)
                     { shown.UpdateView(baseItem->cfgId, exchange); });
    UIUtility::Find<engine::ScrollView>(Content(), "offset/ScrollView")->ResetPosition();
}
