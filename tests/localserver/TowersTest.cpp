/*
 * These tests drive the tower service through game messages and check the floors' armies, the
 * wounds that last from one fight to the next, and gifts, resets and sweeps. Ask sends a simple
 * request. A fight takes two steps: Fight begins the battle and Tell reports its outcome, and
 * Report does both in a row. Floors count from 0 and serve as indices into the lists of the
 * replies. What a step changes stays in the fixture's player and world, so the steps of a test
 * can't be reordered.
 */
#include "ServiceTest.h"
#include "campaign/CopyCfg.h"
#include "lineup/ArmyInfo.h"
#include "localserver/services/Tower.h"
#include "protocol/BattleServer/BattleServer.pb.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/TowerService/TowerService.pb.h"

#include <gmock/gmock.h>

using namespace TowerService;

namespace
{

class TowersTest : public ServiceTest
{
protected:
    MsgTowerResponse Ask(eTowerType type, int32_t floor = 0)
    {
        MsgTowerRequest request;
        request.set_towertype(type);
        request.set_towerid(floor);
        return ServiceTest::Ask<MsgTowerResponse>(MsgDef::MSG_TOWER, request);
    }

    /// After a battle: the main role is left with so much life, and the enemies' with 100 unless told otherwise.
    MsgTowerResponse Report(int32_t floor, bool isWin, int32_t life)
    {
        Fight();
        return Tell(floor, isWin, life);
    }
    // Reports an outcome without beginning a battle, so it refers to whatever Fight began before
    // it. The main role and the enemies' leader come with their remaining life, while the hero
    // 201001 is reported dead.
    MsgTowerResponse Tell(int32_t floor, bool isWin, int32_t life, int32_t enemysLife = 100)
    {
        MsgTowerRequest request;
        request.set_towertype(TOWER_END_FIGHT);
        request.set_win(isWin ? 1 : 2);
        request.mutable_towerdata()->set_currtowerid(floor);
        auto& own = *request.mutable_towerdata()->add_herochagemap();
        own.set_userid(player.id);
        own.set_reducelife(life);
        auto& hero = *request.mutable_towerdata()->add_herochagemap();
        hero.set_userid("201001");
        hero.set_isdead(TOWER_DEAD);
        auto& enemy = *request.add_enemyherochangelist();
        // The enemy has to be named by the id of the floor's own leader, so the army is asked for
        // in a request of its own, answered before this one goes out.
        enemy.set_userid(ArmyInfo::fromJson(Ask(TOWER_REQUIRE_ENEMY, floor).armyinfo())->player->roleBaseInfo->id);
        enemy.set_isdead(TOWER_LIVING);
        enemy.set_reducelife(enemysLife);
        return ServiceTest::Ask<MsgTowerResponse>(MsgDef::MSG_TOWER, request);
    }

    BattleServer::BattleServerResponse Fight()
    {
        BattleServer::BattleServerRequest request;
        request.set_requesttype(BattleServer::GetBattleInfo);
        request.mutable_paraforcopy()->set_copyid(190002);
        request.mutable_paraforcopy()->set_postypekey("tower");
        return ServiceTest::Ask<BattleServer::BattleServerResponse>(MsgDef::MSG_BATTLE_SERVER, request);
    }
};

} // namespace

TEST_F(TowersTest, EachFloorIsHeldByAStrongerOne)
{
    const MsgTowerResponse tower = Ask(TOWER_PANEL_INFO);
    // The loop reads headinfos up to index 14, so a shorter list has to end the test here.
    ASSERT_EQ(tower.towerdata().headinfos_size(), 15);
    int64_t weaker = 0;
    for (int32_t floor = 0; floor < 15; ++floor)
    {
        const auto army = ArmyInfo::fromJson(Ask(TOWER_REQUIRE_ENEMY, floor).armyinfo());
        int64_t power = army->player->fighting;
        for (const auto& hero : army->heroList)
        {
            power += hero->fighting;
        }
        EXPECT_EQ(army->playerName, tower.towerdata().headinfos(floor).name());
        // Equal strength passes; only a floor weaker than the one below it fails.
        EXPECT_GE(power, weaker) << floor;
        weaker = power;
    }
}

