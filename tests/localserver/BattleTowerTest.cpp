/*
 * Plays the climb of a tower as one player and checks what the service replies and what it leaves
 * in the player's records. Questions are packed twice: the inner message goes as bytes into a
 * common request that names its type, and the answer is unpacked the same way, by Does for a yes
 * or no and by Get for the content. Fights, sweeps and bosses hang on the player's progress and on
 * world.clock, so the order of calls and the waits between them matter.
 */
#include "localserver/services/BattleTower.h"
#include "ServiceTest.h"
#include "protocol/BattleServer/BattleServer.pb.h"
#include "protocol/BattleTowerServer/BattleTowerServer.pb.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/FriendService/FriendService.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"

#include <fmt/format.h>

using namespace BattleTowerServer;

namespace
{

class BattleTowerServiceTest : public ServiceTest
{
protected:
    BattleTowerCommonRspMsg Ask(ERequestType type, const google::protobuf::Message* body = nullptr)
    {
        BattleTowerCommonReqMsg request;
        request.set_reqtype(type);
        if (body)
        {
            request.set_reqbody(ProtobufHelper::Serialize(*body));
        }
        return ServiceTest::Ask<BattleTowerCommonRspMsg>(MsgDef::MSG_BATTLE_TOWER, request);
    }
    bool Does(ERequestType type, const google::protobuf::Message* body = nullptr)
    {
        return Ask(type, body).rspstate() == RSP_SUCESS;
    }
    // For replies that have to succeed: tips must be empty and the body must parse. Both are
    // EXPECTs, so after a failure the test goes on with whatever was parsed, perhaps an empty
    // message.
    template <class Reply>
    Reply Get(ERequestType type, const google::protobuf::Message* body = nullptr)
    {
        const BattleTowerCommonRspMsg reply = Ask(type, body);
        EXPECT_EQ(reply.tips(), "");
        Reply content;
        EXPECT_TRUE(content.ParseFromString(reply.rspbody()));
        return content;
    }
    OpenMainViewRspMsg MainView() { return Get<OpenMainViewRspMsg>(OPEN_MAIN_VIEW); }
    OpenChallengeViewRspMsg Next() { return Get<OpenChallengeViewRspMsg>(OPEN_CHALLENGE_VIEW); }

    bool Start(int32_t floor)
    {
        ChallengeStartReqMsg body;
        body.set_floor(floor);
        return Does(CHALLENGE_START, &body);
    }
    // The floor is the last one fought on, not the one the fight began with: a group of three
    // begun with Start(4) is won with End(6), and End(2, false) is a loss on the second floor of
    // the first group.
    bool End(int32_t floor, bool isWin = true)
    {
        ChallengeEndReqMsg body;
        body.set_floor(floor);
        body.set_result(isWin);
        return Does(CHALLENGE_END, &body);
    }
    // Asks the battle service, not the tower, so it shows whether a fight begun with the one is
    // open in the other.
    bool CanFight(int32_t level)
    {
        BattleServer::BattleServerRequest request;
        request.set_requesttype(BattleServer::GetBattleInfo);
        request.mutable_paraforcopy()->set_copyid(level);
        request.mutable_paraforcopy()->set_postypekey("tower_battle");
        return ServiceTest::Ask<BattleServer::BattleServerResponse>(MsgDef::MSG_BATTLE_SERVER, request).resulttype() ==
               BattleServer::Success;
    }
    bool Sweep(int32_t floor)
    {
        SweepStartReqMsg body;
        body.set_floor(floor);
        return Does(SWEEP_START, &body);
    }
    void Wait(int32_t seconds) { world.clock.Set(world.clock.Now() + seconds * 1000); }
    /// "1 1 1": copper, silver, gold.
    std::string Keys()
    {
        const auto keys = Get<OpenTryLuckViewRspMsg>(OPEN_TRY_LUCK_VIEW);
        return fmt::format("{} {} {}", keys.copperkeynum(), keys.silverkeynum(), keys.goldkeynum());
    }
};

} // namespace

TEST_F(BattleTowerServiceTest, GroupsAreFoughtInTurnOnceTheyHaveBegun)
{
    EXPECT_FALSE(CanFight(180001));
    EXPECT_FALSE(End(3));
    EXPECT_FALSE(Start(4));
    ASSERT_TRUE(Start(1));
    EXPECT_TRUE(CanFight(180001));
    EXPECT_FALSE(CanFight(180002));
    ASSERT_TRUE(End(2, false));
    EXPECT_TRUE(Next().isbreak());
    EXPECT_FALSE(End(3)) << "reported already";

    const int64_t coins = player.Amount(1);
    ASSERT_TRUE(Start(1) && End(3));
    EXPECT_EQ(player.Amount(1), coins + 3000);
    EXPECT_EQ(Keys(), "1 1 1");
    EXPECT_EQ(Next().copyid(), 180002);
    // Six more groups, begun on floors 4, 7, 10, 13, 16 and 19; the last ends on floor 21, after
    // which no group is left.
    for (int32_t floor = 4; floor < 21; floor += 3)
    {
        ASSERT_TRUE(Start(floor) && End(floor + 2)) << floor;
    }
    EXPECT_EQ(Next().groupid(), -1);
    EXPECT_FALSE(Start(22));
    EXPECT_EQ(localserver::HighestFloorOf(player), 21);
    // One lost and seven won fights make 8: the loss counts, the refused calls do not.
    EXPECT_EQ(localserver::CountTowerFights(player), 8);
}

