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
    void PassDays(int32_t days)
    {
        world.clock.Set(world.clock.Now() + days * int64_t{24 * 3'600'000});
        world.Settle();
    }
};

} // namespace

TEST_F(LocalServerPrecisionMarket, SellsEachBundleOnceForTheScore)
{
    EXPECT_EQ(Ask(GET_ITEM, 3).tipsmsg(), "积分不足");
    EXPECT_EQ(Ask(GET_ITEM, 1).datastr(), "801001*20,802001*10,1*50000");
    EXPECT_EQ(Score(), 18);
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
    const int64_t gems = player.Amount(800001);
    player.Did({localserver::Deed::Charge, 3'000, 300});
    EXPECT_EQ(Score(), 60);
    EXPECT_EQ(player.Amount(800001), gems) << "8 are missing";
    player.Did({localserver::Deed::Charge, 3'000, 300});
    EXPECT_EQ(Score(), 22);
    EXPECT_EQ(player.Amount(800001), gems + 5);
}
