/*
 * Checks a ladder of rewards for charging, whose steps are each still to be reached, ready to take
 * or finished. LadderOfRewards goes the whole way through the local server, from a charge to the
 * claim and its refusal the second time. LadderRules feeds the client synced records directly,
 * which allows ladders of any length. Both read the list through StepStates.
 */
#include "activity/shengongbao/ShenGongBaoItem.h"
#include "activity/shengongbao/ShenGongBaoLogic.h"
#include "localserver/Player.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "support/ServerTest.h"

#include <gmock/gmock.h>

using engine::SceneObject;
using localserver::Deed;
using Texts = std::vector<std::string>;

namespace
{

const SceneObject& StepRow(size_t index)
{
    return *UiDriver::Find("UI_ShenGongBao/offset/Scroll View/Table")->Children().at(index);
}

/// What each step that is listed has on its right.
Texts StepStates()
{
    Texts states;
    for (const SceneObject* step : UiDriver::Find("UI_ShenGongBao/offset/Scroll View/Table")->Children())
    {
        for (const char* const part : {"Price", "Receive", "Finish"})
        {
            // Rows that are not in use may stay in the table, so inactive ones are skipped. A row
            // that showed two parts at once would give two entries and fail the comparison.
            if (step->IsActive() && step->FindChild(part)->IsActive())
            {
                states.emplace_back(part);
            }
        }
    }
    return states;
}

} // namespace

class LadderOfRewards : public ServerTest
{
protected:
    static void OpenLadder()
    {
        ShenGongBaoLogic::Show();
        StepUntil([] { return Views().IsOnShowing(ViewID::UI_ShenGongBao); });
        StepFor(0.5f);
    }
};

TEST_F(LadderOfRewards, ChargingLeadsUpToTheGifts)
{
    StepUntil(ShenGongBaoLogic::CheckIsOpen);
    AtServer([](LocalServer::Player& player) { player.Did({Deed::Charge, 1000, 300}); });
    StepUntil([] { return ShenGongBaoHolder::Instance().GetItem()->finishCount == 300; });
    OpenLadder();
    // 300 reach the first two steps. The third needs 980, so the head asks for 980 - 300 = 680
    // more.
    EXPECT_EQ(StepStates(), (Texts{"Receive", "Receive", "Price", "Price", "Price", "Price"}));
    EXPECT_EQ(UiDriver::Text("TopPanel/Num"), "680元宝") << "a step that is reached is not the next one";
    EXPECT_EQ(UiDriver::Text("Progress/Num"), "300 / 980");
    EXPECT_THAT(UiDriver::Text("offset/Time"), testing::HasSubstr("天"));
    Picture("ShenGongBao");
    // Opening the window reports it as seen: field 1 is 2, field 2 is 165 (a5 01) and field 3 is
    // the text 1181. The record then comes back with hasViewed set.
    StepUntil([this] { return Sent(MsgDef::MSG_RED_POINT_SERVICE) == "08 02 10 a5 01 1a 04 31 31 38 31"; });
    StepUntil([] { return ShenGongBaoHolder::Instance().GetItem()->hasViewed; });

    const int32_t pills = Owned(801002);
    UiDriver::Click(*StepRow(1).FindChild("Receive"));
    StepUntil([] { return Views().IsOnShowing(ViewID::UIRewardInfo); });
    // Field 1 is 1, then come the texts 1181 for the activity and 12 for the step, which is the
    // second row.
    EXPECT_EQ(Sent(MsgDef::MSG_ACTIVITY_EVILBAO), "08 01 12 04 31 31 38 31 1a 02 31 32");
    EXPECT_EQ(Owned(801002), pills + 5);
    Picture("ShenGongBaoGift");
    Views().CloseView(ViewID::UIRewardInfo);
    StepUntil([] { return StepStates().at(1) == "Finish"; });

    // The finished row has no button left, so the second claim is made by a direct call.
    ShenGongBaoLogic::OnClickGetRewardBtn("1181", "12"); // once only
    StepUntil([] { return Views().IsOnShowing(ViewID::MsgTips); });
    EXPECT_EQ(UiDriver::Text("UI_MsgTips"), "不能领取");
}

class LadderRules : public PlayerTest
{
protected:
    LadderRules() { Sync({Base("me", 100001, 20), {DataSyn::USER_DATA, R"({"userId":"me"})"}}); }
    /// With the first steps of the real table.
    static void SyncSteps(int32_t charged, const Texts& taken, size_t count)
    {
        std::string steps;
        for (size_t i = 0; i < count; ++i)
        {
            const std::string id = std::to_string(11 + i);
            // The parentheses join the id to its literal first, since two plain literals can't be
            // added.
            steps += (i > 0 ? "," : "") + ("{\"cfgId\":\"" + id) +
                     "\",\"isGet\":" + (std::ranges::count(taken, id) > 0 ? "true}" : "false}");
        }
        Sync({{DataSyn::ActivityEvilBaoArrive, R"({"id":"1181","cfgId":"1181","hasViewed":true,"finishCount":)" +
                                                   std::to_string(charged) + ",\"subItemList\":[" + steps + "]}"}});
        // Brings an open window up to date with the new steps before the test looks.
        ShenGongBaoLogic::UpdateView();
    }
};

TEST_F(LadderRules, TheHeadFollowsTheStepsThatAreLeft)
{
    EXPECT_FALSE(ShenGongBaoLogic::CheckIsOpen());
    ShenGongBaoLogic::Show();
    StepFor(0.5f);
    const auto head = [] { return UiDriver::Find("UI_ShenGongBao/offset")->FindChild("TopPanel")->IsActive(); };
    EXPECT_FALSE(head()) << "without an activity";
    EXPECT_EQ(StepStates(), Texts());

    // Both steps are reached but not taken: the activity is open, yet there is no next step for
    // the head to show.
    SyncSteps(300, {}, 2);
    EXPECT_TRUE(ShenGongBaoLogic::CheckIsOpen());
    EXPECT_FALSE(head()) << "all are reached";
    EXPECT_EQ(StepStates(), (Texts{"Receive", "Receive"}));
    Picture("ShenGongBaoTop");

    SyncSteps(300, {"11"}, 3);
    EXPECT_TRUE(head()) << "a new one";
    EXPECT_EQ(StepStates(), (Texts{"Finish", "Receive", "Price"}));

    // The list shrinks from three rows to one, and the rows left over must not show. With its only
    // step taken the activity no longer counts as open, although its record is still there.
    SyncSteps(300, {"11"}, 1);
    EXPECT_EQ(StepStates(), Texts{"Finish"});
    EXPECT_FALSE(ShenGongBaoLogic::CheckIsOpen());
}
