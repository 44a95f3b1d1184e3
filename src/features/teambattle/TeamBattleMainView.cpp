/*
 * Draws the current page of boss cards, the score, the arrows and the page marks, all from
 * TeamBattleMainLogic and the synced player record. It draws once on showing and again after each
 * sync of the player's or the team's record, while red point events touch only the cards' marks.
 * Taps go to the logic classes, and a change of page returns through UpdateView.
 */
#include "teambattle/TeamBattleMainView.h"

#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Widget.h"
#include "navigation/RedPointManager.h"
#include "net/DataSynHelper.h"
#include "teambattle/TBTeamItemHolder.h"
#include "teambattle/TeamBattleExchangeLogic.h"
#include "teambattle/TeamBattleMainLogic.h"
#include "teambattle/TeamBattlePartBossItem.h"
#include "teambattle/UserTeamBattleDataHolder.h"
#include "ui/UIExtensions.h"
#include "ui/UIPoolManager.h"
#include "ui/UITableExtension.h"

#include <ranges>

COMPONENT_TYPE(TeamBattleMainView) {}

void TeamBattleMainView::OnBindViewElements()
{
    OnClick("offset/BtnClose", TeamBattleMainLogic::OnHideViewEvent);
    OnClick("offset/Bottem/BtnRule", TeamBattleMainLogic::OnClickRuleEvent);
    OnClick("offset/Bottem/BtnExchange", TeamBattleExchangeLogic::Show);
    OnClick("offset/PreBtn", [] { TeamBattleMainLogic::Instance().ClickLeftArrowEvent(); });
    OnClick("offset/NextBtn", [] { TeamBattleMainLogic::Instance().ClickRightArrowEvent(); });
    // The mark that is in the layout serves as the template for the page marks.
    m_pageMark = Find("offset/Tab/Tab");
}

void TeamBattleMainView::OnShowView()
{
    // Draws at once with the records at hand; the subscription then brings later ones in.
    UpdateView();
    untilHidden +=
        DataSynHelper::WhenSynced<UserTeamBattleDataHolder, TBTeamItemHolder>(TeamBattleMainLogic::FreshView);
    RedPointManager::Instance().AddRedPointEvent(RedPointType::TEAMBATTLE_FULL_MEMBER, this,
                                                 [this](const RedPointNode&) { UpdateRedPoint(); });
}

void TeamBattleMainView::UpdateView() const
{
    UpdateBossItem();
    ShowOtherView();
    UpdatePageItem();
    // Comes after UpdateBossItem, because it walks the cards which that has put into the grid.
    UpdateRedPoint();
}

void TeamBattleMainView::UpdateBossItem() const
{
    UITableExtension::UpdateContainer<TeamBattlePartBossItem>(
        Find<Grid>("offset/Grid"), TeamBattleMainLogic::Instance().HardAndMonster(),
        UIPoolManager::Instance().GetUITemplate(TeamBattlePartBossItem::Path, Id),
        [](const auto& offer, TeamBattlePartBossItem& card, int32_t place)
        {
            card.Owner()->SetName("Part_OragnizeTeamItem_" + std::to_string(place));
            card.ShowItem(offer.first, offer.second);
        },
        true);
    const auto player = UserTeamBattleDataHolder::Instance().get();
    // Reads 0 until there is a player record.
    Find<Label>("offset/Bottem/TotalPoints/num")->SetText(std::to_string(player ? player->score : 0));
}

void TeamBattleMainView::ShowOtherView() const
{
    const int32_t page = TeamBattleMainLogic::Instance().CurrentPage();
    const auto pages = static_cast<int32_t>(TeamBattleMainLogic::ShowInfo().size());
    // On page 1 of 3 only the right arrow shows, on page 3 only the left one; with one page or
    // none, neither does.
    Find("offset/PreBtn")->SetActive(page > 1);
    Find("offset/NextBtn")->SetActive(page < pages);
}

void TeamBattleMainView::UpdatePageItem() const
{
    const auto pages = static_cast<int32_t>(TeamBattleMainLogic::ShowInfo().size());
    // Pages count from 1 and the range excludes its end: three pages give 1, 2, 3. A single page
    // gives an empty range, so there are no marks.
    UITableExtension::UpdateContainer<Widget>(
        Find<Grid>("offset/Tab"), std::views::iota(1, pages > 1 ? pages + 1 : 1), m_pageMark.Get(),
        [](int32_t page, const Widget& mark)
        {
            mark.Owner()->SetName("page_" + std::to_string(page - 1));
            UIUtility::Find(*mark.Owner(), "Light")->SetActive(page == TeamBattleMainLogic::Instance().CurrentPage());
        });
}

void TeamBattleMainView::UpdateRedPoint() const
{
    const RedPointNode* const node =
        RedPointManager::Instance().GetRedPointNodeWithType(RedPointType::TEAMBATTLE_FULL_MEMBER);
    for (const SceneObject* const card : Find("offset/Grid")->Children())
    {
        // Every child of the grid must carry the card component, as the result is used unchecked.
        // Each card compares the team's difficulty with its own, so at most the matching one
        // lights up.
        card->Get<TeamBattlePartBossItem>()->UpdateRedPoint(TeamBattleMainLogic::HardID(), node && node->IsShow());
    }
}
