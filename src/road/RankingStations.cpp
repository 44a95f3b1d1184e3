/*
 * Opens the rankings, looks at one player's details from the list and goes back, leaving the
 * buttons of the main screen as they were.
 */
#include "road/Station.h"
#include "social/ranking/RankingDataMgr.h"
#include "social/ranking/UIRankingLogic.h"

using engine::Routine;

namespace
{

// Wants both his own entry and a list that isn't empty, since a row is clicked next.
bool HasRows()
{
    return UIRankingLogic::IsActiveMyInfo() && !RankingDataMgr::Instance().rankingList().empty();
}

Routine LookAtRankings(Traveller& player)
{
    co_await player.Click("BtnSwitch");
    co_await player.Click("BtnRanking");
    co_await player.See("the ranking of the arena", HasRows);
    co_await player.Picture("ranking");
    co_await player.Click("UI_Ranking/offset/Right/Rows/List/ContentView/PART_RankItem(Clone)");
    co_await player.Click("UI_ChatRoleInfo/offset/CloseButton");
    co_await player.Click("UI_Ranking/offset/BackButton");
    co_await player.Click("BtnSwitch");
}

} // namespace

std::vector<Station> RankingStations()
{
    return {{.name = "the rankings", .play = LookAtRankings}};
}
