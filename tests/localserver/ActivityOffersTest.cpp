/*
 * Plays through several days of timed offers with the messages that a client sends, and compares
 * answers, goods and mails with what is due. Target, Buy, ForCharge and Exchange choose the
 * message types, command and activity; Claim sends the request and gives back the server's
 * objection. Between the claims the tests put in what the player does or owns and let days begin,
 * so the order of these calls decides which claim succeeds.
 */
#include "ServiceTest.h"
#include "localserver/services/Emails.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/activityDailyDiscountType/activityDailyDiscountType.pb.h"
#include "protocol/activityDailyRecharge/activityDailyRecharge.pb.h"
#include "protocol/activityDailyType/activityDailyType.pb.h"
#include "protocol/activityExchange/activityExchange.pb.h"

#include <gmock/gmock.h>

using localserver::Deed;
using testing::IsSupersetOf;
using testing::Pair;
using testing::UnorderedElementsAre;

class DailyOffers : public ServiceTest
{
protected:
    DailyOffers()
    {
        // Goals can belong to one day of the seven: "11" is had on the first, "21" on the second.
        // Without this walk the ids in the tests would depend on the day at which the world's
        // clock starts.
        while (world.clock.Today() % 7 != 0)
        {
            BeginDay();
        }
    }

    void BeginDay()
    {
        world.clock.Set(world.clock.Now() + int64_t{24} * 60 * 60 * 1000);
        world.Settle();
    }
    /// All kinds ask alike. What the server says against it; empty when it went well.
    template <class Request, class Reply>
    std::string Claim(int32_t command, const char* activity, const char* goal)
    {
        Request request;
        request.set_reqtype(1);
        request.set_activityid(activity);
        request.set_subitemid(goal);
        const Reply reply = Ask<Reply>(command, request);
        // Success and an empty message have to go together, so callers can look at the text alone.
        EXPECT_EQ(reply.issuccess(), reply.tipmsg().empty());
        return reply.tipmsg();
    }
    std::string Target(const char* id)
    {
        using namespace activityDailyType;
        return Claim<ActivityCommonReqMsg, ActivityCommonRspMsg>(MsgDef::MSG_ACTIVITY_DAILY_TYPE, "1051", id);
    }
    std::string Buy(const char* id)
    {
        using namespace activityDailyDiscountType;
        return Claim<ActivityCommonReqMsg, ActivityCommonRspMsg>(MsgDef::MSG_ACTIVITY_DailyDiscount_TYPE, "1091", id);
    }
    std::string ForCharge(const char* id)
    {
        using namespace activityDailyRecharge;
        return Claim<ActivityCommonReqMsg, ActivityCommonRspMsg>(MsgDef::MSG_ACTIVITY_DAILY_CHARGE_TYPE, "1111", id);
    }
    std::string Exchange(const char* id)
    {
        using namespace activityExchange;
        return Claim<ActivityCommonReqMsg, ActivityCommonRspMsg>(MsgDef::MSG_ACTIVITY_EXCHANGE_TYPE, "1071", id);
    }
};

TEST_F(DailyOffers, TargetsBeginAnewEachDay)
{
    EXPECT_EQ(Target("11"), "") << "he is here";
    EXPECT_NE(Target("11"), "");
    // Wins and sweeps count together: three wins are too few for "12", and two sweeps make it
    // five.
    player.Did({Deed::WinLevel, 110101, 3});
    EXPECT_NE(Target("12"), "");
    player.Did({Deed::SweepLevel, 110101, 2});
    EXPECT_EQ(Target("12"), "");
    BeginDay();
    EXPECT_EQ(Target("11"), "");
    EXPECT_NE(Target("12"), "");
}

TEST_F(DailyOffers, WhoeverStaysAwayEarnsNothingByServersThatStart)
{
    Json::Object saved = world.Save();
    std::map<std::string, int32_t> mails;
    for (int32_t day = 1; day <= 3; ++day)
    {
        // Each turn is a new server that loads what the last one saved, with its clock set before
        // Load. Saved mails come along, so only the last turn's count matters: 1 means that the
        // second and third day added none.
        localserver::World next;
        next.clock.Set(world.clock.Now() + int64_t{day} * 24 * 60 * 60 * 1000);
        next.Load(saved);
        saved = next.Save();
        mails.clear();
        for (const localserver::Mail& mail : next.FindPlayer("a", 1)->states.Get<localserver::Mailbox>().mails)
        {
            ++mails[mail.title];
        }
    }
    EXPECT_EQ(mails["每日目标"], 1) << "for the day on which he was there";
    EXPECT_EQ(mails["活跃有礼"], 1);
}

