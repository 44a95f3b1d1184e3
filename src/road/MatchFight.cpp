/*
 * Plays one fight of a match day, alone or in a random team, from the chat command that starts the
 * day back to the main screen. Both kinds share one path; isAlone picks the command, the button,
 * the search window and the names of the pictures.
 */
#include "road/MatchFight.h"

#include "road/Traveller.h"
#include "ui/UIManager.h"

using engine::Routine;

namespace
{

/// For windows that leave the screen behind them in use.
std::function<bool()> IsOpen(ViewID view)
{
    // The view is copied into the condition, which is still asked after this function has
    // returned.
    return [view] { return UIManager::Instance().IsOnShowing(view); };
}

} // namespace

Routine FightOnMatchDay(Traveller& player, bool isAlone)
{
    co_await player.Say(isAlone ? "* competition 1 4" : "* competition 1 2");
    co_await engine::Seconds(1);
    co_await player.Click("UI_Chat/Content/OutBackground");
    co_await player.Click("BtnGroupCompetition");
    // Has to be in place before the next click leads him to the meeting ground, where others may
    // ask him into their team.
    player.Expect(RefuseTeam);
    co_await player.Click("UI_GCompMain/offset/General/BtnToPreScene");

    co_await player.Click(isAlone ? "UI_GCompPrepare/offset/BtnFight" : "UI_GCompPrepare/offset/BtnRandom");
    co_await player.Click("SingleTeamOperate/AutoEmbattle");
    co_await player.Click("SingleTeamOperate/FuncKey");
    co_await player.See("the search", IsOpen(isAlone ? ViewID::GCompPersonalMatching : ViewID::GCompGroupMatching));
    co_await player.Picture(isAlone ? "search for an enemy" : "search for enemies");
    co_await player.See(ViewID::GCompBattle);
    co_await player.Click("UI_GCompBattle/PART_BattleDownView/RateBg"); // twice as fast
    co_await engine::Seconds(4);
    player.SaveScreen(isAlone ? "fight alone" : "fight in a team");
    co_await player.Click("UI_GCompBattleResult/offset/ToIndex");
    // The team's result comes after his own and is closed before the windows beneath it; a lone
    // fighter gets none.
    if (!isAlone)
    {
        co_await player.See("the team's result", IsOpen(ViewID::GCompTeamResult));
        co_await player.Picture("result of a team");
        co_await player.Click("UI_GCompTeamResult/offset/BtnDetermine");
    }
    co_await player.Click("UI_GCompPrepare/offset/BtnClose");
    co_await player.Click("UI_GCompMain/offset/General/BtnClose");
}
