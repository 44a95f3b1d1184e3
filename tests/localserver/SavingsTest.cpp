/*
 * Checks three activities that give something back: envelopes that save a share of the gold spent,
 * rewards that can be retrieved for modes not played the day before, and a growth fund. The tests
 * mostly move through days with BeginDay, which also settles the world, and then look at records,
 * marks, mails and the purse. Envelopes run in rounds of nine days: saving on days 1 to 7, opening
 * on day 8 or 9.
 */
#include "ServiceTest.h"
#include "activity/fund/ActivityGrowthFundItem.h"
#include "activity/redenvelope/ActivityRedEnvelopeTypeItem.h"
#include "activity/retrieval/ActivityRetrieveRewardSynItem.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/RedPointService/RedPointService.pb.h"
#include "protocol/activityRedEnvelopeType/activityRedEnvelopeType.pb.h"
#include "protocol/activityRetrieveType/activityRetrieveType.pb.h"
#include "protocol/growthFund/growthFund.pb.h"

using localserver::Deed;

class Savings : public ServiceTest
{
protected:
    void BeginDay()
    {
        world.clock.Set(world.clock.Now() + int64_t{24} * 60 * 60 * 1000);
        world.Settle();
    }
    void BeginSavings()
    {
        // Day 1 of a round is a day whose number divides by 9. If today is one already, the clock
        // stays where it is.
        while (world.clock.Today() % 9 != 0)
        {
            BeginDay();
        }
        player.Give(2, 100'000);
    }
    /// Until he has looked there.
    bool IsMarked(const std::string& activity)
    {
        // The mark must be read before the request below, because that request tells the server
        // that he has looked and puts the mark out. A second call on the same day therefore
        // returns false, and some tests call this just to clear a mark.
        const bool isMarked = Lit(137).find(activity + " ") != std::string::npos;
        RedPointService::RedPointServiceRequest request;
        request.set_reqtype(RedPointService::RT_ONE);
        request.set_id(137);
        request.set_extrainfo(activity);
        Ask<RedPointService::RedPointServiceResponse>(MsgDef::MSG_RED_POINT_SERVICE, request);
        return isMarked;
    }
    bool AreEnvelopesMarked() { return IsMarked("1101"); }
    // Returns the tips, which are empty when the gold was paid out.
    std::string OpenEnvelopes()
    {
        activityRedEnvelopeType::ActivityCommonReqMsg request;
        request.set_reqtype(activityRedEnvelopeType::TAKE_GIFT);
        return Ask<activityRedEnvelopeType::ActivityCommonRspMsg>(MsgDef::MSG_ACTIVITY_RedEnvelope_TYPE, request)
            .tipmsg();
    }
    std::string Retrieve(int32_t mode, RetrieveRewardType type)
    {
        activityRetrieveType::ActivityCommonReqMsg request;
        request.set_reqtype(activityRetrieveType::RETRIEVE);
        request.set_activityid(std::to_string(mode));
        request.set_type(static_cast<int32_t>(type));
        return Ask<activityRetrieveType::ActivityCommonRspMsg>(MsgDef::MSG_ACTIVITY_RETRIEVE, request).tipmsg();
    }
    bool IsOffered(int32_t mode)
    {
        const auto offers = player.records.Get<ActivityRetrieveRewardSynItem>(DataSyn::ActivityRetrieveType, player.id);
        // Looks through the offers in his record for one with this mode as its id.
        return std::ranges::count(offers.subList, mode, &ActivityRetrieveRewardSynSubItem::id) > 0;
    }
    growthFund::GrowthFundResponse Fund(growthFund::EGrowthFundRequestType type, uint32_t id = 0)
    {
        growthFund::GrowthFundRequest request;
        request.set_reqtype(type);
        request.set_requestid(id);
        return Ask<growthFund::GrowthFundResponse>(MsgDef::MSG_BUY_GROWTH_FUND, request);
    }
    // Writes the level straight into the record, so no experience is needed.
    void SetLevel(int32_t level) { player.records.Change(DataSyn::USER_DATA, player.id)["level"] = level; }
};

TEST_F(Savings, AShareOfEachDaysGoldIsSaved)
{
    BeginSavings();
    player.Pay(2, 1000);
    // On the first day there is nothing to open yet, although he has just saved.
    EXPECT_NE(OpenEnvelopes(), "");
    for (int day = 2; day <= 8; ++day)
    {
        BeginDay();
        player.Pay(2, 100);
    }
    const auto savings = player.records.Get<ActivityRedEnvelopeTypeItem>(DataSyn::ActivityRedEnvelopeType, "1101");
    EXPECT_EQ(savings.day, 8);
    // Day 1 saves 100 of 1000. Days 2 to 7 save 10, 12, 12, 15, 15 and 20 of 100 each, so the
    // share grows. Together that is 184.
    EXPECT_EQ(savings.goldCount, 100 + 10 + 12 + 12 + 15 + 15 + 20) << "nothing of the eighth day";
    const int64_t gold = player.Amount(2);
    EXPECT_EQ(OpenEnvelopes(), "");
    EXPECT_NE(OpenEnvelopes(), "");
    EXPECT_EQ(player.Amount(2), gold + 184);
    BeginDay();
    // Day 9 and then day 1 of the next round, which starts again from 0.
    BeginDay();
    EXPECT_EQ(player.records.Number(DataSyn::ActivityRedEnvelopeType, "1101", "goldCount"), 0);
}

TEST_F(Savings, AreMarkedOnEachDayOnWhichTheyWait)
{
    BeginSavings();
    player.Pay(2, 1000);
    for (int day = 2; day <= 7; ++day)
    {
        BeginDay();
    }
    // Puts out whatever mark there was, so that the next line sees day 7 without one and day 8 has
    // to light it anew.
    AreEnvelopesMarked();
    EXPECT_FALSE(AreEnvelopesMarked());
    BeginDay();
    EXPECT_TRUE(AreEnvelopesMarked());
    BeginDay();
    EXPECT_TRUE(AreEnvelopesMarked()) << "his last chance";

    BeginSavings();
    player.Pay(2, 1000);
    for (int day = 2; day <= 8; ++day)
    {
        BeginDay();
    }
    // A tenth of the 1000 gold of the first round, which he never opened, came by mail when the
    // next round began.
    EXPECT_EQ(Mails(player, "天天红包"), "2~100 ") << "what he left there";
    AreEnvelopesMarked();
    EXPECT_EQ(OpenEnvelopes(), "");
    BeginDay();
    EXPECT_FALSE(AreEnvelopesMarked()) << "he has the gold";
    BeginDay();
    // He has opened the second round's envelopes, so its end adds no second mail.
    EXPECT_EQ(Mails(player, "天天红包"), "2~100 ") << "only once";
}

TEST_F(Savings, WhatWasWonYesterdayIsNotMissed)
{
    EXPECT_FALSE(IsOffered(1)) << "the trials aren't open to him yet";
    SetLevel(11);
    // Offers are made when the day changes, so the new level has no effect on them before this.
    BeginDay();
    EXPECT_TRUE(IsOffered(2));
    EXPECT_FALSE(IsOffered(1)) << "this one opens at level 12";
    SetLevel(20);
    // Two wins complete mode 1 for this day, while the single win at 140101 leaves mode 2 one
    // short.
    player.Did({Deed::WinLevel, 130101, 3});
    player.Did({Deed::WinLevel, 130102, 3});
    player.Did({Deed::WinLevel, 140101, 3});
    BeginDay();
    EXPECT_FALSE(IsOffered(1));
    EXPECT_TRUE(IsOffered(2)) << "once of two times";
    // A day without a win, after which mode 1 is offered too.
    BeginDay();
    EXPECT_TRUE(IsOffered(1));

    player.SetVip(3);
    // Brings his gold to exactly 10,000, so that the price of 5 shows as 9,995 below.
    player.Give(2, 10'000 - player.Amount(2));
    // VIP level 3 is too low for the perfect kind. The refusal leaves the offer open, and the
    // normal kind can still be taken.
    EXPECT_NE(Retrieve(2, RetrieveRewardType::Perfect), "");
    const int64_t coin = player.Amount(1);
    EXPECT_EQ(Retrieve(2, RetrieveRewardType::Normal), "");
    EXPECT_EQ(player.Amount(1), coin + 8000);
    EXPECT_EQ(player.Amount(2), 9995);
    player.SetVip(4);
    EXPECT_NE(Retrieve(2, RetrieveRewardType::Perfect), "") << "it is his already";
    EXPECT_EQ(Retrieve(1, RetrieveRewardType::Perfect), "");
    EXPECT_NE(Retrieve(9, RetrieveRewardType::Normal), "");
}

TEST_F(Savings, TheFundIsBoughtOnceAndPaysForLevels)
{
    using namespace growthFund;
    player.SetVip(1);
    player.Give(2, 10'000 - player.Amount(2));
    SetLevel(10);
    EXPECT_EQ(Fund(BUY_GROWTH_FUND).resulttype(), FAIL) << "his VIP level is too low";
    player.SetVip(2);
    // Neither gift nor reward can be had before the fund is bought.
    EXPECT_EQ(Fund(GET_GROWTH_FUND_GIFT, 11).resulttype(), FAIL);
    EXPECT_EQ(Fund(GET_GROWTH_FUND_REWARD, 12).resulttype(), FAIL);
    // Looks at both activities first, so that marks found after the purchase were lit by the
    // purchase.
    IsMarked("1151");
    IsMarked("1161");
    EXPECT_EQ(Fund(BUY_GROWTH_FUND).boughtcount(), 7u);
    EXPECT_TRUE(IsMarked("1151")) << "for his level";
    EXPECT_TRUE(IsMarked("1161")) << "for the seventh buyer";
    EXPECT_EQ(player.records.Number(DataSyn::ActivityGrowthFund, "1161", "boughtCount"), 7);
    EXPECT_EQ(Fund(BUY_GROWTH_FUND).resulttype(), FAIL);
    // The fund cost 980 once; the refused second purchase took nothing.
    EXPECT_EQ(player.Amount(2), 9020);

    EXPECT_EQ(Fund(GET_GROWTH_FUND_GIFT, 11).resulttype(), SUCCESS);
    EXPECT_EQ(Fund(GET_GROWTH_FUND_GIFT, 11).resulttype(), FAIL);
    EXPECT_EQ(Fund(GET_GROWTH_FUND_GIFT, 12).resulttype(), FAIL) << "for level 20";
    // Gift 11 pays 300 and does so once: 9,020 + 300 = 9,320.
    EXPECT_EQ(player.Amount(2), 9320);
    EXPECT_EQ(Fund(GET_GROWTH_FUND_REWARD, 12).resulttype(), SUCCESS);
    EXPECT_EQ(Fund(GET_GROWTH_FUND_REWARD, 12).resulttype(), FAIL);

    EXPECT_EQ(Fund(GET_GROWTH_FUND_REWARD, 13).resulttype(), FAIL) << "for twenty buyers";
    world.clock.Set("2026-12-23T10:00:00");
    world.Settle();
    // The count of buyers has grown from 7 to 21 with the days, which passes the 20 that reward 13
    // needs.
    EXPECT_EQ(player.records.Number(DataSyn::ActivityGrowthFund, "1161", "boughtCount"), 21);
    EXPECT_EQ(Fund(GET_GROWTH_FUND_REWARD, 13).resulttype(), SUCCESS);
    EXPECT_TRUE(IsMarked("1161"));
}
