/*
 * Plays two visits to the arena: a whole fight with its log, and the claim of a score reward. Both
 * note a number from the player's data beforehand and later wait until it has changed, which shows
 * that the action has taken effect. Both enter by the same buttons and go back through the arena
 * and the entry screen.
 */
#include "arena/ArenaMgr.h"
#include "playerdata/GameData.h"
#include "playerdata/tagPlayerData.h"
#include "protocol/ArenaService/ArenaService.pb.h"
#include "road/Station.h"

using engine::Routine;

namespace
{

Routine FightInTheArena(Traveller& player)
{
    co_await player.Click("BtnArena");
    co_await player.Picture("fights with players");
    co_await player.Click("UI_PVPEntry/Zuo");
    co_await player.See(ViewID::CareerArena);
    co_await player.Picture("arena");
    // Read before the challenge, since the check after the fight compares against it.
    const int32_t left = ArenaMgr::Instance().GetMyArenaData()->remaincount();
    co_await player.Click("UI_Arena/TiaoZhan/3/Button");
    co_await player.Click("SingleTeamOperate/AutoEmbattle");
    co_await player.Picture("arena lineup");
    co_await player.Click("SingleTeamOperate/FuncKey");

    co_await player.See(ViewID::BattleNormalView);
    co_await player.Click("RateBg");
    co_await player.Click("RateBg");
    // Gives the fight three seconds to get going before the screen is saved.
    co_await engine::Seconds(3);
    player.SaveScreen("arena fight");
    // The result button is awaited first, because the rank tip is looked for just once and has to
    // be there by then.
    co_await player.See("the result", [] { return Traveller::IsThere("UI_BattleResult/ToIndex"); });
    // The tip is confirmed before the result is left. After a lost fight there is none, and the
    // walk goes straight on.
    if (Traveller::IsThere("UI_ArenaRankTip")) // he has won
    {
        co_await player.Picture("arena rise");
        co_await player.Click("UI_ArenaRankTip/ConfirmBtn");
    }
    co_await player.Click("UI_BattleResult/ToIndex");
    co_await player.See(ViewID::CareerArena);
    // Win or lose, a challenge is used up: from 5 left to 4. The data are fetched anew at each
    // check, and only the old count is captured.
    co_await player.See("one challenge less",
                        [left] { return ArenaMgr::Instance().GetMyArenaData()->remaincount() == left - 1; });
    co_await player.Picture("arena after a fight");

    co_await player.Click("UI_Arena/BtnLeft/btns/BtnRecord");
    co_await player.Picture("arena log");
    co_await player.Click("UI_ArenaRecord/offset/BtnClose");
    co_await player.Click("UI_Arena/BtnBack");
    co_await player.Click("UI_PVPEntry/FanHui");
}

Routine TakeAScoreReward(Traveller& player)
{
    const int32_t coins = GameData::MainRole()->ArenaCoin();
    co_await player.Click("BtnArena");
    co_await player.Click("UI_PVPEntry/Zuo");
    co_await player.Click("UI_Arena/BtnLeft/btns/JiFen");
    co_await player.Click("UI_ArenaScore/offset/Scroll View/Grid/1/BtnReward");
    co_await player.Click("UI_RewardInfo/BtnReward");
    // Any gain will do, so the size of the reward can change without touching this walk.
    co_await player.See("more coins of the arena", [coins] { return GameData::MainRole()->ArenaCoin() > coins; });
    co_await player.Picture("arena score");
    co_await player.Click("UI_ArenaScore/offset/BtnClose");
    co_await player.Click("UI_Arena/BtnBack");
    co_await player.Click("UI_PVPEntry/FanHui");
}

} // namespace

std::vector<Station> ArenaStations()
{
    // A fight takes much longer than a claim, so it sets its own longest; the claim keeps the
    // default.
    return {{.name = "an arena fight", .play = FightInTheArena, .longest = 170},
            {.name = "a score reward of the arena", .play = TakeAScoreReward}};
}
