/*
 * Finds a random boss by a chat command, calls the guild for help, fights him once and reads the
 * log of the hunt. The boss's remaining life, read from the game's data, shows that help has come.
 */
#include "randomboss/RandomBossData.h"
#include "road/Station.h"

using engine::Routine;

namespace
{

// Takes the first boss of the list and needs one to be there, so it is called only after the wait
// for a boss. Each call looks him up anew and thus sees his present life.
const RandomBossData& OwnBoss()
{
    return *RandomBossDataHolder::Instance().getList().front();
}

/// He finds a boss, asks his guild for help, and fights him once.
Routine HuntABoss(Traveller& player)
{
    co_await player.Say("* boss");
    co_await player.See("a boss", [] { return RandomBossDataHolder::Instance().GetIconShowState(); });
    co_await player.Click("UI_Chat/Content/OutBackground");
    co_await player.Click("BtnBattle");
    co_await player.See(ViewID::RBEntryView);
    co_await player.Picture("random boss found");
    co_await player.Click("UI_FaXianMoShen/offset/Bg");

    // The beginning of the path to the boss's card, whose buttons for help, fight and log are
    // clicked in turn.
    const std::string card = "UI_MoShenTaoFa/offset/Scroll View/Table/Part_MoShenTaoFa_0/";
    // Taken before the guild is asked: any loss from here on ends the wait, say from 1000 to 990.
    const int64_t life = OwnBoss().leftHp;
    co_await player.Click(card + "Button2");
    co_await player.Click("UI_YaoQingZhuZhan/offset/AnNiu/Suipian");
    co_await player.Click("UI_YaoQingZhuZhan/offset/Sent");
    co_await player.See("what the guild has done", [life] { return OwnBoss().leftHp < life; });
    co_await player.Picture("random boss invitations");
    co_await player.Click("UI_YaoQingZhuZhan/offset/close");

    // His own fight comes after that wait, or his blows could pass for the guild's.
    co_await player.Click(card + "ChuZhan");
    co_await player.See(ViewID::BattleNormalView);
    co_await player.Click("RateBg");
    co_await player.Click("RateBg");
    co_await engine::Seconds(5);
    player.SaveScreen("random boss");
    co_await player.See(ViewID::RBFightEndView);
    co_await player.Picture("random boss after the fight");
    co_await player.Click("UI_MoShenJieSuan/Win/ToIndex");

    co_await player.Click(card + "Button1");
    co_await player.Click("UI_TaoFaxiangqing/offset/AnNiu/Suipian");
    co_await player.Picture("random boss log");
    co_await player.Click("UI_TaoFaxiangqing/offset/Sent");
    co_await player.Picture("random bosses");
    co_await player.Click("UI_MoShenTaoFa/offset/Btn_Close");
    co_await player.Click("UI_MainCopy/BackPanel/BackBtn");
}

} // namespace

std::vector<Station> RandomBossStations()
{
    return {{.name = "hunting a random boss", .play = HuntABoss, .longest = 150}};
}