TEST_F(DailyOffers, GoodsAreForThoseWhoMayAndCanPay)
{
    // Makes it exactly 10'000: two purchases at 100 leave the 9800 below, and each brings two
    // keys.
    player.Give(2, 10'000 - player.Amount(2));
    player.SetVip(0);
    EXPECT_EQ(Buy("14"), "VIP等级不足");
    player.SetVip(1);
    const int64_t keys = player.Amount(803001);
    EXPECT_EQ(Buy("14"), "");
    EXPECT_EQ(Buy("14"), "");
    EXPECT_EQ(Buy("14"), "购买次数已用完");
    EXPECT_EQ(player.Amount(803001), keys + 4);
    EXPECT_EQ(player.Amount(2), 9800);
    BeginDay();
    EXPECT_EQ(Buy("14"), "");
    // He has bought only once on this day, so the refusal comes from the empty purse and not from
    // the limit of two.
    player.Pay(2, player.Amount(2));
    EXPECT_EQ(Buy("14"), "元宝不足");
    EXPECT_NE(Buy("99"), "");
}

TEST_F(DailyOffers, WhatIsChargedCountsForTheDay)
{
    player.Did({Deed::Charge, 1000, 60});
    EXPECT_NE(ForCharge("12"), "");
    EXPECT_NE(ForCharge("21"), "") << "a goal of tomorrow";
    EXPECT_EQ(ForCharge("11"), "");
    EXPECT_NE(ForCharge("11"), "");
    BeginDay();
    EXPECT_NE(ForCharge("21"), "");
    player.Did({Deed::Charge, 1000, 60});
    EXPECT_EQ(ForCharge("21"), "");
}

TEST_F(DailyOffers, WhatIsEarnedAndNotClaimedComesByMail)
{
    auto& mails = player.states.Get<localserver::Mailbox>().mails;
    // Empties the mailbox, so each call gives only what came since the one before. Goods of mails
    // with the same title are joined without a separator, so a second mail would change the text.
    const auto openMails = [&mails]
    {
        std::map<std::string, std::string> goods;
        for (const localserver::Mail& mail : std::exchange(mails, {}))
        {
            goods[mail.title] += mail.goods;
        }
        return goods;
    };
    openMails();
    player.Did({Deed::Charge, 3000, 300});
    player.Pay(2, 250);
    player.records.Change(DataSyn::ActivityLimitHeroType, "1131")["integral"] = 100;
    EXPECT_EQ(ForCharge("11"), "");
    BeginDay();
    EXPECT_THAT(openMails(),
                UnorderedElementsAre(Pair("每日充值", "801002~5,803001~1,805002~5"),
                                     Pair("每日目标", "1~5000,801001~1"), Pair("活跃有礼", "1~15000,801001~5")));
    // With the day above these make seven and lead back to a day that divides by seven. Daily
    // mails may come meanwhile, which is why the weekly ones are only looked for among the rest.
    for (int day = 2; day <= 7; ++day)
    {
        BeginDay();
    }
    const auto weekly = openMails();
    EXPECT_FALSE(weekly.contains("每日充值"));
    EXPECT_THAT(weekly, IsSupersetOf({Pair("申公豹送宝", "1~10000,801001~10,801002~5,805001~20,806001~10"),
                                      Pair("消费有礼", "1~20000,801001~5"),
                                      Pair("登录有礼", "1~90000,2~450,801001~33,802001~3"),
                                      Pair("限时神将", "801001~10,805001~10")}));
}

TEST_F(DailyOffers, SomeExchangesComeBackEachDay)
{
    for (const int32_t item : {801001, 802001, 803001})
    {
        player.Give(item, 100);
    }
    const auto exchangeAll = [this](const char* id)
    {
        int32_t times = 0;
        while (Exchange(id).empty())
        {
            ++times;
        }
        return times;
    };
    const int64_t pills = player.Amount(801001);
    // Five times ten pills are 50 of the 100 or more that he has, so it's the limit that stops
    // him.
    EXPECT_EQ(exchangeAll("11"), 5);
    EXPECT_EQ(player.Amount(801001), pills - 50);
    EXPECT_EQ(exchangeAll("14"), 2);
    BeginDay();
    EXPECT_EQ(exchangeAll("11"), 5);
    EXPECT_EQ(exchangeAll("14"), 0);
    // The next day allows five exchanges again, so the missing pills are the only reason left to
    // refuse.
    player.Pay(801001, player.Amount(801001));
    BeginDay();
    EXPECT_EQ(Exchange("11"), "道具不足");
}
