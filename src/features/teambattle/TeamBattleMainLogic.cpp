/*
 * Keeps which page of difficulties the main screen shows and works out from the synced records
 * what stands on it. The view and its cards ask here for their content, and the arrows come back
 * through SetCurrentPage, which redraws. Pages are built anew on each call, so the stored number
 * is checked against the current list whenever it is read.
 */
#include "teambattle/TeamBattleMainLogic.h"

#include "core/ScriptOverride.h"
#include "functional/AsynUITask.h"
#include "protocol/teamBattle/teamBattle.pb.h"
#include "tables/chineseString/ChineseString.h"
#include "teambattle/NetMsg_TeamBatlle.h"
#include "teambattle/TBTeamItemHolder.h"
#include "teambattle/TeamBattleChallengeLogic.h"
#include "teambattle/TeamBattleMainView.h"
#include "teambattle/TeamBattleModulesData.h"
#include "teambattle/TeamBattleRuleView.h"
#include "teambattle/TeamBattleTables.h"
#include "teambattle/UserTeamBattleDataHolder.h"
#include "ui/UIManager.h"

#include <algorithm>

void TeamBattleMainLogic::Show()
{
    SCRIPT_OVERRIDE("TeamBattleMainLogic", "Show");
    // Set before the view opens, since the view's first drawing already reads the page.
    Instance().m_currentPage = 1;
    UIManager::Instance().ShowView<TeamBattleMainView>({}, [](View&) { CheckAndEntryTeamView(); });
}

void TeamBattleMainLogic::FreshView()
{
    SCRIPT_OVERRIDE("TeamBattleMainLogic", "FreshView");
    if (const auto* const view = UIManager::Instance().GetView<TeamBattleMainView>())
    {
        view->UpdateView();
    }
}

void TeamBattleMainLogic::OnHideViewEvent()
{
    UIManager::Instance().CloseView<TeamBattleMainView>();
    teamBattle::TeamBattleReqMsg request;
    request.set_reqtype(teamBattle::NON_SYN_TEAM_BATTLE);
    NetMsg_TeamBatlle::SendStopSynData(request);
}

void TeamBattleMainLogic::OnClickRuleEvent()
{
    TeamBattleRuleLogic::Show(ChineseCfgHelper::Instance().GetString("TeamBattleRule"));
}

std::string TeamBattleMainLogic::HardID()
{
    const auto player = UserTeamBattleDataHolder::Instance().get();
    const auto team = TBTeamItemHolder::Instance().get();
    // One record can be there before the other.
    const bool areOfTwoTeams =
        player && team && !player->teamID.empty() && !team->teamID.empty() && player->teamID != team->teamID;
    return team && !areOfTwoTeams ? team->hardID : "";
}

// --- pages

std::vector<TeamBattleMainLogic::Page> TeamBattleMainLogic::ShowInfo()
{
    constexpr size_t MostOnPage = 6;

    std::vector<Page> pages;
    const auto player = UserTeamBattleDataHolder::Instance().get();
    for (const auto& row : TeamBattleTeamCfgHelper::Instance().GetAllCfg())
    {
        const std::string monster = player ? player->MonsterOf(row->id) : "";
        // A difficulty without a monster for this player is left out, so it takes no place on a
        // page. Without a player record nothing is offered.
        if (monster.empty())
        {
            continue;
        }
        // A new page begins only when another entry needs it, so no page is empty: 13 offers give
        // pages of 6, 6 and 1.
        if (pages.empty() || pages.back().size() == MostOnPage)
        {
            pages.emplace_back();
        }
        pages.back().emplace_back(row->id, monster);
    }
    return pages;
}

int32_t TeamBattleMainLogic::CurrentPage() const
{
    // The list can shrink after the page was chosen: a stored 3 with two pages left reads as 1. An
    // empty list gives 1 as well, hence the check for empty in HardAndMonster.
    return m_currentPage <= static_cast<int32_t>(ShowInfo().size()) ? m_currentPage : 1;
}

TeamBattleMainLogic::Page TeamBattleMainLogic::HardAndMonster() const
{
    const std::vector<Page> pages = ShowInfo();
    return pages.empty() ? Page() : pages[static_cast<size_t>(CurrentPage() - 1)];
}

void TeamBattleMainLogic::SetCurrentPage(int32_t page)
{
    // Steps beyond either end are dropped here, so the arrows needn't check.
    if (page >= 1 && page <= static_cast<int32_t>(ShowInfo().size()))
    {
        m_currentPage = page;
        FreshView();
    }
}

void TeamBattleMainLogic::ClickLeftArrowEvent()
{
    SetCurrentPage(CurrentPage() - 1);
}

void TeamBattleMainLogic::ClickRightArrowEvent()
{
    SetCurrentPage(CurrentPage() + 1);
}

// --- the way back from a fight

void TeamBattleMainLogic::CheckAndEntryTeamView()
{
    constexpr int32_t Priority = 9;

    const std::string hardId = TeamBattleModulesData::GetCurData().HardID();
    const auto player = UserTeamBattleDataHolder::Instance().get();
    const std::string monster = player ? player->MonsterOf(hardId) : "";
    // A monster is found only with a player record, so the later tests may use the pointer. A next
    // wave past the last means that the fight is over, and the main screen stays.
    if (monster.empty() || player->teamID.empty() ||
        player->NextWave() > TBMonsterCombinationCfgHelper::Instance().GetTotalWave(monster))
    {
        return;
    }
    MultiTasks::AsynUITask::ScheduleOnceEndFrame([hardId, monster, wave = player->NextWave()]
                                                 { TeamBattleChallengeLogic::Show(hardId, monster, wave); },
                                                 Priority);
}
