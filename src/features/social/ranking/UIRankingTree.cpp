/*
 * Builds the menu of rankings from the configuration table and turns a choice in it into a server
 * request. InitRankingTree has to come first, as it creates the tree and registers the click and
 * red point handlers. GotoRanking makes a choice from code, while OnClickCallback tells headings
 * from rankings and records the choice in UIRankingLogic.
 */
#include "social/ranking/UIRankingTree.h"

#include "engine/ui/ScrollView.h"
#include "navigation/RedPointManager.h"
#include "protocol/RankService/RankService.pb.h"
#include "social/ranking/NetMsg_Ranking.h"
#include "social/ranking/RankingCfg.h"
#include "social/ranking/UIRankingLogic.h"
#include "ui/UIUtility.h"
#include "ui/UTree.h"

#include <algorithm>

namespace
{

void ShowRedPoint(const UTreeItem& item, bool isShown)
{
    UIUtility::Find(*item.Owner(), "RedPoint")->SetActive(isShown);
}

} // namespace

void UIRankingTree::InitRankingTree(engine::ScrollView& menu)
{
    m_menu = &menu;
    m_tree = UIUtility::Find(*menu.Owner(), "Tree")->Add<UTree>();
    std::vector<UTree::DataPtr> entries;
    for (const auto& row : RankingCfgHelper::Instance().GetAllCfg())
    {
        entries.push_back(
            std::make_shared<UTreeData>(UTreeData{.id = row->rankId, .parentID = row->parentId, .name = row->title}));
    }
    // Both handlers keep this, so the object must not move or go away while they can be called.
    // The tree gets its entries before the red point handler is added, because that handler goes
    // through the tree's items.
    m_tree->InitData(std::move(entries), [this](const UTree::DataPtr& entry) { OnClickCallback(*entry); });
    RedPointManager::Instance().AddRedPointEvent(RedPointType::RANKING_ARENA_LIST, m_tree.Get(),
                                                 [this](const RedPointNode& node) { SetTreeRedPointState(node); });
}

void UIRankingTree::GotoRanking(eRankingType ranking) const
{
    // Before InitRankingTree there is no tree, and the call does nothing.
    if (m_tree)
    {
        m_tree->GotoTree(static_cast<int32_t>(ranking));
    }
}

void UIRankingTree::OnClickCallback(const UTreeData& entry) const
{
    // A heading is no ranking: it only resets the menu's scrolling, and nothing is requested or
    // remembered.
    if (entry.isOneTree())
    {
        return m_menu->ResetPosition();
    }
    NetMsg_Ranking::sendMainMsg(RankService::RANK_LIST, entry.id);
    UIRankingLogic::Instance().ClickAction(static_cast<eRankingType>(entry.id));
}

/// On the rankings that the server names, and on their headings.
void UIRankingTree::SetTreeRedPointState(const RedPointNode& node) const
{
    const bool isShown = node.IsShow();
    const std::vector<UTreeItem*> headings = m_tree->getOneItemList();
    for (const UTreeItem* const item : m_tree->getTwoItemList())
    {
        const UTreeData& entry = *item->Data();
        // The node's keys are ids as text, so ranking 101 is looked up as "101". Items that are
        // not named keep the dot they have.
        if (!node.ContainsKey(std::to_string(entry.id)))
        {
            continue;
        }
        ShowRedPoint(*item, isShown);
        // Compares the id of each heading with the entry's parentID. Rankings under one heading
        // all pass the same isShown, so they cannot disagree about its dot.
        const auto heading =
            std::ranges::find(headings, entry.parentID, [](const auto* each) { return each->Data()->id; });
        if (heading != headings.end())
        {
            ShowRedPoint(**heading, isShown);
        }
    }
}
