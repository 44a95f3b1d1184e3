/*
 * Asks the server for bundles by their group, charges money, moves the world's clock and compares
 * the score in the player's records with the items he holds. The numbers follow from a starting
 * score of 42, from 1 point for each yuan charged, and from prices of 12 for group 1 and 68 for
 * group 3.
 */
#include "ServiceTest.h"

#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/TargetSell/TargetSell.pb.h"

using namespace TargetSell;

namespace
{

class LocalServerPrecisionMarket : public ServiceTest
{
protected:
    TargetSellRespMsg Ask(RequestType type, int32_t group)
    {
        TargetSellReqMsg request;
        request.set_reqtype(type);
        request.set_itemgroupid(group);
        return ServiceTest::Ask<TargetSellRespMsg>(MsgDef::MSG_BENEFIT_ITEM, request);
    }
    int64_t Score() const { return player.records.Number(DataSyn::BENEFIT_SELL_DATA, player.id, "benefitScore"); }
    int64_t Gems() const { return player.Amount(800001); }
    void Charge(int32_t yuan) { player.Did({localserver::Deed::Charge, 100 * yuan, 10 * yuan}); }
    void SetTime(const std::string& date)
    {
        world.clock.Set(date);
        world.Settle();
    }
    void PassDays(int32_t days)
    {
        // The product is made in 64 bits, since 25 days of 86,400,000 ms would already overflow an
        // int32_t.
        world.clock.Set(world.clock.Now() + days * int64_t{24 * 3'600'000});
        world.Settle();
    }
};

} // namespace

TEST_F(LocalServerPrecisionMarket, SellsEachBundleOnceForTheScore)
{
    EXPECT_EQ(Ask(GET_ITEM, 3).tipsmsg(), "积分不足");
    EXPECT_EQ(Ask(GET_ITEM, 1).datastr(), "801001*20,802001*10,1*50000");
    EXPECT_EQ(Score(), 30);
    EXPECT_EQ(Ask(GET_ITEM, 1).tipsmsg(), "该礼包已经过期");
    PassDays(4);
    EXPECT_FALSE(Ask(CHARGE_ITEM, 2).issuccess()) << "its time is over";
    PassDays(4);
    EXPECT_EQ(Score(), 0);
    EXPECT_TRUE(Ask(CHARGE_ITEM, 1).issuccess()) << "another week";
}

TEST_F(LocalServerPrecisionMarket, ChargingBringsTheBundleThatWasWanted)
{
    EXPECT_TRUE(Ask(CHARGE_ITEM, 3).issuccess());
    const int64_t gems = Gems();
    Charge(20);
    // 42 + 20 = 62, which is 6 short of 68, so the wish stays open.
    EXPECT_EQ(Score(), 62);
    EXPECT_EQ(Gems(), gems) << "6 are missing";
    Charge(30);
    // 62 + 30 = 92, and the waiting bundle is bought at once for 68.
    EXPECT_EQ(Score(), 24);
    EXPECT_EQ(Gems(), gems + 5);
}

TEST_F(LocalServerPrecisionMarket, WhatWasWantedInOneWeekIsntBoughtInTheNext)
{
    const int64_t gems = Gems();
    EXPECT_TRUE(Ask(CHARGE_ITEM, 3).issuccess());
    PassDays(7);
    Charge(100);
    EXPECT_EQ(Gems(), gems);
    EXPECT_EQ(Score(), 100);
}

TEST_F(LocalServerPrecisionMarket, TheWeekWaitsForWhoeverHasGoneToPay)
{
    const int64_t gems = Gems();
    SetTime("2026-12-22T23:55:00");
    EXPECT_TRUE(Ask(CHARGE_ITEM, 3).issuccess());
    SetTime("2026-12-23T00:05:00");
    // The week has changed, yet the old score stays while the wish is open.
    EXPECT_EQ(Score(), 42);
    Charge(50);
    EXPECT_EQ(Gems(), gems + 5) << "with what he had saved";
    world.Settle();
    EXPECT_EQ(Score(), 24) << "the rest of what he has paid in the new week is his";
    EXPECT_TRUE(Ask(CHARGE_ITEM, 2).issuccess());

    SetTime("2026-12-29T23:55:00");
    EXPECT_TRUE(Ask(CHARGE_ITEM, 3).issuccess());
    SetTime("2026-12-30T00:05:00");
    Charge(6);
    // 24 from the old week and the 6 just paid are still counted together.
    EXPECT_EQ(Score(), 30);
    SetTime("2026-12-30T00:25:00");
    // Twenty minutes later the wait is over: the old 24 lapse and the 6 paid in the new week stay.
    EXPECT_EQ(Score(), 6) << "it didn't suffice";
}

TEST_F(LocalServerPrecisionMarket, ABundleWaitsForWhoeverHasGoneToPay)
{
    const int64_t chests = player.Amount(805001);
    Ask(GET_ITEM, 1);
    SetTime("2026-12-18T23:50:00");
    EXPECT_TRUE(Ask(CHARGE_ITEM, 2).issuccess());
    SetTime("2026-12-19T00:10:00");
    // Group 1 left 30 points, so these 12 make 42, which is enough for group 2.
    Charge(12);
    EXPECT_EQ(player.Amount(805001), chests + 20);
}

TEST_F(LocalServerPrecisionMarket, BundlesAreStillThereIn2039)
{
    // Seconds since 1970 no longer fit a signed 32-bit number after January 2038.
    SetTime("2039-06-01T10:00:00");
    EXPECT_TRUE(Ask(CHARGE_ITEM, 3).issuccess());
}
