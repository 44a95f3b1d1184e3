/*
 * Plays two kinds of PVE level through the user interface, step by step, as coroutines that drive
 * one Traveller. Both get in through PVEEntryLogic instead of clicks, start the battle with an
 * automatic lineup and leave by the back buttons. What a step has brought is judged from the
 * player's data, compared with a value read beforehand. TrialStations hands the two out as a list.
 */
#include "campaign/CopyCfg.h"
#include "core/CommonConst.h"
#include "playerdata/GameData.h"
#include "playerdata/tagPlayerData.h"
#include "pve/hub/PVEEntryLogic.h"
#include "road/Station.h"

using engine::Routine;

namespace
{

// Asks the player's data anew on each call, so that the condition in WinAndSweepATrial can see the
// count change.
int32_t Tickets()
{
    return GameData::Instance().GetItemCountByModelId(CommonConst::ITEM_SWEEP_TICKET);
}

Routine WinAndSweepATrial(Traveller& player)
{
    PVEEntryLogic::GoIntoPveWithLvCheck(CopyType::COPY_TYPE_TRIAL);
    co_await player.See(ViewID::UIPVETrial2);
    co_await player.Picture("trials");
    co_await player.Click("PART_Degree1");
    co_await player.Click("UI_PVETrialIntro/offset/BtnEnter");
    co_await player.Click("SingleTeamOperate/AutoEmbattle");
    co_await player.Click("SingleTeamOperate/FuncKey");
    co_await player.See(ViewID::BattleNormalView);
    co_await player.Click("RateBg");
    co_await player.Click("RateBg");
    co_await engine::Seconds(3);
    player.SaveScreen("trial battle");
    co_await player.Click("UI_BattleResult/ToIndex");

    // Read after the battle and right before the sweep. The check below wants exactly one less:
    // with 5 tickets here it passes at 4, not at 3 or 5.
    const int32_t tickets = Tickets();
    co_await player.Click("PveItem_0");
    co_await player.Click("PART_Degree1");
    co_await player.Click("BtnSweepOne");
    co_await player.See("a sweep ticket less", [tickets] { return Tickets() == tickets - 1; });
    co_await player.Picture("trial swept");
    co_await player.Click("UI_RewardInfo/BtnReward");
    co_await player.Click("UI_PVETrialIntro/BtnBack");
    co_await player.Click("UI_PVETrial2/offset/BtnBack");
    co_await player.Click("UI_PVEEntry/BtnBack");
}

Routine PickUpGold(Traveller& player)
{
    // Taken before the level is entered, so that what it brings counts. Any gain passes: from 1000
    // coins, 1001 are enough.
    const int64_t coins = GameData::MainRole()->Coin();
    PVEEntryLogic::GoIntoPveWithLvCheck(CopyType::COPY_TYPE_FORTUNE);
    co_await player.Click("PART_Degree1");
    co_await player.Click("UI_PVETrialIntro/offset/BtnEnter");
    co_await player.Click("SingleTeamOperate/AutoEmbattle");
    co_await player.Click("SingleTeamOperate/FuncKey");
    co_await player.See(ViewID::BattleNormalView);
    co_await player.Click("RateBg");
    co_await player.Click("RateBg");
    co_await engine::Seconds(5);
    player.SaveScreen("fortune battle");
    co_await player.See("the coins from the level", [coins] { return GameData::MainRole()->Coin() > coins; });
    co_await player.Picture("fortune result");
    co_await player.Click("UI_Win_Fortune/offset/Win/Btn_Next");
    co_await player.Click("UI_PVEEntry/BtnBack");
}

} // namespace

std::vector<Station> TrialStations()
{
    return {{.name = "winning and sweeping a trial", .play = WinAndSweepATrial, .longest = 150},
            {.name = "picking up gold", .play = PickUpGold, .longest = 150}};
}
