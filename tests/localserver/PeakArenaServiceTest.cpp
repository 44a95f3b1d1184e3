/*
 * Plays the arena through requests and checks replies, records, pushed messages and mails. A
 * series usually runs in this order: CHANGE_ENEMY names rivals, ARENA_FIGHT_START opens it and
 * uses a challenge, Fight fetches the enemy of one battle, and ARENA_FIGHT_FINISH settles place,
 * score and log. After that a waiting time blocks the next start until CLEAR_TIME or the clock
 * ends it. Moving the world's clock brings the new day, the hourly coins and the challenges of
 * residents.
 */
#include "campaign/CopyCfg.h"
#include "lineup/ArmyInfo.h"
#include "localserver/services/Rankings.h"
#include "protocol/BattleServer/BattleServer.pb.h"
#include "protocol/CommonMsg/CommonMsg.pb.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/PeakArenaService/PeakArenaService.pb.h"
#include "tests/localserver/ServiceTest.h"

using namespace PeakArenaService;

namespace
{

class PeakArenaSeries : public ServiceTest
{
protected:
    // The player's own id also names one of his heroes, the one raised here; others get their ids
    // from AddHero.
    PeakArenaSeries() { player.SetHero(player.id, "level", 30); }

    MsgArenaResponse Do(eArenaType type, const std::string& user = {}, bool isWin = false)
    {
        MsgArenaRequest request;
        request.set_arenatype(type);
        request.set_userid(user);
        request.set_win(isWin);
        // Only the end of a series tells damage. The single record is what GET_HURT_DETAIL later
        // finds at index 0.
        if (type == ARENA_FIGHT_FINISH)
        {
            HurtRecord& hurt = *request.add_hurtrecord();
            hurt.set_teamid(1);
            HurtValue& value = *hurt.add_myhurtvalue();
            value.set_heroid(player.id);
            value.set_value(1234);
        }
        return Do(request);
    }
    // Requests with teams, an order or a record's number are built by the tests and come here
    // directly; the shorter form above ends here too.
    MsgArenaResponse Do(const MsgArenaRequest& request)
    {
        return Ask<MsgArenaResponse>(MsgDef::MSG_PEAK_ARENA, request);
    }
    static bool IsRefused(const MsgArenaResponse& reply) { return reply.arenaresulttype() == ARENA_FAIL; }

    BattleServer::BattleServerResponse Fight(const std::string& enemy, const std::string& key)
    {
        BattleServer::BattleServerRequest request;
        request.set_requesttype(BattleServer::GetBattleInfo);
        request.set_copytype(CopyType::COPY_TYPE_PEAK_ARENA);
        request.mutable_paraforcopy()->set_copyid(190003);
        // Both sides get the same key, so teams of equal position meet. Keys count from 0: "1"
        // stands for teams(1), and "3" is beyond the last of three.
        request.mutable_paraforcopy()->set_postypekey(key);
        request.mutable_paraforcopy()->set_postypekeyofenemy(key);
        request.mutable_paraforcopy()->set_enemyuserid(enemy);
        return Ask<BattleServer::BattleServerResponse>(MsgDef::MSG_BATTLE_SERVER, request);
    }
};

} // namespace

