/*
 * Visits the guild competition in four walks: a bet, the season's bracket, the rewards and
 * rankings, and a live match. Two of them first say a line that begins with "* competition" to
 * bring the season to the stage they need; the other two take it as they find it. Success is read
 * from the competition's own data or the player's coins wherever a view alone would not show it.
 */
#include "guild/competition/GCompHolders.h"
#include "guild/competition/GCompLivePlaybackLogic.h"
#include "guild/competition/GCompPersonalRankLogic.h"
#include "playerdata/GameData.h"
#include "playerdata/tagPlayerData.h"
#include "road/Station.h"

using engine::Routine;

namespace
{

// Reads the base info without a null check, so that info must have arrived before the first call.
bool AreMatchesFought()
{
    return GCompHolderVisitor::GetBaseInfoSyn()->eventStatus == GCompEventsStatus::TeamEvents;
}

/// He finds his guild in the bracket, and reads how it is fought.
Routine LookAtTheSeason(Traveller& player)
{
    // Said before anything is opened, since the bracket should show matches being fought; the next
    // line waits for that status.
    co_await player.Say("* competition 1 2");
    co_await player.See("matches being fought", AreMatchesFought);
    // Closes the chat, so that the button on the main screen can be reached.
    co_await player.Click("UI_Chat/Content/OutBackground");
    co_await player.Click("BtnGroupCompetition");
    co_await player.See(ViewID::GCompMain);
    co_await player.Picture("guild competition");
    co_await player.Click("UI_GCompMain/offset/General/Bottem/BtnRule");
    co_await player.Picture("guild competition rules");
    co_await player.Click("UI_GCompRule/offset/Btn_Close");
    co_await player.Click("UI_GCompMain/offset/General/BtnClose");
}

/// What can be won, which guilds have won it before, and who leads among the players.
Routine LookAtRewardsAndRankings(Traveller& player)
{
    co_await player.Click("BtnGroupCompetition");
    co_await player.Click("UI_GCompMain/offset/General/Bottem/BtnReward");
    co_await player.See(ViewID::GCompReward);
    co_await player.Picture("guild competition rewards");
    co_await player.Click("UI_GCompReward/offset/LeftButtonList/Toggle_4");
    co_await player.Click("UI_GCompReward/offset/BtnClose");
    co_await player.Click("UI_GCompMain/offset/General/Bottem/BtnRank");
    co_await player.See(ViewID::GCompGroupRank);
    co_await player.Picture("guild competition ranking");
    co_await player.Click("UI_GCompGroupRank/offset/BtnChampion");
    co_await player.Picture("guild competition champions");
    co_await player.Click("UI_GCompGroupRank/offset/BtnClose");
    // The players' ranking is reached through the live match window, so that one has to be closed
    // as well at the end.
    co_await player.Click("Fight");
    co_await player.Click("UI_GCompLivePlayback/offset/CenterPanel/BtnTodayRank");
    co_await player.See(ViewID::GCompPersonalRank);
    co_await player.Picture("guild competition players");
    co_await player.Click("UI_GCompPersonalRank/offset/BtnHighest");
    // The longest streaks appear in the same view, so there is no new view to wait for; the rank
    // type in its data tells the switch.
    co_await player.See(
        "the longest streaks", []
        { return GCompPersonalRankLogic::Instance().ViewData().rankType == GCompPersonalRankType::RankContinueWin; });
    co_await player.Click("UI_GCompPersonalRank/offset/Btn_Close");
    co_await player.Click("UI_GCompLivePlayback/offset/BtnClose");
    co_await player.Click("UI_GCompMain/offset/General/BtnClose");
}

Routine WatchAMatch(Traveller& player)
{
    co_await player.Click("BtnGroupCompetition");
    co_await player.Click("Fight");
    co_await player.See(ViewID::GCompLivePlayback);
    // Counts the reports at the moment of the call, once for the start value and again at each
    // check.
    const auto reports = [] { return GCompLivePlaybackLogic::Instance().ViewData().MsgList().size(); };
    const size_t before = reports();
    // Needs a match in progress. With 4 reports at the start, the fifth ends the wait. The
    // captured locals live as long as the coroutine, so references to them hold across the wait.
    co_await player.See("another fight", [&] { return reports() > before; });
    co_await player.Picture("live match");
    co_await player.Click("UI_GCompLivePlayback/offset/BtnClose");
    co_await player.Click("UI_GCompMain/offset/General/BtnClose");
}

Routine Bet(Traveller& player)
{
    co_await player.Say("* competition 1 1");
    co_await player.Click("RightButton"); // he wants to see it
    // Read after the season has been set and before the bet is placed, so the stake is the only
    // difference expected.
    const int64_t coins = GameData::MainRole()->Coin();
    co_await player.Click("UI_GCompMain/offset/General/Bottem/BtnGC");
    co_await player.Click("GCompMatchGuessItem_0/CurGuess/BtnRed");
    co_await player.Click("UI_GCompMatchGuessCreate/offset/bg_XiaLA/MenuMenu");
    // The stake picked here is the 100 that the check below subtracts: 1000 coins must become 900.
    // Change both together.
    co_await player.Click("Popup List/Window/Rows/100");
    co_await player.Picture("bet");
    co_await player.Click("UI_GCompMatchGuessCreate/offset/Btndetermine");
    co_await player.See("the coins that it costs", [&] { return GameData::MainRole()->Coin() == coins - 100; });
    co_await player.Click("UI_GCompMatchGuess/offset/BtnMyGC");
    // Paying is one proof, and the bet's entry in his own list is the other.
    co_await player.See("his bet", [] { return Traveller::IsThere("GCompMatchGuessItem_0/MyGuess"); });
    co_await player.Picture("own bets");
    co_await player.Click("UI_GCompMatchGuess/offset/BtnClose");
    co_await player.Click("UI_GCompMain/offset/General/BtnClose");
}

} // namespace

std::vector<Station> CompetitionStations()
{
    // The bet stands before the season because they ask for different stages, "1 1" and "1 2". The
    // live match sets no stage itself and comes after the walk that has waited for fights.
    return {{.name = "a bet", .play = Bet},
            {.name = "the guild competition's season", .play = LookAtTheSeason},
            {.name = "the guild competition's rewards and rankings", .play = LookAtRewardsAndRankings},
            {.name = "a live match", .play = WatchAMatch}};
}
