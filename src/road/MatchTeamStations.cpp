/*
 * Founds a team on a match day, fills it with two friends, starts the search for enemies and calls
 * it off again. The size of the team and its readiness come from the game's data, so each step
 * waits for what the game knows and not just for a window.
 */
#include "guild/competition/GCompMainLogic.h"
#include "guild/matchday/GCompTeamCreationLogic.h"
#include "guild/matchday/GCompTeamHolders.h"
#include "road/MatchFight.h"
#include "road/Station.h"

using engine::Routine;

namespace
{

// Without a team the size is 0, so it can be asked before one is founded.
size_t MatchTeamSize()
{
    const auto team = GCompTeamHolder::Instance().GetTeamInfo();
    return team ? team->size() : 0;
}

/// Among the fights of teams he founds one of his own, has two friends join it, and looks for enemies.
Routine LeadATeam(Traveller& player)
{
    co_await player.Say("* competition 1 2");
    co_await player.See("matches being fought", GCompMainLogic::ShowMainViewIcon);
    co_await player.Click("UI_Chat/Content/OutBackground");
    co_await player.Click("BtnGroupCompetition");
    player.Expect(RefuseTeam);
    co_await player.Click("UI_GCompMain/offset/General/BtnToPreScene");
    co_await player.Click("UI_GCompPrepare/offset/BtnCreateTeam");

    // He is the first member himself, so the invitations bring the team to 2 and then to 3.
    // Waiting for each size keeps the second invitation from going out before the first friend has
    // joined; both use the same row of the list.
    for (const size_t size : {2U, 3U})
    {
        co_await player.Click("Scroll View/Grid/GCompTeamOnline_0/BtnInvitation");
        co_await player.See("his friend in the team", [size] { return MatchTeamSize() == size; });
    }
    co_await player.See("everybody ready", [] { return GCompTeamCreationLogic::CanMatch().first; });
    co_await player.Picture("match team");
    co_await player.Click("UI_GCompCreateTeam/offset/BtnBegin");
    co_await player.See(ViewID::GCompGroupMatching);
    co_await player.Picture("match team searching");
    // Leaving the search and leaving the team each raise a question, confirmed with the right
    // button; RefuseTeam is the left one.
    co_await player.Click("UI_GCompGroupMatching/offset/BtnClose");
    co_await player.Click("UI_MsgBox/offset/RightButton");
    co_await player.Click("UI_GCompCreateTeam/offset/BtnClose");
    co_await player.Click("UI_MsgBox/offset/RightButton");
    co_await player.Click("UI_GCompPrepare/offset/BtnClose");
    co_await player.See(ViewID::GCompMain);
    co_await player.Click("UI_GCompMain/offset/General/BtnClose");
}

} // namespace

std::vector<Station> MatchTeamStations()
{
    return {{.name = "a team founded and ready", .play = LeadATeam}};
}
