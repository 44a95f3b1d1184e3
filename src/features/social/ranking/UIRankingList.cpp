/*
 * Feeds the scrolling list of a ranking and opens a player's card on a click. InitRankingList
 * stores the list view and hands it this object as its source, so it comes before UpdateList.
 * UpdateList takes over the ranking and its rows, sizes the visible area and refreshes the view,
 * which gets count, height and cells through the three overrides.
 */
#include "social/ranking/UIRankingList.h"

#include "chat/ChatRoleInfoLogic.h"
#include "engine/ui/Panel.h"
#include "maincity/MainViewNewLogic.h"
#include "playerdata/GameData.h"
#include "protocol/FashionService/FashionUsed.h"
#include "protocol/RankService/RankService.pb.h"
#include "social/ranking/RankingRow.h"
#include "ui/UIPoolManager.h"
#include "ui/UIUtility.h"
#include "welfare/worship/UIWorshipDataMgr.h"

namespace
{

constexpr float RankingWidth = 735;
constexpr float RankingHeight = 535;
constexpr float PartHeight = 135; // of the player's own row, and of the champion
constexpr float RankingRowHeight = 130;

void OpenCard(const RankService::RankInfo& info)
{
    // The player's own row opens no card.
    if (info.herouuid() == GameData::GetMainRoleUserIDbyDataHolder())
    {
        return;
    }
    ChatRoleInfoLogic::ShowChatRoleInfoView(
        {.userId = info.herouuid(),
         .userName = info.heroname(),
         .level = info.level(),
         .headImage = info.imageid(),
         .headbox = info.headbox(),
         .careerType = info.job(),
         .switchAction = [] { MainViewNewLogic::Instance().ShowMainView(MainViewNewOpenStateEnum::Normal); },
         .vipLv = info.vip(),
         .fashionUsage = std::make_shared<FashionUsed>(info.fashionusage()),
         .sex = static_cast<eSex>(info.sex()),
         .power = info.fightingteam(),
         .groupNotShow = true});
}

} // namespace

void UIRankingList::InitRankingList(ListView& list)
{
    m_view = &list;
    list.Init(*this);
}

void UIRankingList::UpdateList(eRankingType ranking, bool hasMyInfo, bool hasChanged)
{
    const bool isArena = ranking == eRankingType::AREN;
    // The same condition by which UILastChampionInfo shows the champion's box; the two have to
    // change together.
    const bool hasChampion = isArena && UIWorshipDataMgr::Instance().GetWorshipInfo();
    // 535 in full, 400 when either the player's own row or the champion takes its 135, and 265
    // when both do.
    const float height = RankingHeight - (hasMyInfo ? PartHeight : 0) - (hasChampion ? PartHeight : 0);
    // Ranking and rows are set before Refresh, as CountOfRows and CellForRow read them.
    m_ranking = ranking;
    m_rows = RankingDataMgr::Instance().rankingList();
    m_view->GetPanel()->SetClipRegion({0, 0, RankingWidth, height});
    // The arena passes true even when the same ranking is shown again.
    m_view->Refresh(hasChanged || isArena);
}

uint32_t UIRankingList::CountOfRows(ListView&)
{
    return static_cast<uint32_t>(m_rows.size());
}

float UIRankingList::SpacingForRow(ListView&, int32_t)
{
    return RankingRowHeight;
}

std::shared_ptr<Cell> UIRankingList::CellForRow(ListView& list, int32_t row)
{
    auto cell = list.GetCell("PART_RankItem", []
                             { return UIPoolManager::Instance().GetUITemplate(UIRankingItem::Path, ViewID::Ranking); });
    if (cell)
    {
        UIRankingItem::UpdateItem(*cell->Content(), m_ranking, m_rows[row]);
    }
    return cell;
}

void UIRankingItem::UpdateItem(engine::SceneObject& row, eRankingType ranking, const RankingDataMgr::Row& info)
{
    RankingRow::Fill(*UIUtility::Find(row, "Row"), ranking, *info, false);
    // The handler copies the ranking and the row, so a click acts on what this item was filled
    // with, whatever the list has switched to since. Guild rows do nothing, as there is no player
    // to show.
    UIUtility::SetClick(row, "",
                        [ranking, info]
                        {
                            if (ranking != eRankingType::GANGS_FIGHTING)
                            {
                                OpenCard(*info);
                            }
                        });
}
