/*
 * Goes through the unending war in three coroutines: winning a stage, opening its chest, and
 * looking at ranking and rewards. They share no variables, but the first ends with the chest in
 * view and unopened, which is what the second waits for after entering the same item. Progress is
 * read from the player's two balances, the war's own coins and the ordinary ones, and otherwise
 * from objects that appear on the screen.
 */
#include "playerdata/GameData.h"
#include "playerdata/tagPlayerData.h"
#include "road/Station.h"

using engine::Routine;

namespace
{

Routine WinAStageOfTheWar(Traveller& player)
{
    // The war's own coins, read before the fight. The check after it wants more than this and
    // leaves the amount open: from 200, 201 would do.
    const int32_t coins = GameData::MainRole()->UnendingWarCoin();
    co_await player.Click("BtnExercise");
    co_await player.Click("PveItem_4");
    co_await player.See(ViewID::UIUnendingWar);
    co_await player.Picture("unending war");
    co_await player.Click("Part_FamItem_1/Btn_Challenge");
    co_await player.See(ViewID::UI_MagicFamChallenge);
    // The view alone doesn't show that its entries are filled in, so the button that is clicked
    // below is awaited too, before the picture is taken.
    co_await player.See("who holds the stage", [] { return Traveller::IsThere("Part_MagicItems_0/Btn_Challenge"); });
    co_await player.Picture("unending war challenge");
    co_await player.Click("Part_MagicItems_0/Btn_Challenge");
    co_await player.Click("SingleTeamOperate/AutoEmbattle");
    co_await player.Picture("unending war lineup");
    co_await player.Click("SingleTeamOperate/FuncKey");

    co_await player.See(ViewID::BattleNormalView);
    co_await player.Click("RateBg");
    co_await player.Click("RateBg");
    co_await engine::Seconds(3);
    player.SaveScreen("unending war fight");
    co_await player.Click("UI_MagicFamWin/offset/BtnList/Btn_Next");
    co_await player.See("more coins of the war", [coins] { return GameData::MainRole()->UnendingWarCoin() > coins; });

    // The chest is only waited for and left closed; OpenTheChestOfTheStage looks for the same
    // object.
    co_await player.See("the chest of the stage", [] { return Traveller::IsThere("OpenNotice/shou"); });
    co_await player.Picture("unending war chest");
    co_await player.Click("UI_MagicFamChallenge/offset/Btn_Back");
    co_await player.See(ViewID::UIUnendingWar);
    co_await player.Click("UI_UnendingWar/offset/Btn_Back");
    co_await player.Click("UI_PVEEntry/BtnBack");
}

/// A chest and buffs, before the next enemies come.
Routine OpenTheChestOfTheStage(Traveller& player)
{
    // The ordinary coins this time, because the chest's price goes off them: the check below waits
    // for less than this, say 900 after 1000.
    const int64_t coins = GameData::MainRole()->Coin();
    // Used twice, for the chest and later for the buffs. It tells only that the object is there,
    // not which of the two it stands for, so the chest has to be opened and its window closed
    // before the second wait.
    const auto isOpenedNext = [] { return Traveller::IsThere("OpenNotice/shou"); };
    co_await player.Click("BtnExercise");
    co_await player.Click("PveItem_4");
    co_await player.Click("Part_FamItem_1/Btn_Challenge");
    co_await player.See("the chest", isOpenedNext);
    co_await player.Click("OpenNotice/shou");
    co_await player.Click("Ordinary/State_one/Btn_Open");
    co_await player.See("the price", [coins] { return GameData::MainRole()->Coin() < coins; });
    co_await player.Click("UI_RewardInfo/BtnReward");
    co_await player.Picture("unending war chest opened");
    co_await player.Click("UI_MagicChest/offset/CloseBtn");
    co_await player.Click("UI_MsgBox/offset/RightButton"); // the one for gold stays closed

    co_await player.See("the buffs", isOpenedNext);
    co_await player.Click("OpenNotice/shou");
    co_await player.Picture("unending war buffs");
    co_await player.Click("UI_BuffExchange/offset/CloseBtn");
    // The check that follows looks once and doesn't wait, so a message box gets a second to
    // appear. Without the pause a late one would be missed and stay open.
    co_await engine::Seconds(1);
    if (Traveller::IsThere("UI_MsgBox")) // his stars are enough for one
    {
        co_await player.Click("UI_MsgBox/offset/RightButton");
    }
    // The next opponent's button shows that chest and buffs are over. Only then are the windows
    // left, from the inner one outwards.
    co_await player.See("the next enemies", [] { return Traveller::IsThere("Part_MagicItems_0/Btn_Challenge"); });
    co_await player.Click("UI_MagicFamChallenge/offset/Btn_Back");
    co_await player.Click("UI_UnendingWar/offset/Btn_Back");
    co_await player.Click("UI_PVEEntry/BtnBack");
}

// Changes nothing that is compared afterwards: each window is opened, gets its picture, and the
// next click goes on from there.
Routine LookAtTheScores(Traveller& player)
{
    co_await player.Click("BtnExercise");
    co_await player.Click("PveItem_4");
    co_await player.Click("UI_UnendingWar/offset/Btn_IntegralRank");
    co_await player.Picture("unending war ranking");
    co_await player.Click("UI_MagicRank/offset/CloseBtn");
    co_await player.Click("UI_UnendingWar/offset/Btn_IntegralReward");
    co_await player.Picture("unending war rewards");
    co_await player.Click("UI_MagicReward/offset/Btn_Details");
    co_await player.Click("UI_UnendingWar/offset/Btn_Back");
    co_await player.Click("UI_PVEEntry/BtnBack");
}

} // namespace

std::vector<Station> UnendingWarStations()
{
    // Only the first entry sets longest; in the other two the member keeps the default that
    // Station gives it.
    return {{.name = "winning a stage of the unending war", .play = WinAStageOfTheWar, .longest = 170},
            {.name = "opening the chest of a stage", .play = OpenTheChestOfTheStage},
            {.name = "looking at the unending war's scores", .play = LookAtTheScores}};
}
