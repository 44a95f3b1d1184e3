/*
 * Draws from the three kinds of lottery and checks the price, the number of rewards and the
 * conditions of each. Time is moved by hand, since free draws depend on a wait and on the day.
 */
#include "ServiceTest.h"

#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/GambleService/GambleService.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"

using namespace GambleService;

namespace
{

constexpr int32_t Coin = 1;
constexpr int32_t Gold = 2;

class LocalServerGamble : public ServiceTest
{
protected:
    GambleResponse Ask(EGambleRequestType type, EGambleType kind = PRIMARY, ELotteryType count = ONE)
    {
        GambleRequest request;
        request.set_requesttype(type);
        request.set_gambletype(kind);
        request.set_lotterytype(count);
        return ServiceTest::Ask<GambleResponse>(MsgDef::MSG_GAMBLE, request);
    }
    // Widened before multiplying: in 32 bits, 597 hours would already overflow.
    void PassHours(int32_t hours) { world.clock.Set(world.clock.Now() + int64_t{hours} * 3'600'000); }
};

} // namespace

TEST_F(LocalServerGamble, GivesFiveFreeDrawsADayAndTheOthersForCoin)
{
    // Starting in the morning keeps all six draws within one day.
    world.clock.Set("2026-12-01T08:00:00");
    world.Settle();
    const int64_t coin = player.Amount(Coin);
    for (int32_t i = 0; i < 5; ++i)
    {
        EXPECT_EQ(Ask(GAMBLE).itemlist_size(), 1);
        // The wait is about 600 seconds, so the hour that follows is more than enough.
        EXPECT_NEAR(Ask(GAMBLE_GET).gambledata().primarytime(), 600, 5);
        PassHours(1);
    }
    EXPECT_EQ(player.Amount(Coin), coin);
    // The wait is over here too, so it is the number of draws that makes this one cost coin.
    Ask(GAMBLE);
    EXPECT_EQ(player.Amount(Coin), coin - 10'000);
    PassHours(24);
    world.Settle();
    const auto news = Pushed<GambleResponse>(MsgDef::MSG_GAMBLE);
    EXPECT_EQ(news.request().requesttype(), GAMBLE_DATA);
    EXPECT_EQ(news.gambledata().primarycount(), 0) << "the window may be open";
}

TEST_F(LocalServerGamble, HasAHeroForSureInTen)
{
    player.Give(Gold, 100'000);
    const int64_t gold = player.Amount(Gold);
    int64_t draws = 0;
    world.services.onDeed.push_back([&draws](localserver::Player&, const localserver::Deed& deed)
                                    { draws += deed.kind == localserver::Deed::Recruit ? deed.count : 0; });
    // Twenty rounds, since a single one could contain a hero by luck. They cost 50,400 of the gold
    // given above.
    for (int32_t i = 0; i < 20; ++i)
    {
        const GambleResponse drawn = Ask(GAMBLE, MIDDLE, TEN);
        EXPECT_EQ(drawn.itemlist_size(), 10);
        EXPECT_TRUE(std::ranges::any_of(drawn.itemlist(), [](const GambleRewardData& reward)
                                        { return reward.itemid().ends_with("_1"); }));
    }
    EXPECT_EQ(player.Amount(Gold), gold - 20 * 2520);
    EXPECT_EQ(draws, 200) << "as tasks count them";
}

TEST_F(LocalServerGamble, OpensTheAdvancedKindByLevelAndVip)
{
    player.Give(Gold, 100'000);
    player.SetVip(1);
    EXPECT_EQ(Ask(GAMBLE, ADVANCED, SIX).resulttype(), FAIL) << "level 1";
    player.records.Change(DataSyn::USER_DATA, player.id)["level"] = 20;
    EXPECT_TRUE(Ask(GAMBLE_GET).gambledata().isopenadvanced());
    EXPECT_EQ(Ask(GAMBLE, ADVANCED, SIX).itemlist_size(), 6);
    // A ten of this kind is ten times six rewards.
    EXPECT_EQ(Ask(GAMBLE, ADVANCED, TEN).itemlist_size(), 60);
    EXPECT_EQ(Ask(GAMBLE, ADVANCED, ONE).resulttype(), FAIL) << "nobody offers that";
    // Level and VIP are still sufficient, so only the missing gold can cause the refusal.
    player.Pay(Gold, player.Amount(Gold));
    EXPECT_EQ(Ask(GAMBLE, ADVANCED, SIX).resulttype(), FAIL);
}
