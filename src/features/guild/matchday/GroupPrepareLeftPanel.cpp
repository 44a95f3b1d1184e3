/*
 * Shows the ranking of the waiting area as a scrolling list. The panel is the list's data source:
 * it takes the number of rows and the rank of each from GroupPrepareViewData, and a row component
 * writes them into the cell. Init has to run before UpdateView, since it finds the list that is
 * refreshed.
 */
#include "guild/matchday/GroupPrepareLeftPanel.h"

#include "engine/ui/Label.h"
#include "engine/ui/Pictures.h"
#include "guild/competition/GCompUtil.h"
#include "guild/matchday/GroupPrepareViewData.h"
#include "playerdata/GameData.h"
#include "ui/UIExtensions.h"
#include "ui/UIPoolManager.h"
#include "ui/UIUtility.h"
#include "util/CodeText.h"

COMPONENT_TYPE(GroupPrepareLeftPanel) {}
COMPONENT_TYPE(GroupPrepareLiveMsgItem) {}

void GroupPrepareLeftPanel::Init()
{
    m_listView = UIUtility::Find<ListView>(*Owner(), "ListView");
    m_listView->Init(*this, ListViewScrollStyle::Top);
}

void GroupPrepareLeftPanel::UpdateView() const
{
    m_listView->Refresh(true);
}

uint32_t GroupPrepareLeftPanel::CountOfRows(ListView&)
{
    // One more than the ranking holds, because the player's own row is put in front: ten ranked
    // members make eleven rows.
    return GroupPrepareViewData::Instance().GetRankCount();
}

float GroupPrepareLeftPanel::SpacingForRow(ListView&, int32_t)
{
    return 35;
}

std::shared_ptr<Cell> GroupPrepareLeftPanel::CellForRow(ListView& list, int32_t row)
{
    const auto make = []
    { return UIPoolManager::Instance().GetUITemplate(GCompTemplate::Part_PrepareLiveItem, ViewID::GCompPrepareView); };
    auto cell = list.GetCell(GCompTemplate::liveMsg, make);
    // GetOrAdd keeps a cell that already has the component from getting a second one. Row 0 is the
    // player's own; row 3 is the third of the ranking.
    cell->Content()->GetOrAdd<GroupPrepareLiveMsgItem>()->UpdateView(
        *GroupPrepareViewData::Instance().GetMixRankByIndex(row), row);
    return cell;
}

void GroupPrepareLiveMsgItem::UpdateView(const GCompMixRankSyn& rank, int32_t row) const
{
    engine::SceneObject& object = *Owner();
    const std::string medal = GCompUtil::RankTop3SpriteName2(rank.rank);
    auto* const sprite = UIUtility::Find<engine::Sprite>(object, "RankSprite");
    // Medal and number exclude each other. Both are switched on every update, so nothing stays
    // from what the cell showed before.
    sprite->Owner()->SetActive(!medal.empty());
    if (!medal.empty())
    {
        sprite->SetSpriteName(medal);
    }
    UIUtility::Find(object, "RankLabel")->SetActive(medal.empty());
    // Ranks are counted from 1, so 0 stands for somebody who has no rank yet.
    UIUtility::SetText(object, "RankLabel", rank.rank > 0 ? std::to_string(rank.rank) : Text(TextKey::NotRanked));
    UIUtility::SetText(object, "Fighting", engine::Label::Escape(rank.userName));
    UIUtility::SetText(object, "GroupPoint", std::to_string(rank.score));
    UIUtility::SetText(object, "CurrentStreak", std::to_string(rank.kill));
    UIUtility::SetText(object, "PersonalPoint", std::to_string(rank.continueWin));
    // Marks only the extra row at the top; the player's second row, in its place in the ranking,
    // stays unmarked.
    UIUtility::Find(object, "Own")->SetActive(row == 0 && GameData::IsMainRole(rank.userId));
}
