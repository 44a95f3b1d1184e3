/*
 * Draws the fund page that tells how many players have bought and lists the packs. The base class
 * holds the page and its item; ShowList fills the text and the rows, and HideAllSubItem hides
 * those rows before the base hides its own.
 */
#include "activity/fund/ActivityNumberPackView.h"

#include "ui/UIExtensions.h"
#include "util/CodeText.h"

ActivityNumberPackView::ActivityNumberPackView()
    : ActivityFundPageView("Assets/Prefab/UI/MainCity/Activity/UI_GrowthFundPanel2.prefab", "AlreadyBuy2")
{
}

void ActivityNumberPackView::HideAllSubItem()
{
    m_packs.Hide();
    ActivityFundPageView::HideAllSubItem();
}

void ActivityNumberPackView::ShowList()
{
    const int32_t buyers = ActivityGrowthFundHolder::Instance().GrowthFundBoughtCount();
    UIUtility::SetText(Content(), "Num", Text(TextKey::FundBuyers) + std::to_string(buyers));
    auto packs = baseItem->subItemList;
    // Works on a copy, so the page's own list stays whole. ShowItem needs a pack with a table row.
    std::erase_if(packs, [](const auto& pack) { return !pack->PackCfg(); });
    m_packs.Show(*UIUtility::Find(Content(), "Scroll View/Grid"), packs,
                 [this](ActivityNumberPackPartItem& row, const auto& pack) { row.ShowItem(*baseItem, *pack); });
}
