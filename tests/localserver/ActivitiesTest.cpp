/*
 * Checks the server's activities: gifts for goals, their red marks, runs by date, time on line,
 * month cards and rankings. The tests work directly on a world in memory, report deeds to its
 * players, move its clock by hand and send the client's requests through Ask. Setting the clock
 * alone triggers nothing; the due work is done by Settle for the world, by BeginDay for one
 * player, or by the request that follows. Results are read from the answers, the synchronised
 * records and the mailboxes.
 */
#include "ServiceTest.h"
#include "activity/count/ActivityCountTypeItem.h"
#include "activity/monthcard/ActivityTimeCardTypeItem.h"
#include "localserver/services/Emails.h"
#include "localserver/services/MonthCards.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/ReConnection/ReConnection.pb.h"
#include "protocol/RedPointService/RedPointService.pb.h"
#include "protocol/activity/activity.pb.h"
#include "protocol/activityTimeCountType/activityTimeCountType.pb.h"

#include <gmock/gmock.h>

using localserver::Deed;
using testing::AllOf;
using testing::HasSubstr;
using testing::Not;

class Activities : public ServiceTest
{
protected:
    bool Claim(const char* activity, const char* goal)
    {
        activity::ActivityCommonReqMsg request;
        request.set_reqtype(activity::TAKE_GIFT);
        request.set_activityid(activity);
        request.set_subitemid(goal);
        return Ask<activity::ActivityCommonRspMsg>(MsgDef::MSG_ACTIVITY_COUNTTYPE, request).issuccess();
    }
    localserver::Player& AddMate() { return world.AddPlayer(world.AddAccount("b", "1"), 1, "阿寿", 1); }
    // Goes to the new date in one jump and settles once, so runs that ended in between have to be
    // closed afterwards, not on their last day.
    void PassAWeek()
    {
        world.clock.Set(world.clock.Now() + int64_t{7} * 24 * 60 * 60 * 1000);
        world.Settle();
    }
    /// Nothing when the activity isn't on.
    int64_t CountOf(const char* activity) const
    {
        // The -1 keeps an activity that is missing apart from one that has just begun, whose count
        // may be 0.
        return player.records.Find(DataSyn::ActivityCountType, activity)
                   ? player.records.Number(DataSyn::ActivityCountType, activity, "count")
                   : -1;
    }
};

TEST_F(Activities, GiftsAreForThoseWhoHaveReachedTheGoal)
{
    // Nine and then one more make the ten this goal asks for, so the first claim fails by a single
    // recruit.
    player.Did({Deed::Recruit, 1, 9});
    EXPECT_FALSE(Claim("1002", "11"));
    player.Did({Deed::Recruit, 1, 1});
    EXPECT_FALSE(Claim("1003", "11")) << "a goal of another activity";
    const int64_t stones = player.Amount(801001);
    EXPECT_TRUE(Claim("1002", "11"));
    EXPECT_FALSE(Claim("1002", "11"));
    EXPECT_EQ(player.Amount(801001), stones + 5);

    // A second world takes over the saved state, at the same time as the first. The gift must
    // still count as taken there, or it could be had again after a restart.
    localserver::World next;
    next.clock.Set(world.clock.Now());
    next.Load(world.Save());
    EXPECT_TRUE(next.FindPlayer("a", 1)
                    ->records.Get<ActivityCountTypeItem>(DataSyn::ActivityCountType, "1002")
                    .IsSubItemTaken(11));
}

TEST_F(Activities, AreMarkedUntilTheirGiftsAreTaken)
{
    const auto isMarkedAfterALook = [this](const std::string& activity)
    {
        RedPointService::RedPointServiceRequest request;
        request.set_reqtype(RedPointService::RT_ONE);
        request.set_id(137);
        request.set_extrainfo(activity);
        Ask<RedPointService::RedPointServiceResponse>(MsgDef::MSG_RED_POINT_SERVICE, request);
        // The ids in the list end with a space; searching with it keeps an id from matching the
        // beginning of a longer one.
        return Lit(137).find(activity + " ") != std::string::npos;
    };
    const char* const activities[] = {"1002", "1051", "1061", "1111"};
    for (const char* const activity : activities)
    {
        EXPECT_FALSE(isMarkedAfterALook(activity)) << activity;
    }
    // The first entry names its type for the whole list; from braces alone the loop couldn't
    // deduce one.
    for (const Deed& deed : {Deed{Deed::EnterGame}, {Deed::Recruit, 1, 10}, {Deed::Charge, 0, 1000}})
    {
        player.Did(deed);
    }
    for (const char* const activity : activities)
    {
        EXPECT_TRUE(isMarkedAfterALook(activity)) << activity;
    }
    EXPECT_TRUE(Claim("1002", "11"));
    EXPECT_FALSE(isMarkedAfterALook("1002"));
}