TEST_F(PeakArenaSeries, AWonSeriesChangesPlacesAndIsLogged)
{
    const int32_t place = Do(GET_DATA).arenadata().place();
    const MsgArenaResponse rivals = Do(CHANGE_ENEMY);
    ASSERT_EQ(rivals.listinfo_size(), 3);
    // This refers into rivals, which therefore has to live as long as the test uses it.
    const ArenaInfo& rival = rivals.listinfo(0);
    ASSERT_LT(rival.place(), place);
    // Neither a result nor a battle is accepted before ARENA_FIGHT_START, though "0" would be a
    // valid key afterwards.
    EXPECT_TRUE(IsRefused(Do(ARENA_FIGHT_FINISH, rival.userid(), true))) << "it hasn't begun";
    EXPECT_EQ(Fight(rival.userid(), "0").resulttype(), BattleServer::Fail);

    const MsgArenaResponse enemy = Do(ARENA_FIGHT_PREPARE, rival.userid());
    ASSERT_EQ(enemy.arenadata().teams_size(), 3);
    EXPECT_EQ(rival.qualityid(), enemy.arenadata().teams(0).player().qualityid());
    // The challenge is counted at the start already, not at the end.
    EXPECT_EQ(Do(ARENA_FIGHT_START, rival.userid()).challengecount(), 1);
    const auto battle = Fight(rival.userid(), "1");
    ASSERT_EQ(battle.enemyarmyinfo_size(), 1);
    EXPECT_EQ(battle.enemyarmyinfo(0), enemy.arenadata().teams(1).armyinfo()) << "the damage is told by these units";
    EXPECT_EQ(Fight(rival.userid(), "3").resulttype(), BattleServer::Fail);

    const MsgArenaResponse end = Do(ARENA_FIGHT_FINISH, rival.userid(), true);
    EXPECT_EQ(end.place(), rival.place());
    // He takes the rival's place: from 50th to 42nd, say, would be 50 - 42 = 8 places up.
    EXPECT_EQ(end.placeup(), place - rival.place());
    EXPECT_EQ(end.cdtime(), 600);
    EXPECT_TRUE(IsRefused(Do(ARENA_FIGHT_START, rival.userid()))) << "he has to wait";
    EXPECT_EQ(Do(CLEAR_TIME).cdtime(), 0);

    const MsgArenaResponse log = Do(GET_RECORD);
    ASSERT_EQ(log.listrecord_size(), 1);
    EXPECT_TRUE(log.listrecord(0).win());
    MsgArenaRequest detail;
    detail.set_arenatype(GET_RECORD_DETAIL);
    detail.set_recordid(log.listrecord(0).recordid());
    EXPECT_EQ(Do(detail).challengerecords(0).challenger().herodata(0).heroid(), player.id);
    detail.set_arenatype(GET_HURT_DETAIL);
    EXPECT_EQ(Do(detail).hurtdetail().myhurtvalue(0).value(), 1234);
    // One damage record was sent, so index 0 is the last one.
    detail.set_hurtindex(1);
    EXPECT_TRUE(IsRefused(Do(detail)));
}

