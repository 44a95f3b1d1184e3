/*
 * Checks the charge ranking: that opening it asks the server once, that a charge lifts the player
 * into the list, and that a rank finds its reward tier. The ranking tests run the window against
 * the local server and swap its answer where they need a fixed list. The tier test asks the table
 * helper alone and needs no server. OpenRanking has to come before Rows, which reads the cells of
 * the open window.
 */
#include "activity/centre/ActivityMainLogic.h"
#include "activity/chargerank/ActivityChargeRankItem.h"
#include "engine/ui/Label.h"
#include "localserver/Player.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/activityChargeRank/activityChargeRank.pb.h"
#include "support/ServerTest.h"
#include "ui/ListView.h"

#include <gtest/gtest.h>

using localserver::Deed;

class ChargeRank : public ServerTest
{
protected:
    ChargeRank()
    {
        // The activity comes with the server's data, and the window cannot be opened for it
        // earlier.
        StepUntil([] { return ActivityMainLogic::CheckSpecifyActivityOpen("1191"); });
    }
    static const auto& Rows() { return UiDriver::Find("BottemPanel/ListView")->Get<ListView>()->ShownCells(); }
    static void OpenRanking(size_t rows)
    {
        ActivityMainLogic::Show("1191");
        StepUntil([] { return Views().IsOnShowing(ViewID::ActivityMain); });
        // The window is up before the reply has filled the list, so the rows are waited for
        // separately.
        StepUntil([rows] { return Rows().size() >= rows; });
        StepFor(0.5f);
    }
};

TEST_F(ChargeRank, RecordsOfTheReplyAskForNoNextOne)
{
    // Counted in the server's handler and read by the test, hence atomic.
    std::atomic<int> requests = 0;
    server.Run(
        [&requests](LocalServer::World& world)
        {
            using namespace activityChargeRank;
            world.services.Add(
                MsgDef::MSG_ACTIVITY_CHARGE_RANK,
                [&requests](LocalServer::Player& player, const ActivityCommonReqMsg&, ActivityCommonRspMsg& reply)
                {
                    // Each reply also changes a record of the player. If the window asked again
                    // whenever a record changes, every answer would bring on the next request and
                    // the count would run past 1.
                    player.records.Change(DataSyn::USER_GAME_DATA, player.id)["test"] = ++requests;
                    reply.set_reqtype(activityChargeRank::ChargeRank);
                    reply.set_issuccess(true);
                    for (const char* const name : {"云中子", "[u]碧霄"})
                    {
                        RankItem& entry = *reply.add_items();
                        entry.set_userid(name);
                        entry.set_username(name);
                        entry.set_count(100);
                    }
                });
        });
    OpenRanking(3);
    StepFor(1);
    EXPECT_EQ(requests, 1);
    // Three varint fields: 1, 1 and 100 (64 in hex).
    EXPECT_EQ(Sent(MsgDef::MSG_ACTIVITY_CHARGE_RANK), "08 01 10 01 18 64");
    // Two names came, and the third row is a free place with its sprite and no button to look at a
    // player.
    ASSERT_EQ(Rows().size(), 3u);
    // The brackets belong to the name, so they have to be printed and not read as label markup.
    EXPECT_EQ(Rows()[1]->Content()->Get<engine::Label>("Name")->PrintedText(), "[u]碧霄");
    const auto isFree = [](size_t row) { return Rows()[row]->Content()->FindChild("Sprite")->IsActive(); };
    EXPECT_FALSE(isFree(1));
    EXPECT_TRUE(isFree(2));
    EXPECT_FALSE(Rows()[2]->Content()->FindChild("btn_check")->IsActive());
    EXPECT_EQ(UiDriver::Text("MyRank/Rank"), "未上榜");
}

TEST_F(ChargeRank, WhoChargesRises)
{
    AtServer([](LocalServer::Player& player) { player.Did({Deed::Charge, 1000, 1500}); });
    OpenRanking(3);
    StepUntil([] { return UiDriver::Text("Recharged/HasRecharge") == "1500"; });
    StepUntil([] { return UiDriver::Text("MyRank/Rank") == "4"; });
    EXPECT_EQ(UiDriver::Find("TopPanel/Table")->ChildCount(), 4);
    Picture("ChargeRank");

    UiDriver::Click(*Rows().front()->Content()->FindChild("btn_check"));
    StepUntil([] { return Views().IsOnShowing(ViewID::UIOtherRoleInfo); });
    Views().CloseView(ViewID::UIOtherRoleInfo);
    StepUntil([] { return !Views().IsOnShowing(ViewID::NewUIWaiting); });

    UiDriver::Click("TopPanel/btnRule");
    StepUntil([] { return Views().IsOnShowing(ViewID::UI_RechargerankReward); });
    StepFor(0.5f);
    // The limits of the tier for rank 4, which reaches from 4 to 10.
    EXPECT_EQ(UiDriver::Text("RankLabel/Before"), "4");
    EXPECT_EQ(UiDriver::Text("RankLabel/Back"), "10");
    Picture("ChargeRankRewards");
    UiDriver::Click("UI_RechargerankReward/offset/BtnClose");
    StepFor(0.5f);
    UiDriver::Click("TopPanel/btnRecharge");
    StepUntil([] { return Views().IsOnShowing(ViewID::Vip); });

    // Names nobody. The rank of 4 from the earlier reply must not survive reopening the window,
    // while the list still shows its three places.
    activityChargeRank::ActivityCommonRspMsg anew; // a week later
    anew.set_reqtype(activityChargeRank::ChargeRank);
    anew.set_issuccess(true);
    server.SetReply(MsgDef::MSG_ACTIVITY_CHARGE_RANK, anew);
    Views().CloseView(ViewID::Vip);
    Views().CloseView(ViewID::ActivityMain);
    OpenRanking(3);
    EXPECT_EQ(UiDriver::Text("MyRank/Rank"), "未上榜");
}

using ChargeRankTiers = ViewTest;

TEST_F(ChargeRankTiers, EachBeginsWhereTheLastOneEnds)
{
    const struct
    {
        int32_t rank;
        // 10 and 11 lie on both sides of a limit: the last rank of tier 4 and the first of tier 5.
        // Past the last tier, at 101, nothing is found.
        int32_t tier;
    } cases[] = {{1, 1}, {2, 2}, {4, 4}, {10, 4}, {11, 5}, {100, 7}};
    const auto& helper = ActivityChargeRankSubCfgHelper::Instance();
    for (const auto& each : cases)
    {
        const auto tier = helper.GetRankSubCfg(each.rank);
        ASSERT_TRUE(tier) << each.rank;
        EXPECT_EQ(tier->row->id, each.tier) << each.rank;
    }
    EXPECT_FALSE(helper.GetRankSubCfg(101));

    // Only pairs of id and count are kept. "801002" lacks the count and "2~1~3" has a part too
    // many, which leaves the first and the last.
    ActivityChargeRankSubCfg row{.reward = "801001~5,801002,2~1~3,2~100"};
    const auto rewards = row.Rewards();
    ASSERT_EQ(rewards.size(), 2u);
    EXPECT_EQ(rewards.back().itemNum, 100);
}
