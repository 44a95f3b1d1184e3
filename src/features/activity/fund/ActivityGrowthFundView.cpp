/*
 * Fills the fund page with one line per gift and hides those lines along with the page.
 */
#include "activity/fund/ActivityGrowthFundView.h"

ActivityGrowthFundView::ActivityGrowthFundView()
    : ActivityFundPageView("Assets/Prefab/UI/MainCity/Activity/UI_GrowthFundPanel1.prefab", "AlreadyBuy")
{
}

void ActivityGrowthFundView::HideAllSubItem()
{
    m_gifts.Hide();
    ActivityFundPageView::HideAllSubItem();
}

void ActivityGrowthFundView::ShowList()
{
    // A copy, so that dropping gifts without a row, which ShowItem() can't take, leaves the record
    // whole.
    auto gifts = baseItem->subItemList;
    std::erase_if(gifts, [](const auto& gift) { return !gift->GiftCfg(); });
    m_gifts.Show(*UIUtility::Find(Content(), "Scroll View/Grid"), gifts,
                 [this](ActivityGrowthFundPartItem& row, const auto& gift) { row.ShowItem(*baseItem, *gift); });
}