TEST_F(PeakArenaSeries, ChallengesAreSoldToWhoHasNone)
{
    player.Give(2, 10'000);
    const int32_t perDay = Do(GET_DATA).maxchallengecount();
    const std::string rival = Do(CHANGE_ENEMY).listinfo(0).userid();
    const int64_t gold = player.Amount(2);
    // As long as challenges are left, buying changes neither the maximum nor the gold, but the
    // reply still brings the present numbers.
    EXPECT_EQ(Do(BUY_CHALLENGE_COUNT).maxchallengecount(), perDay) << "his window may still show yesterday";
    EXPECT_EQ(player.Amount(2), gold);
    // Lost series use up challenges as well. Without CLEAR_TIME the waiting time would refuse the
    // next start, and the refusal after the loop wouldn't prove that the challenges are gone.
    for (int32_t i = 0; i < perDay; ++i)
    {
        Do(ARENA_FIGHT_START, rival);
        Do(ARENA_FIGHT_FINISH, rival);
        Do(CLEAR_TIME);
    }
    EXPECT_TRUE(IsRefused(Do(ARENA_FIGHT_START, rival)));
    EXPECT_EQ(Do(BUY_CHALLENGE_COUNT).buycount(), 1);
    EXPECT_FALSE(IsRefused(Do(ARENA_FIGHT_START, rival)));

    world.clock.Set("2026-12-17T00:00:10");
    // No request is sent after midnight; settling by itself has to push the new numbers.
    world.Settle();
    const auto news = Pushed<MsgArenaResponse>(MsgDef::MSG_PEAK_ARENA);
    EXPECT_EQ(news.maxchallengecount(), perDay) << "an open window hears of the new day";
    EXPECT_EQ(news.buycount() + news.challengecount(), 0);
}

TEST_F(PeakArenaSeries, ScoreIsRewardedOnceAndCoinsComeByTheHour)
{
    Do(GET_DATA);
    const std::string rival = Do(CHANGE_ENEMY).listinfo(0).userid();
    // Without a win he has no score yet, so there is nothing to take.
    EXPECT_TRUE(IsRefused(Do(GET_ALL_SCORE_REWARD)));
    Do(ARENA_FIGHT_START, rival);
    Do(ARENA_FIGHT_FINISH, rival, true);
    EXPECT_EQ(player.records.Number(DataSyn::USER_GAME_DATA, player.id, "peakArenaScore"), 2);
    // Counted after the win, so that nothing but the reward of 50 coins can make the difference.
    const int64_t coins = player.Amount(9);
    EXPECT_EQ(Do(GET_ALL_SCORE_REWARD).alreadygetrewardid_size(), 1);
    EXPECT_EQ(player.Amount(9), coins + 50);
    EXPECT_TRUE(IsRefused(Do(GET_ALL_SCORE_REWARD)));

    world.clock.Set("2026-12-16T12:30:00");
    // Delayed work runs at once here, or the message about the coins might not be there when the
    // test looks for it. This has to be in place before GET_DATA, which pays the coins.
    world.after = [](std::chrono::milliseconds, const std::function<void()>& work) { work(); };
    const int32_t perHour = Do(GET_DATA).gaincurrencyperhour();
    EXPECT_EQ(player.Amount(9), coins + 50 + 2 * perHour);
    EXPECT_EQ(Pushed<CommonMsg::CommonMsgResponse>(MsgDef::MSG_COMMON_MESSAGE).message(),
              "巅峰竞技场积累的" + std::to_string(2 * perHour) + "巅峰币已到账");
    Do(GET_DATA);
    EXPECT_EQ(player.Amount(9), coins + 50 + 2 * perHour) << "once";
    // A second win reaches another reward, which he leaves. The clock has moved beyond the waiting
    // time, so CLEAR_TIME isn't needed.
    Do(ARENA_FIGHT_START, rival);
    Do(ARENA_FIGHT_FINISH, rival, true);
    world.clock.Set("2026-12-17T10:00:00");
    Do(GET_DATA);
    EXPECT_EQ(Mails(player, "巅峰竞技场积分奖励"), "9~80,801002~3 ") << "the one that he hasn't taken";
}

TEST_F(PeakArenaSeries, AHeroFightsInOneTeamOnly)
{
    const std::string hero = player.AddHero(203001);
    MsgArenaRequest request;
    request.set_arenatype(CHANGE_HERO);
    for (int32_t id = 1; id <= 3; ++id)
    {
        request.add_teams()->set_teamid(id);
    }
    // Puts the same hero into the team at this index, so 1 means the team with id 2.
    const auto place = [&](int32_t team)
    {
        auto& position = *request.mutable_teams(team)->add_heropositions();
        position.set_heroid(hero);
        position.set_pos(1);
    };
    place(1);
    player.Give(602002, 1);
    // A team names its weapon by the id of the item in the bag, not by its model; back() is the
    // one just given.
    request.mutable_teams(2)->set_magicid(player.records.Ids(DataSyn::USER_ITEM_BAG).back());
    EXPECT_FALSE(IsRefused(Do(request)));
    EXPECT_EQ(Do(GET_DATA).arenadata().teams(2).enemymagicmodelid(), 602002);
    // The request still holds him in the second team, so now he stands in two.
    place(2);
    EXPECT_TRUE(IsRefused(Do(request)));

    MsgArenaRequest order;
    order.set_arenatype(SWITCH_OVER);
    // The third position gets the team with id 2, which is the hero's, so he is found at index 2
    // afterwards.
    for (const int32_t id : {1, 3, 2})
    {
        order.add_reorder(id);
    }
    EXPECT_FALSE(IsRefused(Do(order)));
    EXPECT_EQ(Do(GET_DATA).arenadata().teams(2).heroids(0), hero);
    // This makes 2, 3, 2: one team twice and team 1 not at all.
    order.set_reorder(0, 2);
    EXPECT_TRUE(IsRefused(Do(order)));
}

TEST_F(PeakArenaSeries, WhoLosesHisPlaceIsToldAtOnce)
{
    Do(GET_DATA);
    const std::string rival = "resident5_1";
    Do(ARENA_FIGHT_START, rival);
    const int32_t place = Do(ARENA_FIGHT_FINISH, rival, true).place();
    world.clock.Set("2026-12-17T10:00:00");
    // The first request after the step of the clock lets the arena catch up; its reply isn't
    // looked at, the second one shows the new place.
    Do(GET_PLACE);
    EXPECT_EQ(Do(GET_PLACE).place(), place + 1) << "a resident is stronger";
    EXPECT_EQ(Pushed<MsgArenaResponse>(MsgDef::MSG_PEAK_ARENA).arenadata().place(), place + 1);
    EXPECT_EQ(localserver::PlaceOf(player, eRankingType::PEAK_ARENA), place + 1) << "in the ranking too";
    // The log puts the newest last: his own win at 0, the defence that he lost at 1.
    const MsgArenaResponse log = Do(GET_RECORD);
    ASSERT_EQ(log.listrecord_size(), 2);
    EXPECT_FALSE(log.listrecord(1).win());
    EXPECT_EQ(log.listrecord(1).placeup(), -1);
    // Being challenged costs him no challenge, and yesterday's no longer counts.
    EXPECT_EQ(Do(GET_DATA).challengecount(), 0);
}