TEST_F(BattleTowerServiceTest, ASweepTakesItsTimeAndPaysAtItsEnd)
{
    ASSERT_TRUE(Start(1) && End(3) && Start(4) && End(6));
    EXPECT_FALSE(Sweep(7));
    // The reset puts the player back to the bottom, and the six floors won before it are what can
    // be swept.
    ASSERT_TRUE(Does(RESET_BATTLE_TOWER_DATA));
    const int64_t coins = player.Amount(1);
    EXPECT_FALSE(Sweep(2));
    ASSERT_TRUE(Sweep(1));
    Wait(25);
    // Six floors at 10 seconds each take 60. After 25, two floors are done and the third has run
    // for 5, so 35 remain in total and 5 for floor 3.
    const OpenMainViewRspMsg view = MainView();
    EXPECT_EQ(view.sweeplefttotaltime(), 35);
    EXPECT_EQ(view.sweepfloor(), 3);
    EXPECT_EQ(view.sweepfloorlefttime(), 5);
    EXPECT_FALSE(Does(SWEEP_END) || Sweep(4) || Start(4) || Does(RESET_BATTLE_TOWER_DATA));

    Wait(35);
    EXPECT_EQ(Get<SweepEndRspMsg>(SWEEP_END).rewardinfomsg_size(), 2);
    EXPECT_EQ(player.Amount(1), coins + 1000 + 2000) << "less than at the first time";
    // Two of each kind from the first wins and two from the sweep, one for each group.
    EXPECT_EQ(Keys(), "4 4 4");
    EXPECT_EQ(Next().groupid(), 3);

    EXPECT_FALSE(Does(RESET_BATTLE_TOWER_DATA)) << "once a day without VIP";
    world.clock.Set("2026-12-17T10:00:00");
    player.BeginDay();
    ASSERT_TRUE(Does(RESET_BATTLE_TOWER_DATA) && Sweep(1));
    Wait(3600);
    // The hour outlasts the 60 seconds of the sweep. The main view hands the rewards over, so it
    // has to be asked first, and SWEEP_END then finds none left.
    EXPECT_EQ(MainView().rewardinfomsg_size(), 2) << "who was away sees them here";
    EXPECT_EQ(Get<SweepEndRspMsg>(SWEEP_END).rewardinfomsg_size(), 0);
}

TEST_F(BattleTowerServiceTest, AFightThatWasLeftBringsNothingLater)
{
    ASSERT_TRUE(Start(1) && End(3) && Start(4) && End(6) && Start(7));
    ASSERT_TRUE(Does(RESET_BATTLE_TOWER_DATA));
    EXPECT_FALSE(End(9));
    // A sweep may begin while a fight is open, and it drops that fight: End(3) is refused
    // afterwards.
    ASSERT_TRUE(Start(1) && Sweep(1));
    Wait(60);
    ASSERT_TRUE(Does(SWEEP_END));
    EXPECT_FALSE(End(3));
    EXPECT_FALSE(Sweep(4)) << "all floors have been swept";
}

TEST_F(BattleTowerServiceTest, EachGroupBringsABossWhoLeaves)
{
    ASSERT_TRUE(Start(1) && End(3) && Start(4) && End(6));
    ASSERT_EQ(MainView().bossinfomsg_size(), 2);
    ChallengeBossStartReqMsg start;
    start.set_bossid(1);
    EXPECT_FALSE(CanFight(181001));
    // After 10790 seconds the first boss can still be fought. With the 60 seconds below it is
    // 10850: the boss in a fight stays, while the second, whom nobody fights, is gone.
    Wait(3 * 3600 - 10);
    ASSERT_TRUE(Does(CHALLENGE_BOSS_START, &start));
    EXPECT_TRUE(CanFight(181001));
    EXPECT_FALSE(CanFight(181002));
    Wait(60); // he stays for the fight

    ChallengeBossEndReqMsg end;
    end.set_bossid(1);
    end.set_result(true);
    const int64_t materials = player.Amount(804001);
    ASSERT_TRUE(Does(CHALLENGE_BOSS_END, &end));
    EXPECT_EQ(player.Amount(804001), materials + 2);
    EXPECT_FALSE(Does(CHALLENGE_BOSS_END, &end));
    EXPECT_EQ(MainView().bossinfomsg_size(), 0) << "the other one has left in the meantime";
    start.set_bossid(2);
    EXPECT_FALSE(Does(CHALLENGE_BOSS_START, &start));
}