TEST_F(Activities, BeginAndEndByTheServersDate)
{
    constexpr int64_t Day = 24 * 60 * 60 * 1000;
    const auto beginDay = [this]
    {
        world.clock.Set(world.clock.Now() + Day);
        world.Settle();
    };
    // Runs begin on days whose number is divisible by seven. Waiting for such a day, six at most,
    // makes the loop below start with the first day of a run.
    while (world.clock.Today() % 7 != 0)
    {
        beginDay();
    }
    for (int32_t day = 1; day <= 7; ++day)
    {
        // The count is right before the deed is reported, so the beginning of the day has counted
        // already and entering again adds nothing.
        EXPECT_EQ(CountOf("1003"), day);
        player.Did({Deed::EnterGame});
        EXPECT_EQ(CountOf("1003"), day) << "a day counts once";
        player.Did({Deed::WinLevel, 110101, 3});
        EXPECT_EQ(CountOf("1004"), day <= 3 ? day : -1) << "it runs for three days";
        // On days 1 and 2 the three wins are not yet reached, and from day 4 on the activity is
        // gone, so the gift can be had on day 3 alone.
        EXPECT_EQ(Claim("1004", "41"), day == 3);
        beginDay();
    }
    // This is the eighth day. Its beginning counts at once for 1003, while 1004 waits for a win.
    EXPECT_EQ(CountOf("1003"), 1) << "they begin anew";
    EXPECT_EQ(CountOf("1004"), 0);
}

TEST_F(Activities, GiftsForTimeOnLineComeOneAfterAnother)
{
    const auto claim = [this](const char* gift)
    {
        activityTimeCountType::ActivityCommonReqMsg request;
        request.set_reqtype(activityTimeCountType::TAKE_GIFT);
        request.set_activityid("401");
        request.set_subitemid(gift);
        return Ask<activityTimeCountType::ActivityCommonRspMsg>(MsgDef::MSG_ACTIVITY_TIME_COUNT_TYPE, request)
            .issuccess();
    };
    const auto wait = [this](int64_t seconds) { world.clock.Set(world.clock.Now() + seconds * 1000); };
    const auto reconnect = [this]
    {
        player.isLoggedIn = true;
        ReConnection::ReConnectRequest request;
        request.set_accountid("a");
        request.set_zoneid(1);
        EXPECT_EQ(Ask<ReConnection::ReConnectResponse>(MsgDef::MSG_RECONNECT, request).resulttype(),
                  ReConnection::RECONNECT_SUCCESS);
    };
    reconnect();
    wait(50);
    EXPECT_FALSE(claim("11"));
    // Even the refused claim has brought the record up to date.
    EXPECT_EQ(player.records.Number(DataSyn::ActivityTimeCountType, "401", "count"), 50) << "the client hears it";
    wait(1000);
    // The 1000 s before the reconnect are not added, so he still has 50 and the claim fails. Ten
    // more make 60, which is enough for the first gift.
    reconnect(); // he was away meanwhile
    EXPECT_FALSE(claim("11"));
    wait(10);
    EXPECT_FALSE(claim("12")) << "the one before comes first";
    EXPECT_TRUE(claim("11"));
    EXPECT_FALSE(claim("11"));
    // The second gift needs 1200 s after the first was taken: 1199 are too few, and the next
    // second opens it.
    wait(1199);
    EXPECT_FALSE(claim("12"));
    wait(1);
    EXPECT_TRUE(claim("12"));
}

TEST_F(Activities, MonthCardsBringGoldForEachDay)
{
    constexpr int32_t Card = 2;
    const auto mails = [this] { return Mails(player, "月卡元宝"); };
    const auto daysLeft = [this]
    {
        return player.records.Get<ActivityTimeCardTypeItem>(DataSyn::ActivityTimeCardType, "1021")
            .GetNormalItem()
            ->dayLeft;
    };
    // The days are 64-bit because 100 of them are 8,640,000,000 ms, more than an int32_t holds.
    const auto wait = [this](int64_t days)
    {
        world.clock.Set(world.clock.Now() + days * 24 * 60 * 60 * 1000);
        world.Settle();
    };
    EXPECT_EQ(daysLeft(), 0);
    localserver::AddCardDays(player, Card);
    localserver::AddCardDays(player, Card);
    EXPECT_EQ(mails(), "2~100 ") << "a day's gold comes once";
    // Each card brings 30 days, and today is among the 60 although its gold has been paid.
    EXPECT_EQ(daysLeft(), 60);
    wait(1);
    EXPECT_EQ(mails(), "2~100 2~100 ");
    wait(10);
    EXPECT_EQ(mails(), "2~100 2~100 2~1000 ") << "he was away";
    EXPECT_EQ(daysLeft(), 49);
    wait(100);
    // 1 + 1 + 10 days were paid before, so 48 of the 60 remain, and the 100 days that have passed
    // must not bring more. In all that is 6000, or 60 times 100.
    EXPECT_EQ(mails(), "2~100 2~100 2~1000 2~4800 ");
    EXPECT_EQ(daysLeft(), 0);
}

