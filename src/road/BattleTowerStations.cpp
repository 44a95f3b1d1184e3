/*
 * Takes the player through the battle tower: its side windows, one fight with an automatic lineup,
 * and then a chest if he holds a gold key. The key count in the tower's data decides whether the
 * chest part is played, and later proves that the chest was paid for. Both ways end with the same
 * two clicks back to where the walk began.
 */
#include "protocol/BattleTowerServer/BattleTowerServer.pb.h"
#include "pve/battletower/BattleTowerDataMgr.h"
#include "road/Station.h"

using engine::Routine;

namespace
{

// Reads the current count at every call, so a waiting condition sees a key being spent.
int32_t GoldKeys()
{
    return BattleTowerDataMgr::battleTowerData().LuckKeyNumber(BattleTowerServer::KEY_GOLD);
}

Routine PassAGroup(Traveller& player)
{
    co_await player.Click("BtnExercise");
    co_await player.Click("PveItem_5");
    co_await player.See(ViewID::BattleTowerMainView);
    co_await player.Picture("battle tower");
    // The friends and strategies windows are opened and closed one after the other, before the
    // fight begins.
    co_await player.Click("UI_BattleTowerMain/ZuoBian_1/BackBtn1");
    co_await player.Picture("battle tower friends");
    co_await player.Click("UI_BattleTowerFriend/BackBtn");
    co_await player.Click("UI_BattleTowerMain/JinRu/BackBtn1");
    co_await player.Click("UI_BattleTowerMainInto/ZuoBian_2/GongLue");
    co_await player.Picture("battle tower strategies");
    co_await player.Click("UI_BattleTowerStrategy/Back");
    co_await player.Picture("battle tower floors");
    co_await player.Click("UI_BattleTowerMainInto/BtnContainer/BattleBtn");
    co_await player.Click("SingleTeamOperate/AutoEmbattle");
    co_await player.Click("SingleTeamOperate/FuncKey");

    co_await player.See(ViewID::BattleNormalView);
    co_await player.Click("RateBg");
    co_await player.Click("RateBg");
    co_await player.Click("UI_BattleResult/ToIndex");
    // The result leads back to the floors and not to the tower's main screen, which takes one more
    // step back.
    co_await player.See(ViewID::BattleTowerMainIntoView);
    co_await engine::Seconds(2); // until the next floors have come into sight
    co_await player.Picture("battle tower after a fight");
    co_await player.Click("UI_BattleTowerMainInto/ReturnBtn");
    co_await player.See(ViewID::BattleTowerMainView);
    // With 0 keys no chest could be opened and the wait for a spent key would not end, so the
    // whole part is skipped.
    if (GoldKeys() > 0) // he has won
    {
        const std::string chests = "UI_BattleTowerChest/";
        co_await player.Click("UI_BattleTowerMain/BaoXiang");
        co_await player.Click(chests + "TipBtn");
        co_await player.Click("UI_BattleTowerChestDesc/Back");
        // Noted right before the chest is opened, so nothing else can account for the difference.
        const int32_t keys = GoldKeys();
        co_await player.Click(chests + "ScrollView/Tabel/Chest_3/BaoXiang");
        co_await player.Click("UI_RewardInfo/BtnReward");
        // From 3 keys to 2 passes, and so does a chest that costs more than one.
        co_await player.See("a key less", [keys] { return GoldKeys() < keys; });
        co_await player.Picture("battle tower chests");
        co_await player.Click(chests + "FanHui");
    }
    co_await player.Click("UI_BattleTowerMain/ReturnBtn");
    co_await player.Click("UI_PVEEntry/BtnBack");
}

} // namespace

std::vector<Station> BattleTowerStations()
{
    return {{.name = "passing a group of the battle tower", .play = PassAGroup, .longest = 150}};
}
