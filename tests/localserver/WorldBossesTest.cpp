#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/WorldBoss/WorldBoss.pb.h"
#include "tests/localserver/ServiceTest.h"
#include "worldboss/WBDataHolder.h"

namespace
{

class WorldBosses : public ServiceTest
{
protected:
    /// As the player hears of him so many seconds later.
    WBData After(int32_t seconds)
    {
        world.clock.Set(world.clock.Now() + int64_t{1000} * seconds);
        WorldBoss::CommonReqMsg request;
        request.set_reqtype(WorldBoss::Enter);
        EXPECT_TRUE(Ask<WorldBoss::CommonRspMsg>(MsgDef::MSG_WORLD_BOSS, request).issuccess());
        return player.records.Get<WBData>(DataSyn::WB_DATA, player.id);
    }
    WBRankInfo Ranking() { return player.records.Get<WBRankInfo>(DataSyn::WB_RANK_DATA, player.id); }
};

} // namespace

TEST_F(WorldBosses, OneIsAnnouncedWhenSomebodyAsks)
{
    const WBData announced = After(0);
    EXPECT_EQ(announced.state, WBState::PreStart);
    EXPECT_EQ(After(19).state, WBState::PreStart);
    EXPECT_TRUE(Ranking().rankList.empty());

    const WBData fought = After(60);
    EXPECT_EQ(fought.state, WBState::FightStart);
    int64_t damage = 0;
    for (const WBHurtItem& item : Ranking().rankList)
    {
        damage += item.totalHurt;
    }
    EXPECT_GT(damage, 0) << "residents strike too";
    EXPECT_EQ(fought.curLife, fought.maxLife - damage);
    EXPECT_EQ(Ranking().userRank, -1);

    const WBData gone = After(15 * 60);
    EXPECT_EQ(gone.state, WBState::FightEnd);
    EXPECT_EQ(gone.version, announced.version);
    const WBData next = After(60);
    EXPECT_EQ(next.state, WBState::PreStart);
    EXPECT_EQ(next.version, announced.version + 1);
    EXPECT_FALSE(Ranking().rankList.empty()) << "still that of the last one";
}
