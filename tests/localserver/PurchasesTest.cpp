/*
 * Buys power and coins through the main service and compares the replies with the player's purse
 * and the counters in his records. The TO_ requests ask for an offer and the others carry it out,
 * so a test can read a price first and then check that just this price was paid. Limits depend on
 * the VIP level and start anew with the day.
 */
#include "ServiceTest.h"

#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/MainService/MainService.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"

using namespace MainService;

namespace
{

constexpr int32_t Coin = 1;
constexpr int32_t Gold = 2;
constexpr int32_t Power = 3;

class LocalServerPurchases : public ServiceTest
{
protected:
    MsgMainResponse Ask(EMainServiceType type)
    {
        MsgMainRequest request;
        request.set_requesttype(type);
        return ServiceTest::Ask<MsgMainResponse>(MsgDef::MSG_MainService, request);
    }
};

} // namespace

TEST_F(LocalServerPurchases, SellPowerUpToThePrivilege)
{
    player.SetVip(0);
    EXPECT_EQ(Ask(TO_BUY_POWER).tagcfgbuypower().needpurse(), 50);
    EXPECT_EQ(player.Amount(Gold), 5'000) << "an offer costs nothing";
    // Two purchases are allowed at VIP level 0; the third is refused and changes neither the gold
    // nor buyCount.
    for (const EMainResultType result : {SUCCESS, SUCCESS, LOW_VIP})
    {
        EXPECT_EQ(Ask(BUY_POWER).emainresulttype(), result);
    }
    EXPECT_EQ(player.Amount(Gold), 4'900);
    EXPECT_EQ(player.Amount(Power), 360);
    EXPECT_EQ(player.records.Number(DataSyn::POWER_INFO, player.id, "buyCount"), 2);

    world.clock.Set(world.clock.Now() + 24 * 3'600'000);
    world.Settle();
    // This leaves 4,900 - 4,860 = 40 gold, 10 less than the price. The refusal for gold instead of
    // LOW_VIP already shows that the new day has reset the count.
    player.Pay(Gold, 4'860);
    EXPECT_EQ(Ask(BUY_POWER).emainresulttype(), NOT_ENOUGH_GOLD);
    player.Give(Gold, 10);
    EXPECT_EQ(Ask(BUY_POWER).emainresulttype(), SUCCESS) << "another day";
    player.Give(Power, 900);
    EXPECT_EQ(Ask(TO_BUY_POWER).emainresulttype(), POWER_LIMIT);
}

TEST_F(LocalServerPurchases, TheNewDayTellsWhenPowerComes)
{
    player.Pay(Power, 60);
    world.clock.Set("2026-12-16T23:56:00");
    world.Settle();
    EXPECT_EQ(player.records.Number(DataSyn::POWER_INFO, player.id, "nTime"), 360);
    world.clock.Set("2026-12-17");
    world.Settle();
    // Four minutes are 240 seconds, and 360 - 240 = 120; the tolerance is 2.
    EXPECT_NEAR(player.records.Number(DataSyn::POWER_INFO, player.id, "nTime"), 120, 2) << "with what he has bought";
}

TEST_F(LocalServerPurchases, SellCoinAtThePricesOfTheTable)
{
    player.SetVip(1);
    const int64_t coin = player.Amount(Coin);
    const TagCfgBuyCoin bought = Ask(BUY_COIN).tagcfgbuycoin();
    EXPECT_EQ(bought.needpurse(), 10);
    EXPECT_EQ(player.Amount(Coin), coin + bought.coin() * bought.citymultiple());

    EXPECT_EQ(Ask(TO_CONTINUOUS_BUY_COIN).emainresulttype(), LOW_VIP) << "9 are left, and it takes 10";
    player.SetVip(2);
    const TagCfgBuyCoin offer = Ask(TO_CONTINUOUS_BUY_COIN).tagcfgbuycoin();
    const MsgMainResponse all = Ask(CONTINUOUS_BUY_COIN);
    EXPECT_EQ(all.alltagcfgbuycoin_size(), offer.times());
    EXPECT_EQ(player.Amount(Gold), 5'000 - 10 - offer.needpurse());
    // The single purchase and the 10 of the series make 11, so a series counts by its purchases
    // and not as one.
    EXPECT_EQ(player.records.Number(DataSyn::USER_GAME_DATA, player.id, "buyCoinTimes"), 11);
}