TEST_F(Activities, AMonthCardFromAFriendPaysFromThatDayOn)
{
    constexpr int32_t Card = 2;
    localserver::Player& mate = AddMate();
    const auto gold = [&mate] { return Mails(mate, "月卡元宝"); };
    const auto wait = [this](int64_t days) { world.clock.Set(world.clock.Now() + days * 24 * 60 * 60 * 1000); };
    // Nothing is settled here: the mate stays away for ten days before he gets the card, and these
    // must not be paid.
    wait(10);
    localserver::AddCardDays(mate, Card);
    EXPECT_EQ(gold(), "2~100 ");
    wait(2);
    mate.BeginDay();
    EXPECT_EQ(gold(), "2~100 2~200 ") << "he comes for the first time in twelve days";
    wait(40); // twelve days after its end
    localserver::AddCardDays(mate, Card);
    mate.BeginDay();
    // The first card runs from day 10 to day 39, and three of its days are paid. On day 52 the
    // other 27 come as 2700, before the new card pays its first 100; the twelve days between the
    // two bring nothing.
    EXPECT_EQ(gold(), "2~100 2~200 2~2700 2~100 ");
}

TEST_F(Activities, ContestsEndWithAMailForThoseWhoAreRanked)
{
    const auto rewards = [this]
    {
        std::string titles;
        for (const localserver::Mail& mail : player.states.Get<localserver::Mailbox>().mails)
        {
            // Takes the contests by the end of their titles. The mail for charged gold ends
            // differently and is not among them.
            titles += mail.title.ends_with("排名奖励") ? mail.title + " " : "";
        }
        return titles;
    };
    EXPECT_EQ(rewards(), "");
    player.SetHero(player.id, "level", 20); // in the arena too
    PassAWeek();
    EXPECT_EQ(rewards(), "战力比拼排名奖励 竞技比拼排名奖励 ");
    EXPECT_NE(player.records.Find(DataSyn::ActivityRankType, "1081"), nullptr) << "the next one begins";
}

TEST_F(Activities, AContestIsOverForThoseWhoAreAwayToo)
{
    localserver::Player& mate = AddMate();
    const auto setPower = [](localserver::Player& fighter, int64_t power)
    { fighter.records.Change(DataSyn::USER_GLOBAL_DATA_SYN, fighter.id)["fightingTeam"] = power; };
    const auto places = [](localserver::Player& fighter)
    { return Mails(fighter, "战力比拼排名奖励", &localserver::Mail::content); };
    setPower(player, 20'000'000);
    setPower(mate, 10'000'000);
    PassAWeek();
    // Changed after the contest's end but before the mate's day begins. If the places were worked
    // out when he comes, he would be first with 30 million.
    setPower(mate, 30'000'000);
    mate.BeginDay();
    EXPECT_EQ(places(player), "活动结束了，你获得了第1名，请收下奖励。 ");
    EXPECT_EQ(places(mate), "活动结束了，你获得了第2名，请收下奖励。 ") << "as he stood at its end";
}

TEST_F(Activities, TheRankingByChargedGoldPaysByMail)
{
    localserver::Player& mate = AddMate();
    const auto rewards = [](localserver::Player& buyer) { return Mails(buyer, "充值排行奖励"); };
    PassAWeek();
    EXPECT_EQ(rewards(player), "") << "he has charged nothing";
    mate.Did({Deed::Charge, 1000, 2'000'000});
    PassAWeek();
    const std::string first = rewards(mate);
    EXPECT_TRUE(first.starts_with("2~2000,")) << "that of the first place";
    // Half of what the mate charged a week earlier. It still wins the first prize, as the new run
    // doesn't know the earlier sum.
    player.Did({Deed::Charge, 1000, 1'000'000});
    PassAWeek();
    EXPECT_EQ(rewards(player), first) << "what the other one has charged before is over";
    PassAWeek();
    // All mails with this title are joined, so an unchanged text also proves that a week without
    // charging has brought no second one.
    EXPECT_EQ(rewards(player), first) << "each run begins at 0";
    EXPECT_EQ(rewards(mate), first);
}

TEST_F(Activities, WhatHasAWindowOfItsOwnDoesNotMarkTheCentre)
{
    constexpr int32_t Centre = 137;
    constexpr int32_t ShenGongBao = 165;
    world.Settle();
    // The mark of 1001 shows that the list is filled; without it the absence of 1181 would prove
    // nothing.
    EXPECT_THAT(Lit(Centre), AllOf(HasSubstr("1001 "), Not(HasSubstr("1181 "))));
    EXPECT_TRUE(IsLit(ShenGongBao));
}
