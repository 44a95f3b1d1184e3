/*
 * Starts a match day with a chat command, waits on the meeting ground until the fights between
 * teams have begun, and leaves again. The windows tell where he is, the synchronised event status
 * tells how far the day has come.
 */
#include "guild/competition/GCompHolders.h"
#include "road/MatchFight.h"
#include "road/Station.h"

using engine::Routine;

namespace
{

GCompEventsStatus StatusOfDay()
{
    return GCompHolderVisitor::GetBaseInfoSyn()->eventStatus;
}

/// The match day begins; he gathers with the others until the first fights can be fought.
Routine GatherForTheMatch(Traveller& player)
{
    co_await player.Say("* competition 1 1");
    co_await player.Click("RightButton"); // he wants to see it
    // Set before he enters the meeting ground, because the invitations to teams come there.
    player.Expect(RefuseTeam);
    co_await player.Click("UI_GCompMain/offset/General/BtnToPreScene");
    co_await player.See("the meeting ground", [] { return Traveller::IsThere("UI_GCompPrepare"); });
    co_await engine::Seconds(2);
    player.SaveScreen("meeting ground");
    co_await player.Click("UI_GCompPrepare/offset/LeftPopup/Container/BtnLeft");
    co_await player.Picture("meeting ground ranking");
    co_await player.Click("UI_GCompPrepare/offset/LeftPopup/Container/BtnLeft");

    // The countdown can be over before he arrives, so the status of the day ends this wait as
    // well.
    co_await player.See(
        "the countdown, or the fights if he has come too late for it",
        [] { return Traveller::IsThere("UI_CountDown") || StatusOfDay() == GCompEventsStatus::TeamEvents; });
    co_await engine::Seconds(3);
    player.SaveScreen("before the fights");
    co_await player.See("the fights", [] { return StatusOfDay() == GCompEventsStatus::TeamEvents; });
    // Holds at once if he came too late to see a countdown.
    co_await player.See("the end of the countdown", [] { return !Traveller::IsThere("UI_CountDown"); });
    co_await player.Picture("fights between teams");
    co_await player.Click("UI_GCompPrepare/offset/BtnClose");
    co_await player.See(ViewID::GCompMain);
    co_await player.Click("UI_GCompMain/offset/General/BtnClose");
}

} // namespace

std::vector<Station> MatchDayStations()
{
    return {{.name = "gathering for a match between guilds", .play = GatherForTheMatch}};
}
