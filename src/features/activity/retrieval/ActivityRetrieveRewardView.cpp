/*
 * Runs the page with its two tabs, one for each offer. m_type says which offer is shown; a tab
 * changes it and calls Refresh, which sets the matching toggle and fills the rows from RewardsOf.
 */
#include "activity/retrieval/ActivityRetrieveRewardView.h"

#include "activity/centre/ActivityHead.h"
#include "engine/ui/Toggle.h"
#include "ui/UIUtility.h"

using engine::Toggle;
using UIUtility::Find;

namespace
{

constexpr const char* PerfectTab = "offset/BtnPerfect";
constexpr const char* NormalTab = "offset/BtnOrdinary";

} // namespace

ActivityRetrieveRewardView::ActivityRetrieveRewardView()
    : ActivityItemView(ActivityUtil::commonTitleTemplatePath, ActivityUtil::RetrieveRewardTitleTemplatePath)
{
}

void ActivityRetrieveRewardView::OnBind()
{
    // Refresh sets no countdown on this page, so the background of the time is hidden.
    Find(Title(), "bg_time")->SetActive(false);
    BindOffer(PerfectTab, RetrieveRewardType::Perfect);
    BindOffer(NormalTab, RetrieveRewardType::Normal);
}

void ActivityRetrieveRewardView::BindOffer(const char* path, RetrieveRewardType type)
{
    auto* const tab = Find<Toggle>(Content(), path);
    tab->onChanged.Set(
        [this, tab, type]
        {
            // The tab being switched off is ignored by its value. The comparison with m_type stops
            // a change that Refresh itself causes through SetValue from calling Refresh again.
            if (tab->Value() && m_type != type)
            {
                m_type = type;
                Refresh();
            }
        });
}

void ActivityRetrieveRewardView::HideAllSubItem()
{
    m_rows.Hide();
    // The page starts with the perfect offer the next time it is shown.
    m_type = RetrieveRewardType::Perfect;
    ActivityItemView::HideAllSubItem();
}

void ActivityRetrieveRewardView::Refresh()
{
    ActivityHead::Show(Title(), baseItem->Description(), baseItem->Title(), "Activity/head_green");
    Find<Toggle>(Content(), m_type == RetrieveRewardType::Perfect ? PerfectTab : NormalTab)->SetValue(true);
    m_rows.Show(*Find(Content(), "offset/Scroll View/Table"), baseItem->RewardsOf(m_type),
                [](ActivityRetrieveRewardItem& row, const auto& data) { row.ShowItem(data); });
}
