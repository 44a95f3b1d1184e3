/*
 * Checks the world boss's data without its windows: events raised by a synced state, the record
 * versions in a request, news of a fight's end, and the values worked out from tables. Records go
 * in through Sync, and the holders, listeners and request builder are read right after it, without
 * a step in between. The fixture collects events in their order, so a check covers both which ones
 * came and their sequence.
 */
#include "core/UIEventMgr.h"
#include "protocol/WorldBoss/WorldBoss.pb.h"
#include "support/Hex.h"
#include "support/PlayerTest.h"
#include "support/TableFiles.h"
#include "worldboss/NetMsg_WorldBoss.h"
#include "worldboss/WBDataHolder.h"
#include "worldboss/WBTables.h"

#include <fmt/format.h>
#include <gmock/gmock.h>

using testing::ElementsAre;

namespace
{

class WorldBossDataTest : public PlayerTest
{
protected:
    WorldBossDataTest()
    {
        // The event's name is captured by value, since the loop variable is gone when the listener
        // runs.
        for (const char* const event : {"Data_Update", "HideWall", "ShowIcon"})
        {
            m_listeners += UIEventMgr::Register(event, [this, event] { m_events.emplace_back(event); });
        }
    }

    // Returns what this one sync has raised; clearing first drops the events of earlier calls. The
    // 7 is the record's version, which the test of the requests finds again.
    std::vector<std::string> EventsOf(WBState state)
    {
        m_events.clear();
        Sync({{DataSyn::WB_DATA, fmt::format(R"({{"id":"1","state":{}}})", static_cast<int32_t>(state)), 7}});
        return m_events;
    }

private:
    std::vector<std::string> m_events;
    // Declared after the list that the listeners write to, so it is destroyed first.
    RemovalActions m_listeners;
};

/// "1:100 2:5": items with their counts.
std::string AwardOf(int32_t rank)
{
    std::string text;
    for (const TagItemInfo& item : WBRankAwardCfgHelper::Instance().GetCfg(rank))
    {
        text += fmt::format("{}:{} ", item.itemID, item.itemNum);
    }
    return text;
}

} // namespace

// A change of state brings its own events, in either direction; the same state again brings just
// the update.
TEST_F(WorldBossDataTest, EachStateIsAnnounced)
{
    EXPECT_THAT(EventsOf(WBState::PreStart), ElementsAre("Data_Update", "ShowIcon"));
    EXPECT_THAT(EventsOf(WBState::PreStart), ElementsAre("Data_Update"));
    EXPECT_THAT(EventsOf(WBState::FightStart), ElementsAre("Data_Update", "HideWall", "ShowIcon"));
    EXPECT_TRUE(WBDataHolder::Instance().isFightState());
    EXPECT_THAT(EventsOf(WBState::PreStart), ElementsAre("Data_Update", "ShowIcon"));
}

TEST_F(WorldBossDataTest, RequestsTellWhichRecordsAreThere)
{
    const auto bytes = [] { return Hex(NetMsg_WorldBoss::GetCommonReqMsg(WorldBoss::BuyCD).SerializeAsString()); };
    // Without records both versions are -10. Protobuf writes a negative number as a varint of ten
    // bytes, here from f6 to 01.
    EXPECT_EQ(bytes(), "08 06 10 f6 ff ff ff ff ff ff ff ff 01 18 f6 ff ff ff ff ff ff ff ff 01");
    EventsOf(WBState::PreStart);
    Sync({{DataSyn::WB_USER_DATA, R"({"userId":"me"})", 9}});
    // Now field 2 holds the 7 of the boss's record and field 3 the 9 of the player's.
    EXPECT_EQ(bytes(), "08 06 10 07 18 09");
}

// News that came before the registration is not delivered afterwards; the listener gets what
// arrives from then on.
TEST_F(WorldBossDataTest, TheEndOfAFightIsPassedOnAtOnce)
{
    std::string killer;
    Sync({{DataSyn::WB_Broatcast, R"({"killBossRoleName":"early"})"}});
    WBBroatCastDataHolder::Instance().RegisterBC([&](const WBBroatCastData& news) { killer = news.killBossRoleName; });
    EXPECT_EQ(killer, "");
    Sync({{DataSyn::WB_Broatcast, R"({"killBossRoleName":"阿福"})"}});
    EXPECT_EQ(killer, "阿福");
}

TEST_F(WorldBossDataTest, TablesGivePricesBonusesAndRewards)
{
    // A row covers the ranks from offset to offset + size - 1: offset 3 and size 7 give ranks 3 to
    // 9. Rank 0 and rank 11 lie outside the rows and have no award.
    const TableFiles files{{"Assets/Config/worldBoss/WBRankAwardCfg.csv", "key,Remarks,id,offset,size,award\n"
                                                                          "1,,1,1,1,1~9\n"
                                                                          "2,,2,2,1,\"1~8,2~5\"\n"
                                                                          "3,,3,3,7,1~7\n"
                                                                          "4,,4,10,1,1~6\n"},
                           {"Assets/Config/worldBoss/WBBuyBuffCfg.csv", "key,Remarks,id,costType,costCount,buffValue\n"
                                                                        "a,,a,1,1,500\n"
                                                                        "b,,b,2,1,250\n"}};
    constexpr std::pair<int32_t, const char*> Awards[] = {{0, ""},     {1, "1:9 "},  {2, "1:8 2:5 "}, {3, "1:7 "},
                                                          {9, "1:7 "}, {10, "1:6 "}, {11, ""}};
    for (const auto& [rank, award] : Awards)
    {
        EXPECT_EQ(AwardOf(rank), award) << rank;
    }

    WBUserData user;
    EXPECT_EQ(user.GetBuffValue(), 0);
    // The known ids add up to 500 + 250 + 500 = 1250, shown as 12.5 percent. The id without a row
    // adds nothing but still counts as a purchase.
    user.buffCfgIdList = {"a", "b", "a", "gone"};
    EXPECT_EQ(user.GetBuyCount(), 4);
    EXPECT_FLOAT_EQ(user.GetBuffValue(), 12.5f);

    WBSettingCfg settings;
    settings.cdCost = "10;20;50";
    // The number of purchases so far picks the price from the list; beyond its end the last price
    // stays, so the eighth costs 50 too.
    constexpr std::pair<int32_t, int32_t> Prices[] = {{0, 10}, {1, 20}, {2, 50}, {7, 50}};
    for (const auto& [bought, price] : Prices)
    {
        EXPECT_EQ(settings.CdCost(bought), price) << bought;
    }
}
