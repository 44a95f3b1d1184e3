/*
 * Wins one floor of the tower, takes its gift and waits until the player has more tower coins than
 * at the start.
 */
#include "playerdata/GameData.h"
#include "playerdata/tagPlayerData.h"
#include "road/Station.h"

using engine::Routine;

namespace
{

Routine WinAFloor(Traveller& player)
{
    const int32_t coins = GameData::MainRole()->TowerCoin();
    // The fight and the gift have to be of the same floor, so both are tapped under this path.
    const std::string floor = "Dian/openTowerItem0/";
    co_await player.Click("BtnExercise");
    co_await player.Click("PveItem_3");
    co_await player.See(ViewID::UITowerView);
    co_await player.Picture("tower");
    co_await player.Click(floor + "playerHend");
    co_await player.Click("UI_TowerFight/offset/ZhanDou");
    co_await player.Click("SingleTeamOperate/AutoEmbattle");
    co_await player.Picture("tower lineup");
    co_await player.Click("SingleTeamOperate/FuncKey");

    co_await player.See(ViewID::BattleNormalView);
    co_await player.Click("RateBg");
    co_await player.Click("RateBg");
    co_await engine::Seconds(3);
    player.SaveScreen("tower fight");
    // This tap is also the wait for the end of the fight, as it can't be done before the result is
    // there.
    co_await player.Click("UI_BattleResult/ToIndex");
    co_await player.See(ViewID::UITowerView);
    co_await player.Picture("tower after the first win");

    co_await player.Click(floor + "gift");
    co_await player.Click("UI_RewardInfo/BtnReward");
    co_await player.See("more coins of the tower", [coins] { return GameData::MainRole()->TowerCoin() > coins; });
    co_await player.Click("UI_Tower/closeBtn");
    co_await player.Click("UI_PVEEntry/BtnBack");
}

} // namespace

std::vector<Station> TowerStations()
{
    // A whole fight is played out in it, hence more than the usual 120 seconds.
    return {{.name = "winning a floor of the tower", .play = WinAFloor, .longest = 150}};
}
