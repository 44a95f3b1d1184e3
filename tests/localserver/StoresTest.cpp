/*
 * Tests the stores of a player on a local server: merchants who come after won levels and leave in
 * time, goods that renew by the clock, the red mark on the shop, draws and the exchange. Draws,
 * exchanges and views go through MSG_STORE requests like those of a client, while the state of a
 * store is read straight from the player's records. Time is moved by setting the world's clock,
 * and the world is then settled so that whatever has become due is in the records before the next
 * check.
 */
#include "ServiceTest.h"

#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/Store/Store.pb.h"
#include "shop/store/StoreItemHolder.h"

using Store::StoreRequest;
using Store::StoreResponse;

namespace
{

class LocalServerStores : public ServiceTest
{
protected:
    LocalServerStores()
    {
        player.SetVip(0);
        SetLevel(20);
    }
    void SetLevel(int32_t level)
    {
        // The level is kept twice, with the hero that bears the player's own id and in the
        // USER_DATA record. Both are written so that no rule sees an old level, whichever of the
        // two it reads.
        player.SetHero(player.id, "level", level);
        player.records.Change(DataSyn::USER_DATA, player.id)["level"] = level;
        world.Settle();
    }
    StoreData StoreOf(eStoreType type)
    {
        // The key joins the player's id and the number of the store type: for a player "p" and a
        // type with the value 3 it is "p_store3".
        return player.records.Get<StoreData>(DataSyn::Store_Data,
                                             player.id + "_store" + std::to_string(static_cast<int32_t>(type)));
    }
    // A store counts as open once its record carries an id.
    bool IsOpen(eStoreType type) { return !StoreOf(type).id.empty(); }
    void Pass(int64_t minutes)
    {
        // The clock counts in milliseconds, so Pass(119) adds 119 * 60'000 = 7'140'000.
        world.clock.Set(world.clock.Now() + minutes * 60'000);
        world.Settle();
    }
    StoreResponse Draw(Store::eWakenRewardDrawType draw, int32_t currency)
    {
        StoreRequest request;
        request.set_requesttype(Store::WakenRewardDraw);
        request.set_drawtype(draw);
        request.set_consumetype(currency);
        return Ask<StoreResponse>(MsgDef::MSG_STORE, request);
    }
    StoreResponse Exchange(int32_t commodity, int32_t count)
    {
        StoreRequest request;
        request.set_requesttype(Store::WakenExchange);
        request.mutable_commodity()->set_id(commodity);
        request.mutable_commodity()->set_count(count);
        return Ask<StoreResponse>(MsgDef::MSG_STORE, request);
    }
};

constexpr int32_t Gold = 2;
constexpr int32_t WakenPiece = 15;

} // namespace

TEST_F(LocalServerStores, MerchantsStayForTheirTimeOrForTheVip)
{
    EXPECT_FALSE(IsOpen(eStoreType::Secret));
    player.Did({localserver::Deed::WinLevel, 110101, 3});
    EXPECT_FALSE(IsOpen(eStoreType::Secret));
    player.Did({localserver::Deed::WinLevel, 110105, 3});
    EXPECT_TRUE(IsOpen(eStoreType::Secret));
    player.Did({localserver::Deed::WinLevel, 190001, 3});
    EXPECT_FALSE(IsOpen(eStoreType::Blackmark)) << "it follows elite levels, not the arena";
    player.Did({localserver::Deed::WinLevel, 120101, 3});
    EXPECT_TRUE(IsOpen(eStoreType::Blackmark));
    // Both merchants were met without moving the clock in between, so they leave together: still
    // here after 119 minutes, gone when the 120th is full.
    Pass(119);
    EXPECT_TRUE(IsOpen(eStoreType::Secret));
    Pass(1);
    EXPECT_FALSE(IsOpen(eStoreType::Secret));
    EXPECT_FALSE(IsOpen(eStoreType::Blackmark));
    player.Did({localserver::Deed::SweepLevel, 120101, 1});
    EXPECT_TRUE(IsOpen(eStoreType::Blackmark)) << "whoever sweeps meets him too";

    player.SetVip(10);
    world.Settle();
    EXPECT_TRUE(IsOpen(eStoreType::Secret));
    Pass(119);
    // Both values are in milliseconds; the division compares them by whole seconds.
    EXPECT_EQ(StoreOf(eStoreType::Secret).lastRefreshTime / 1000, world.clock.Now() / 1000) << "his time begins anew";
}

TEST_F(LocalServerStores, NewGoodsComeByThemselves)
{
    // The hour matters: goods change at 12:00, so 59 minutes lead to 11:59 with the old refresh
    // time and one more minute brings the new one.
    world.clock.Set("2030-01-07T11:00:00");
    world.Settle();
    const int64_t before = StoreOf(eStoreType::General).lastRefreshTime;
    Pass(59);
    EXPECT_EQ(StoreOf(eStoreType::General).lastRefreshTime, before);
    Pass(1);
    EXPECT_GT(StoreOf(eStoreType::General).lastRefreshTime, before);
    EXPECT_TRUE(StoreOf(eStoreType::General).refresh);
}

TEST_F(LocalServerStores, TheShopIsMarkedAsLongAsATabIs)
{
    constexpr int32_t Shop = 122;
    EXPECT_TRUE(IsLit(Shop)) << "for the free draw";
    Draw(Store::oneDraw, Gold);
    EXPECT_FALSE(IsLit(Shop));
    // No draw is made from here on, so it is not a new free draw that lights the mark, and viewing
    // the two stores is enough to put it out.
    Pass(3 * 60); // it is one o'clock
    EXPECT_TRUE(IsLit(Shop));
    for (const eStoreType store : {eStoreType::General, eStoreType::Waken}) // which goes by the clocks of China
    {
        StoreRequest request;
        request.set_requesttype(Store::ViewStore);
        request.set_storetype(static_cast<int32_t>(store));
        Ask<StoreResponse>(MsgDef::MSG_STORE, request);
    }
    EXPECT_FALSE(IsLit(Shop));
}

TEST_F(LocalServerStores, TheFirstDrawOfADayIsFreeAndTheTenthGood)
{
    const int64_t gold = player.Amount(Gold);
    // The first draw costs nothing, the second 100 and the ten together 900, which makes the 1'000
    // missing at the end.
    EXPECT_EQ(Draw(Store::oneDraw, Gold).rewards_size(), 1);
    EXPECT_EQ(player.Amount(Gold), gold);
    EXPECT_EQ(Draw(Store::oneDraw, Gold).rewards_size(), 1);
    EXPECT_EQ(player.Amount(Gold), gold - 100);
    EXPECT_EQ(Draw(Store::tenDraw, Gold).rewards_size(), 10);
    EXPECT_EQ(player.Amount(Gold), gold - 1'000);
    EXPECT_EQ(StoreOf(eStoreType::Waken).recordGuaranteeTime, 0)
        << "the last of the ten was the tenth since a good one";
    // The purse is emptied after the free draw has been used, so the next single draw has nothing
    // to pay with.
    player.Pay(Gold, player.Amount(Gold));
    EXPECT_EQ(Draw(Store::oneDraw, Gold).resluttype(), Store::FAIL);
    EXPECT_EQ(Draw(Store::oneDraw, 1).resluttype(), Store::FAIL) << "not for coins";
    Pass(24 * 60);
    // 900 pays for exactly ten draws. The single draw after them finds an empty purse and can only
    // succeed as the free one of the new day.
    player.Give(Gold, 900);
    EXPECT_EQ(Draw(Store::tenDraw, Gold).resluttype(), Store::SUCCESS);
    EXPECT_EQ(Draw(Store::oneDraw, Gold).resluttype(), Store::SUCCESS) << "ten at once leave the free one";
}

TEST_F(LocalServerStores, TheExchangeHasLimits)
{
    // Five of these cost 60 pieces, 12 each. The refused 6 would cost 72 of 100, and the one
    // refused later 12 of the remaining 40, so it is the limit that stops them and not the price.
    player.Give(WakenPiece, 100);
    EXPECT_EQ(Exchange(906, 6).resluttype(), Store::FAIL) << "five at the most";
    EXPECT_EQ(Exchange(906, 5).commodity().exchangecount(), 5);
    EXPECT_EQ(player.Amount(WakenPiece), 40);
    EXPECT_EQ(Exchange(906, 1).resluttype(), Store::FAIL);
    EXPECT_EQ(Exchange(901, -1).resluttype(), Store::FAIL);
    EXPECT_EQ(Exchange(101, 1).resluttype(), Store::FAIL) << "of another store";
    // A week later the count of exchanges has started again, and the 40 pieces left still pay for
    // one.
    Pass(7 * 24 * 60);
    EXPECT_EQ(Exchange(906, 1).resluttype(), Store::SUCCESS) << "new goods";
}
