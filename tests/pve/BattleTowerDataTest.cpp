/*
 * Feeds server replies into one BattleTowerData through its Update overloads and reads back the
 * group, floors, bosses, friends and keys that come of them. The fixture starts with a main view
 * and then a challenge view, so a test begins with group 1 ahead. A later reply builds on what
 * earlier ones left, so the order of Update calls within a test matters. Some tests also write to
 * data.server directly, to set up a state before the next reply. The two tests of a boss's time
 * and floor leave the model aside and call BossInfoMsgExt on bosses of their own.
 */
#include "pve/battletower/BattleTowerData.h"
#include "protocol/BattleTowerServer/BattleTowerServer.pb.h"
#include "pve/battletower/BossInfoMsgExt.h"
#include "support/ViewTest.h"

#include <gmock/gmock.h>

using namespace BattleTowerServer;
using testing::ElementsAre;

namespace
{

/// Three groups of three floors. The player has passed the first four once, and stands before the first again.
class BattleTowerDataTest : public ViewTest
{
protected:
    BattleTowerDataTest()
    {
        data.Update(MainView(0));
        data.Update(Challenge(1));
    }

    static std::shared_ptr<OpenMainViewRspMsg> MainView(int32_t run)
    {
        auto view = std::make_shared<OpenMainViewRspMsg>();
        view->set_leftresettimes(3);
        view->set_highestfloor(4);
        view->set_sweepfloor(run);
        return view;
    }
    static std::shared_ptr<OpenChallengeViewRspMsg> Challenge(int32_t group)
    {
        auto view = std::make_shared<OpenChallengeViewRspMsg>();
        view->set_groupid(group);
        view->set_copyid(180'000 + group);
        return view;
    }
    // Returns the same object it was given, so it can be wrapped around the argument of an Update
    // call. Bosses get an id and nothing else: their floor and remaining time stay at the protobuf
    // default of 0.
    template <class Reply>
    static std::shared_ptr<Reply> WithBosses(std::shared_ptr<Reply> reply, std::initializer_list<int32_t> ids)
    {
        for (const int32_t id : ids)
        {
            reply->add_bossinfomsg()->set_bossid(id);
        }
        return reply;
    }
    // A nextLevel of 0 equals a copy id that was never set, and the model then keeps the copy id
    // it had.
    void EndFight(bool isWin, int32_t floor, int32_t nextLevel = 0)
    {
        auto end = std::make_shared<ChallengeEndRspMsg>();
        end->set_copyid(nextLevel);
        data.Update(ChallengeEndReply{end, isWin, floor});
    }
    std::vector<int32_t> Bosses() const
    {
        std::vector<int32_t> ids;
        for (IBossInfoMsg* const boss : data.AllBossInfoMsgList())
        {
            ids.push_back(boss->bossid());
        }
        return ids;
    }
    /// "2: 4-6": the group that comes next with its floors.
    std::string Group() const
    {
        return fmt::format("{}: {}-{}", data.OpenChallengeViewRspMsg_()->groupid(), data.MinFloor(), data.MaxFloor());
    }

    BattleTowerData data;
};

std::shared_ptr<GetFriendBattleTowerRankInfoRspMsg> Page(int32_t index, std::initializer_list<const char*> names)
{
    auto page = std::make_shared<GetFriendBattleTowerRankInfoRspMsg>();
    page->set_pageindex(index);
    for (const char* const name : names)
    {
        page->add_rankingroleinfomsg()->set_name(name);
    }
    return page;
}

} // namespace

TEST_F(BattleTowerDataTest, AWonGroupLeadsToTheNextAndTheLastToTheTop)
{
    EXPECT_EQ(Group(), "1: 1-3");
    EndFight(true, 3);
    // Floor 3 closes group 1. Group 2 begins one floor later and again has three: 4 to 6.
    EXPECT_EQ(Group(), "2: 4-6");
    EXPECT_EQ(data.OpenChallengeViewRspMsg_()->copyid(), 180'001) << "the server names none: the old one stays";
    EXPECT_EQ(data.OpenMainViewRspMsg_()->sweepfloor(), 3);
    EXPECT_EQ(data.OpenMainViewRspMsg_()->highestfloor(), 4) << "he has been higher";
    EXPECT_TRUE(data.isLastFightWin());

    // Floor 5 lies inside group 2, and the fight is lost, so the group stays and just the win flag
    // changes.
    EndFight(false, 5);
    EXPECT_EQ(Group(), "2: 4-6");
    EXPECT_FALSE(data.isLastFightWin());

    EndFight(true, 6, 180'003);
    EXPECT_EQ(Group(), "3: 7-9");
    EXPECT_EQ(data.OpenChallengeViewRspMsg_()->copyid(), 180'003);
    EXPECT_EQ(data.OpenMainViewRspMsg_()->highestfloor(), 6);
    data.Update(MainView(6));
    EXPECT_TRUE(data.isLastFightWin()) << "the refresh after the fight isn't the showing of its effect";

    // Five wins at 9, 12, 15, 18 and 21 close groups 3 to 7. Past floor 21 there is no further
    // group, which the model tells by the group id -1, floor bounds of 0 and an empty BattleGroup.
    for (int32_t floor = 9; floor <= 21; floor += 3)
    {
        EndFight(true, floor);
    }
    EXPECT_EQ(Group(), "-1: 0-0");
    EXPECT_TRUE(data.BattleGroup().empty());
}

TEST_F(BattleTowerDataTest, AResetBeginsAnew)
{
    // Moves the player to group 2 with floor 3 swept, so that the reset has something to undo.
    data.Update(Challenge(2));
    data.Update(MainView(3));
    data.server.challengeView->set_isbreak(true);
    // The null pointer still has the reply's type, which picks the overload. The model works out
    // the outcome by itself: resets fall from 3 to 2, and floor, group and break flag go back to
    // the start.
    data.Update(std::shared_ptr<ResetRspMsg>()); // the server needs no words for it
    EXPECT_EQ(data.OpenMainViewRspMsg_()->leftresettimes(), 2);
    EXPECT_EQ(data.OpenMainViewRspMsg_()->sweepfloor(), 0);
    EXPECT_EQ(Group(), "1: 1-3");
    EXPECT_FALSE(data.isBreak());
}

TEST_F(BattleTowerDataTest, ASweepGoesFromThePresentFloorToTheHighest)
{
    struct Case
    {
        int32_t run;
        int32_t perFloor; // that the server says
        int32_t floor;
        int32_t total;
        int32_t ofFloor;
    };
    // MainView puts the highest floor at 4. With floor 2 done the sweep starts at 3 and has two
    // floors to go: 2 * 5 = 10 seconds. A run of -1 starts at floor 1 just as 0 does, and a time
    // per floor of 0 is replaced by 10 seconds: 4 * 10 = 40.
    for (const Case& test : {Case{-1, 0, 1, 40, 10}, {0, 5, 1, 20, 5}, {2, 5, 3, 10, 5}})
    {
        data.server.config = std::make_shared<BattleTowerConfig>();
        data.server.config->set_everyfloorsweeptime(test.perFloor);
        data.Update(MainView(test.run));
        data.Update(std::make_shared<SweepStartRspMsg>());
        const auto& view = *data.OpenMainViewRspMsg_();
        EXPECT_EQ(view.sweepfloor(), test.floor);
        EXPECT_EQ(view.sweeplefttotaltime(), test.total);
        EXPECT_EQ(view.sweepfloorlefttime(), test.ofFloor);
    }
}

TEST_F(BattleTowerDataTest, EachBossIsThereOnce)
{
    // Boss 2 comes in both replies and must be listed a single time.
    data.Update(WithBosses(MainView(0), {1, 2}));
    data.Update(WithBosses(std::make_shared<SweepStartRspMsg>(), {2, 3}));
    EXPECT_THAT(Bosses(), ElementsAre(1, 2, 3));

    // The last field is the boss's id. A lost fight leaves him in the list, a won one takes him
    // out.
    data.Update(ChallengeBossEndReply{std::make_shared<ChallengeBossEndRspMsg>(), false, 2});
    EXPECT_THAT(Bosses(), ElementsAre(1, 2, 3));
    data.Update(ChallengeBossEndReply{std::make_shared<ChallengeBossEndRspMsg>(), true, 2});
    EXPECT_THAT(Bosses(), ElementsAre(1, 3));

    // Before the main view has come their replies keep them, and then it knows them all.
    data.server.mainView = nullptr;
    data.Update(WithBosses(std::make_shared<SweepStartRspMsg>(), {7}));
    // The bosses of the sweep reply are listed before those of the fight's end, hence 7, 5, 6.
    data.Update(ChallengeEndReply{WithBosses(std::make_shared<ChallengeEndRspMsg>(), {5, 6}), false, 1});
    EXPECT_THAT(Bosses(), ElementsAre(7, 5, 6));
    EXPECT_EQ(data.AllBossInfoMsgCount(), 3);
    data.Update(WithBosses(MainView(0), {6, 7}));
    EXPECT_THAT(Bosses(), ElementsAre(6, 7));
}

TEST_F(BattleTowerDataTest, ABossLeavesTheSecondAfterHisLast)
{
    const auto view = WithBosses(MainView(0), {1, 2});
    IBossListContainer& bosses = *view->mutable_bossinfomsg();
    // Boss 1 keeps the default of 0 seconds and leaves at the first call, while boss 2 goes from 2
    // to 1, then to 0, and leaves at the third. The result is true when the list has become empty,
    // not whenever a boss leaves.
    bosses[1].set_bossremaintime(2);
    EXPECT_FALSE(BossInfoMsgExt::UpdateBossListRemainTime(&bosses));
    ASSERT_EQ(bosses.size(), 1);
    EXPECT_EQ(bosses[0].bossid(), 2);
    EXPECT_FALSE(BossInfoMsgExt::UpdateBossListRemainTime(&bosses));
    EXPECT_EQ(bosses[0].bossremaintime(), 0);
    EXPECT_TRUE(BossInfoMsgExt::UpdateBossListRemainTime(&bosses));
    EXPECT_TRUE(bosses.empty());
}

TEST_F(BattleTowerDataTest, ASweepShowsABossOnceItHasComeToHim)
{
    struct Case
    {
        int32_t sweepFloor;
        int32_t bossFloor;
        int64_t seconds;
        bool isShown;
    };
    // Without a sweep (floor 0) the time doesn't matter. During one, a boss on a floor already
    // reached is shown, and one further up from 7200 seconds downwards, that value included.
    for (const Case& test : {Case{0, 6, 9000, true}, {5, 5, 9000, true}, {5, 6, 7200, true}, {5, 6, 7201, false}})
    {
        BossInfoMsg boss;
        boss.set_bossinfloor(test.bossFloor);
        boss.set_bossremaintime(test.seconds);
        EXPECT_EQ(BossInfoMsgExt::IsInFloor(&boss, test.sweepFloor), test.isShown) << test.seconds;
    }
}

TEST_F(BattleTowerDataTest, PagesOfFriendsGrowInTheirOrder)
{
    data.Update(Page(1, {"a", "b"}));
    // Page 3 is dropped because page 2 hasn't come yet, and the second copy of page 2 because it
    // is already there.
    data.Update(Page(3, {"x"}));
    data.Update(Page(2, {"c"}));
    data.Update(Page(2, {"c"}));
    std::string names;
    for (const auto& role : data.GetFriendBattleTowerRankInfoRspMsg_()->rankingroleinfomsg())
    {
        names += role.name();
    }
    EXPECT_EQ(names, "abc");
    EXPECT_EQ(data.LastFriendRankPageIndex(), 2);
}

TEST_F(BattleTowerDataTest, KeysAreUsedUpByTheirKind)
{
    EXPECT_EQ(data.LuckKeyNumber(KEY_GOLD), 0);
    const auto keys = std::make_shared<OpenTryLuckViewRspMsg>();
    keys->set_copperkeynum(1);
    keys->set_silverkeynum(2);
    keys->set_goldkeynum(7);
    data.Update(keys);
    // Five of the seven gold keys go, and the other kinds keep their numbers.
    data.Update(UseLuckyKeyReply{std::make_shared<UseLuckyKeyRspMsg>(), KEY_GOLD, 5});
    EXPECT_EQ(data.LuckKeyNumber(KEY_COPPER), 1);
    EXPECT_EQ(data.LuckKeyNumber(KEY_SILVER), 2);
    EXPECT_EQ(data.LuckKeyNumber(KEY_GOLD), 2);

    // The fixture's main view names no limit and no tip: the limit is then 1 and there is no text.
    EXPECT_EQ(data.MaxUseKey(), 1);
    EXPECT_FALSE(data.BoxTipCfg());
    const auto view = MainView(0);
    view->set_usekeycount(5);
    view->set_openboxtip("at most {0}");
    data.Update(view);
    EXPECT_EQ(data.MaxUseKey(), 5);
    EXPECT_EQ(data.BoxTipCfg(), "at most 5");
}
