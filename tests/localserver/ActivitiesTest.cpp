#include "ServiceTest.h"
#include "activity/count/ActivityCountTypeItem.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/activity/activity.pb.h"

using localserver::Deed;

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
    /// Nothing when the activity isn't on.
    int64_t CountOf(const char* activity) const
    {
        return player.records.Find(DataSyn::ActivityCountType, activity)
                   ? player.records.Number(DataSyn::ActivityCountType, activity, "count")
                   : -1;
    }
};

TEST_F(Activities, GiftsAreForThoseWhoHaveReachedTheGoal)
{
    player.Did({Deed::Recruit, 1, 9});
    EXPECT_FALSE(Claim("1002", "11"));
    player.Did({Deed::Recruit, 1, 1});
    EXPECT_FALSE(Claim("1003", "11")) << "a goal of another activity";
    const int64_t stones = player.Amount(801001);
    EXPECT_TRUE(Claim("1002", "11"));
    EXPECT_FALSE(Claim("1002", "11"));
    EXPECT_EQ(player.Amount(801001), stones + 5);

    localserver::World next;
    next.Load(world.Save());
    EXPECT_TRUE(next.FindPlayer("a", 1)
                    ->records.Get<ActivityCountTypeItem>(DataSyn::ActivityCountType, "1002")
                    .IsSubItemTaken(11));
}

TEST_F(Activities, BeginAndEndByTheServersDate)
{
    constexpr int64_t Day = 24 * 60 * 60 * 1000;
    const auto beginDay = [this]
    {
        world.clock.Set(world.clock.Now() + Day);
        world.Settle();
    };
    while (world.clock.Today() % 7 != 0)
    {
        beginDay();
    }
    for (int32_t day = 1; day <= 7; ++day)
    {
        EXPECT_EQ(CountOf("1003"), day);
        player.Did({Deed::EnterGame});
        EXPECT_EQ(CountOf("1003"), day) << "a day counts once";
        player.Did({Deed::WinLevel, 110101, 3});
        EXPECT_EQ(CountOf("1004"), day <= 3 ? day : -1) << "it runs for three days";
        EXPECT_EQ(Claim("1004", "41"), day == 3);
        beginDay();
    }
    EXPECT_EQ(CountOf("1003"), 1) << "they begin anew";
    EXPECT_EQ(CountOf("1004"), 0);
}