TEST_F(BattleTowerServiceTest, KeysOpenChestsAndRedPointsTellOfThem)
{
    constexpr int32_t CanOpenChest = 136;
    EXPECT_FALSE(IsLit(CanOpenChest));
    ASSERT_TRUE(Start(1) && End(3));
    EXPECT_TRUE(IsLit(CanOpenChest));
    UseLuckyKeyReqMsg body;
    for (const int32_t key : {KEY_COPPER, KEY_SILVER, KEY_GOLD})
    {
        body.set_keytype(key);
        // One key of each kind is held, so 2 and 6 are too many, and -1 and 0 would open nothing.
        for (const int32_t count : {-1, 0, 2, 6})
        {
            body.set_usenum(count);
            EXPECT_FALSE(Does(USE_LUCKY_KEY, &body)) << count;
        }
        body.set_usenum(1);
        const auto chest = Get<UseLuckyKeyRspMsg>(USE_LUCKY_KEY, &body);
        ASSERT_EQ(chest.rewardinfomsg_size(), 1);
        EXPECT_GE(player.Amount(chest.rewardinfomsg(0).type()), chest.rewardinfomsg(0).count());
    }
    EXPECT_EQ(Keys(), "0 0 0");
    EXPECT_FALSE(IsLit(CanOpenChest));
}

TEST_F(BattleTowerServiceTest, ATaskAndAGoalForNewPlayersWaitForIt)
{
    player.records.Change(DataSyn::ROLE_BASE_ITEM, player.id)["level"] = 12;
    player.records.Change(DataSyn::TASK_DATA, player.id + "_task3")["drawState"] = 2;
    // A lost fight is enough for the task but not for the goal, which takes a win.
    ASSERT_TRUE(Start(1) && End(1, false));
    EXPECT_EQ(player.records.Number(DataSyn::TASK_DATA, player.id + "_task9", "drawState"), 1);
    const auto isGoalReached = [&]
    { return player.records.Number(DataSyn::FRESHER_ATIVITY_DATA, player.id + "_goal15", "status") == 1; };
    EXPECT_FALSE(isGoalReached());
    ASSERT_TRUE(Start(1) && End(3));
    EXPECT_TRUE(isGoalReached());
}

TEST_F(BattleTowerServiceTest, OthersHaveBeenThere)
{
    EXPECT_FALSE(MainView().has_overfriendinfomsg()) << "he has no friends yet";
    FriendService::FriendRequest question;
    question.set_requesttype(FriendService::REQUEST_ADD_FRIEND);
    question.set_otheruserid("resident23_1");
    ServiceTest::Ask<FriendService::FriendResponse>(MsgDef::MSG_FRIEND, question);
    EXPECT_EQ(MainView().overfriendinfomsg().floorgap(), 3);
    GetFriendBattleTowerRankInfoReqMsg request;
    // Carried over from page to page: the rows count on without a gap, and floors may repeat but
    // not rise. The first comparison is with 21, the top.
    int32_t highest = 21;
    int32_t rows = 0;
    for (int32_t page = 1; page <= 3; ++page)
    {
        request.set_pageindex(page);
        const auto ranks = Get<GetFriendBattleTowerRankInfoRspMsg>(GET_FRIEND_RANK_LIST, &request);
        for (const auto& climber : ranks.rankingroleinfomsg())
        {
            EXPECT_EQ(climber.rankindex(), ++rows);
            EXPECT_LE(climber.highestfloor(), highest);
            highest = climber.highestfloor();
        }
    }
    EXPECT_EQ(rows, 24);
    request.set_pageindex(4);
    EXPECT_FALSE(Does(GET_FRIEND_RANK_LIST, &request));
    request.set_pageindex(214'748'366); // ten times as many are a small number again
    EXPECT_FALSE(Does(GET_FRIEND_RANK_LIST, &request));

    GetStrategyListReqMsg floor;
    floor.set_floor(7);
    const auto strategies = Get<GetStrategyListRspMsg>(GET_STRATEGY_LIST, &floor);
    ASSERT_EQ(strategies.rankingroleinfomsg_size(), 5);
    // Floor 7 lies in the group of floors 7 to 9, and a group is won as a whole, so the highest
    // floor shown is 9.
    EXPECT_EQ(strategies.rankingroleinfomsg(0).highestfloor(), 9);
    EXPECT_TRUE(strategies.rankingroleinfomsg(0).rankingheroinfomsg(0).ismainrole());
}
