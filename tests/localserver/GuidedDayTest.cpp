/*
 * Checks how power grows back with time and what the main screen recommends. Pass moves the clock
 * and settles the world, which brings the records up to date; the tests then read these records or
 * the last pushed red points. Pass(0) only settles, which is needed after power was paid or given
 * directly.
 */
#include "ServiceTest.h"

#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/RedPoint/RedPoint.pb.h"
#include "protocol/SignService/SignService.pb.h"

#include <gmock/gmock.h>
#include <set>

using testing::Contains;
using testing::Not;

namespace
{

constexpr int32_t Power = 3;

/// What brings a player back: his power, and what the main screen tells him to do.
class LocalServerGuidedDay : public ServiceTest
{
protected:
    void Pass(int64_t seconds)
    {
        world.clock.Set(world.clock.Now() + seconds * 1000);
        world.Settle();
    }
    /// Seconds until the next point and until all are there.
    std::pair<int64_t, int64_t> Times()
    {
        return {player.records.Number(DataSyn::POWER_INFO, player.id, "nTime"),
                player.records.Number(DataSyn::POWER_INFO, player.id, "tTime")};
    }
    // Doesn't settle the world itself, unlike Advice, so the tests ask for the advice first.
    std::set<int32_t> RedPoints()
    {
        std::set<int32_t> lit;
        const auto push = Pushed<RedPoint::RedPointPushMsg>(MsgDef::MSG_RED_POINT);
        for (const auto& redPoint : push.allredpoints().redpoints())
        {
            lit.insert(redPoint.type());
        }
        return lit;
    }
    std::vector<int32_t> Advice()
    {
        world.Settle();
        std::vector<int32_t> events;
        for (const Json::Value& event :
             player.records.Find(DataSyn::ASSISTANT, player.id)->at("assistantEvent").as_array())
        {
            events.push_back(event.to_number<int32_t>());
        }
        return events;
    }
};

} // namespace

TEST_F(LocalServerGuidedDay, PowerComesBack)
{
    using Pair = std::pair<int64_t, int64_t>;
    Pass(0);
    EXPECT_EQ(Times(), Pair(-1, -1)) << "it is full";
    player.Pay(Power, 6);
    Pass(0);
    // One point takes 360 seconds and six are missing.
    EXPECT_EQ(Times(), Pair(360, 6 * 360));
    Pass(359);
    EXPECT_EQ(player.Amount(Power), 114);
    // 359 + 361 seconds are exactly two points. The first stretch alone is one second short, and
    // its time must be kept.
    Pass(361);
    EXPECT_EQ(player.Amount(Power), 116);
    EXPECT_EQ(Times(), Pair(360, 4 * 360));
    Pass(100);
    player.Pay(Power, 1);
    Pass(0);
    // 100 seconds of the current point have passed. Paying one more leaves five missing: 1,800 -
    // 100 seconds until all are there.
    EXPECT_EQ(Times(), Pair(260, 5 * 360 - 100)) << "the point that is growing isn't lost";

    // Far more than the 1,700 seconds needed, so growth has to stop at 120.
    Pass(24 * 3600);
    EXPECT_EQ(player.Amount(Power), 120);
    EXPECT_EQ(Times(), Pair(-1, -1));
    player.Give(Power, 100);
    Pass(3600);
    EXPECT_EQ(player.Amount(Power), 220) << "more than fits stays";
    player.SetHero(player.id, "level", 20);
    // 220 - 100 leaves 120, which was full before but is 19 short of the new limit of 139. The
    // first point starts from zero, as nothing was growing until now.
    player.Pay(Power, 100);
    Pass(0);
    EXPECT_EQ(player.records.Number(DataSyn::USER_GAME_DATA, player.id, "maxPower"), 139);
    EXPECT_EQ(Times(), Pair(360, 19 * 360)) << "higher levels have room for more";
}

TEST_F(LocalServerGuidedDay, OnlyWhatIsOpenAndUndoneIsAdvised)
{
    constexpr int32_t Sign = 1;
    constexpr int32_t FreeDraw = 2;
    constexpr int32_t WearEquipment = 4;
    constexpr int32_t DailyTasks = 5;
    constexpr int32_t NextLevel = 8;
    constexpr int32_t Lights[] = {110, 114, 115, 163}; // draws, daily tasks, sign-in, worship
    // None of the three may appear; other advice is allowed.
    EXPECT_THAT(Advice(), Not(Contains(testing::AnyOf(Sign, FreeDraw, DailyTasks))));
    EXPECT_THAT(Advice(), testing::IsSupersetOf({WearEquipment, NextLevel}));
    EXPECT_THAT(RedPoints(), Not(Contains(testing::AnyOfArray(Lights))));

    // The level opens these features, and the deed gives the daily tasks something to collect.
    player.SetHero(player.id, "level", 8);
    player.Did({localserver::Deed::EnterGame}); // as a daily task asks for
    EXPECT_THAT(Advice(), testing::IsSupersetOf({Sign, FreeDraw, DailyTasks}));
    EXPECT_THAT(RedPoints(), testing::IsSupersetOf(Lights));

    SignService::MsgSignRequest request;
    request.set_requesttype(SignService::SIGN);
    request.set_signid("2026_12_16");
    Ask<SignService::MsgSignResponse>(MsgDef::MSG_SIGN, request);
    // Advice settles first, so it already knows of the sign-in.
    EXPECT_THAT(Advice(), Not(Contains(Sign)));
}
