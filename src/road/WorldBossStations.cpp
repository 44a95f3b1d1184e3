/*
 * Plays one round against the world boss: into the lobby, an inspiration bought with coins, the
 * fight, and back to the lobby, with a revival if one is offered. The buying is checked by the
 * player's balance, the start of the fight by WBDataHolder, the rest by views and objects on the
 * screen.
 */
#include "playerdata/GameData.h"
#include "playerdata/tagPlayerData.h"
#include "road/Station.h"
#include "worldboss/WBDataHolder.h"

using engine::Routine;

namespace
{

Routine StrikeTheWorldBoss(Traveller& player)
{
    co_await player.Click("BtnWorldBoss");
    co_await player.See(ViewID::WB_MainView);
    co_await player.Picture("world boss");
    co_await player.Click("UI_WBMain/offset/Fight");
    co_await player.See(ViewID::WB_BattleView);
    co_await engine::Seconds(1);
    player.SaveScreen("world boss lobby");

    // Read right before the purchase, so that its price shows as a lower balance.
    const int64_t coins = GameData::MainRole()->Coin();
    co_await player.Click("UI_WBBattleReady/offset/Inspire");
    co_await player.Click("UI_WBInspire/offset/Coin/Buy");
    co_await player.See("the coins for an inspiration", [coins] { return GameData::MainRole()->Coin() < coins; });
    co_await player.Picture("inspired");
    co_await player.Click("UI_WBInspire/offset/CloseBtn");

    // The lobby can be entered before the fight is on, so the boss is clicked only once the data
    // say that it has begun.
    co_await player.See("the fight's beginning", [] { return WBDataHolder::Instance().isFightState(); });
    co_await player.Click("Boss/309001");
    co_await player.Click("SingleTeamOperate/AutoEmbattle");
    co_await player.Click("SingleTeamOperate/FuncKey");
    co_await player.See(ViewID::UI_Battle_WorldBoss);
    co_await player.Click("RateBg");
    co_await player.Click("RateBg");
    co_await engine::Seconds(8);
    player.SaveScreen("world boss fight");

    co_await player.Click("UI_WBFightEnd/Win/ToIndex"); // he is beaten, or his time is up
    co_await player.See("the lobby again", [] { return Traveller::IsThere("UI_WBBattleReady"); });
    // The window for a revival is looked for just once below, so it gets a second to appear.
    co_await engine::Seconds(1);
    player.SaveScreen("fallen to the world boss");
    // Without this window there is nothing to revive, and both ways end in the same closing of
    // lobby and main view.
    if (Traveller::IsThere("UI_WBReAlive"))
    {
        co_await player.Click("UI_WBReAlive/BtnReAlive");
        co_await player.Click("RightButton");
        co_await player.See(ViewID::WB_BattleView);
        player.SaveScreen("alive again");
    }
    co_await player.Click("UI_WBBattleReady/offset/CloseBtn");
    co_await player.See(ViewID::WB_MainView);
    co_await player.Click("UI_WBMain/offset/CloseBtn");
}

} // namespace

std::vector<Station> WorldBossStations()
{
    return {{.name = "striking the world boss", .play = StrikeTheWorldBoss, .longest = 180}};
}