TEST_F(TowersTest, BothSidesKeepTheirWounds)
{
    const MsgTowerResponse lost = Report(0, false, 0);
    EXPECT_FALSE(lost.towerdata().towerbeatlist(0));
    EXPECT_EQ(ArmyInfo::fromJson(lost.towerdata().enemyarmyinfo())->player->curAttrData->curLife, 100);

    auto sides = Fight();
    // The 100 life reported after the lost fight is what the enemy begins the next one with.
    EXPECT_EQ(ArmyInfo::fromJson(sides.enemyarmyinfo(0))->player->curAttrData->curLife, 100);
    const auto own = ArmyInfo::fromJson(sides.myarmyinfo(0));
    EXPECT_GT(own->player->curAttrData->curLife, 0) << "he comes back";
    EXPECT_LT(own->player->curAttrData->curLife, own->player->attrData->life);

    const auto isWhole = [](const std::string& army)
    {
        const auto enemy = ArmyInfo::fromJson(army)->player;
        return enemy->curAttrData->curLife == enemy->attrData->life;
    };
    // Reports the battle begun above. The life claimed isn't taken over: the enemy is back at his
    // full life, in the reply and in the next battle.
    const MsgTowerResponse strong = Tell(0, false, 0, 100'000'000); // more than he can have by now
    EXPECT_TRUE(isWhole(strong.towerdata().enemyarmyinfo()));
    EXPECT_TRUE(isWhole(Fight().enemyarmyinfo(0)));

    EXPECT_TRUE(Tell(0, true, 300).towerdata().towerbeatlist(0));
    // The win just reported has used up the last battle, and without a new Fight a win on floor 1
    // doesn't count.
    EXPECT_FALSE(Tell(1, true, 1).towerdata().towerbeatlist(1)) << "nobody has fought there";
    sides = Fight();
    EXPECT_EQ(ArmyInfo::fromJson(sides.myarmyinfo(0))->player->curAttrData->curLife, 300);
    // Here the pointer itself is empty, so isWhole, which reads through it, couldn't be used.
    EXPECT_FALSE(ArmyInfo::fromJson(sides.enemyarmyinfo(0))->player->curAttrData) << "on the next floor all are fresh";
}

TEST_F(TowersTest, GiftsResetsAndSweeps)
{
    EXPECT_EQ(Ask(TOWER_GET_REWARD, 0).towerresulttype(), TOWER_FAIL) << "not beaten yet";
    EXPECT_EQ(Ask(TOWER_RESET_DATA).tipmsg(), "还没有挑战过，不需要重置");
    Report(0, true, 300);
    // A beaten floor stays the current one until its gift is taken; then currtowerid goes from 0
    // to 1.
    EXPECT_EQ(Ask(TOWER_PANEL_INFO).towerdata().currtowerid(), 0) << "its gift is waiting";
    const int64_t coins = player.Amount(6);
    const MsgTowerResponse gift = Ask(TOWER_GET_REWARD, 0);
    EXPECT_GT(player.Amount(6), coins);
    // Two commas part three rewards; the sweep further down brings only two for the same floor.
    EXPECT_EQ(std::ranges::count(gift.awardliststr(), ','), 2) << gift.awardliststr();
    EXPECT_EQ(gift.towerdata().currtowerid(), 1);
    EXPECT_TRUE(gift.towerdata().towergetarardlist(0));
    EXPECT_FALSE(gift.towerdata().towerfirstlist(0));
    EXPECT_EQ(Ask(TOWER_GET_REWARD, 0).towerresulttype(), TOWER_FAIL) << "taken";
    // Floor 0 is beaten, but only a reset makes it one that can be swept.
    EXPECT_EQ(Ask(TOWER_SWEEP).tipmsg(), "没有可以扫荡的层数");

    // The reset below uses up this one climb, so a second reset on the same day is refused.
    EXPECT_EQ(localserver::TowerClimbsLeft(player), 1);
    const MsgTowerResponse anew = Ask(TOWER_RESET_DATA);
    // This is a number of floors, not an index: 1 after floor 0 is beaten, 2 once floor 1 is
    // beaten too.
    EXPECT_EQ(anew.towerdata().cansweepfloor(), 1);
    EXPECT_EQ(anew.towerdata().herochagemap_size(), 0);
    EXPECT_EQ(Ask(TOWER_RESET_DATA).tipmsg(), "今日重置次数已用完");
    const MsgTowerResponse swept = Ask(TOWER_SWEEP);
    EXPECT_EQ(swept.sweeprspmsg().rewardinfolist_size(), 2) << "the item came with the first gift";
    EXPECT_EQ(swept.towerdata().currtowerid(), 1);

    // The new day brings back the climb and sets refreshtimes to 0, but leaves the player on floor
    // 1.
    world.clock.Set("2026-12-17T10:00:00");
    world.Settle();
    EXPECT_EQ(localserver::TowerClimbsLeft(player), 1);
    const auto news = Pushed<MsgTowerResponse>(MsgDef::MSG_TOWER);
    EXPECT_EQ(news.towertype(), TOWER_END_FIGHT) << "an open window takes it, and no other opens";
    EXPECT_EQ(news.towerdata().refreshtimes(), 0);
    EXPECT_EQ(news.towerdata().currtowerid(), 1);

    Report(1, true, 300);
    // Read after the win and with its gift not yet taken, so the rise checked below comes from the
    // reset, which pays that gift out.
    const int64_t before = player.Amount(6);
    EXPECT_EQ(Ask(TOWER_RESET_DATA).towerdata().cansweepfloor(), 2);
    EXPECT_GT(player.Amount(6), before) << "no gift is lost";
}
