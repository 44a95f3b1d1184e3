/*
 * Wins a team battle beside two residents, and then spends score in the store of the team battles.
 * The number of challenges left serves as the sign of victory: as long as it hasn't changed, the
 * first station fights again from the same room. The second needs a score to spend and waits until
 * it has fallen.
 */
#include "road/Station.h"
#include "teambattle/UserTeamBattleDataHolder.h"

using engine::Routine;

namespace
{

int32_t ChallengesLeft()
{
    return UserTeamBattleDataHolder::Instance().GetLeftChallengeTime("1");
}

/// He joins two residents and fights until their boss has fallen: a defeat is no reason to give up.
Routine WinWithResidents(Traveller& player)
{
    co_await player.Click("BtnExercise");
    co_await player.Click("PveItem_6");
    // Read before he joins, as the loop compares with it: with 2 left, a fight after which there
    // are still 2 was lost and is fought again.
    const int32_t left = ChallengesLeft();
    co_await player.Click("Part_OragnizeTeamItem_0/Icon");
    co_await player.Click("Part_JoinTeamItem_0/BtnJoin");
    while (ChallengesLeft() == left)
    {
        co_await player.See(ViewID::UI_TeamBattleTeamView);
        co_await player.Picture("team battle room");
        co_await player.Click("UI_TeamBattleTeam/offset/BtnList/BtnChallenge");
        co_await player.See(ViewID::UI_Battle_TeamBattle);
        co_await player.Click("RateBg");
        co_await player.Click("RateBg");
        // The fight has to be under way for the picture, which SaveScreen() takes without any wait
        // of its own.
        co_await engine::Seconds(5);
        player.SaveScreen("team battle fight");
        // Click() would wait for this button too, but would tap it before the picture is taken.
        co_await player.See("the end of the fight", [] { return Traveller::IsThere("ToIndex"); });
        co_await player.Picture("team battle after the fight");
        co_await player.Click("ToIndex");
        co_await player.See(
            "the room again, or that it is over",
            [] { return Traveller::IsThere("UI_TeamBattleMain") || Traveller::IsThere("UI_TeamBattleTeam"); });
    }
    co_await player.Picture("team battle won");
    co_await player.Click("UI_TeamBattleMain/offset/BtnClose");
    co_await player.Click("UI_PVEEntry/BtnBack");
}

int32_t TeamBattleScore()
{
    const auto player = UserTeamBattleDataHolder::Instance().get();
    // 0 also stands for player data that isn't there.
    return player ? player->score : 0;
}

Routine SpendTheScore(Traveller& player)
{
    const int32_t score = TeamBattleScore();
    co_await player.Click("BtnExercise");
    co_await player.Click("PveItem_6");
    co_await player.Click("UI_TeamBattleMain/offset/Bottem/BtnExchange");
    co_await player.Picture("team battle store");
    co_await player.Click("Part_TeamFragmentItems_0");
    co_await player.Picture("team battle purchase");
    co_await player.Click("UI_TeamBattleExchangeItem/offset/BtnBuy");
    co_await player.See("the price", [score] { return TeamBattleScore() < score; });
    co_await player.Click("UI_RewardInfo/BtnReward");
    co_await player.Click("UI_TeamBattleExchange/offset/BtnClose");
    co_await player.Click("UI_TeamBattleMain/offset/BtnClose");
    co_await player.Click("UI_PVEEntry/BtnBack");
}

} // namespace

std::vector<Station> TeamBattleFightStations()
{
    // More than the usual 120 seconds, as each defeat costs another fight.
    return {{.name = "winning a team battle", .play = WinWithResidents, .longest = 180},
            {.name = "spending the score of team battles", .play = SpendTheScore}};
}
