#include "ServiceTest.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/activityDailyDiscountType/activityDailyDiscountType.pb.h"
#include "protocol/activityDailyRecharge/activityDailyRecharge.pb.h"
#include "protocol/activityDailyType/activityDailyType.pb.h"
#include "protocol/activityExchange/activityExchange.pb.h"

using localserver::Deed;

class DailyOffers : public ServiceTest
{
protected:
    DailyOffers()
    {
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
    player.Did({Deed::WinLevel, 110101, 3});
    player.Did({Deed::WinLevel, 110101, 3});
    EXPECT_NE(Target("12"), "");
    player.Did({Deed::WinLevel, 110101, 3});
    EXPECT_EQ(Target("12"), "");
    BeginDay();
    EXPECT_EQ(Target("11"), "");
    EXPECT_NE(Target("12"), "");
}

TEST_F(DailyOffers, GoodsAreForThoseWhoMayAndCanPay)
{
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
    EXPECT_EQ(exchangeAll("11"), 5);
    EXPECT_EQ(player.Amount(801001), pills - 50);
    EXPECT_EQ(exchangeAll("14"), 2);
    BeginDay();
    EXPECT_EQ(exchangeAll("11"), 5);
    EXPECT_EQ(exchangeAll("14"), 0);
    player.Pay(801001, player.Amount(801001));
    BeginDay();
    EXPECT_EQ(Exchange("11"), "道具不足");
}
