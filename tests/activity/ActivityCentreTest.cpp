/*
 * Plays through the activity centre against a local server, from clicks and server events to the
 * texts on the screen. The fixture fixes the date, opens the window and boils tabs and goals down
 * to short strings that the tests compare. What a click or a record causes arrives only after some
 * steps, so the tests wait for a condition, or for a fixed time where nothing should happen. They
 * cover red points, claims, refusals, ended activities, scrolling, leftover widgets and a change
 * of player.
 */
#include "activity/centre/ActivityKinds.h"
#include "activity/centre/ActivityLeftBtn.h"
#include "activity/centre/ActivityMainLogic.h"
#include "activity/centre/ActivityMainView.h"
#include "core/UIEventMgr.h"
#include "engine/ui/Label.h"
#include "engine/ui/ScrollView.h"
#include "localserver/Player.h"
#include "protocol/GambleService/GambleService.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/activity/activity.pb.h"
#include "protocol/growthFund/growthFund.pb.h"
#include "support/ServerTest.h"
#include "ui/ListView.h"

#include <gmock/gmock.h>

using engine::SceneObject;
using localserver::Deed;
using testing::ElementsAre;
using Texts = std::vector<std::string>;

class ActivityCentre : public ServerTest
{
protected:
    /// On a day without the activity 1004.
    ActivityCentre()
    {
        SetDate("2026-06-03");
        // Both conditions are needed: the open 1003 shows that the activities have arrived, and
        // the closed 1004 that the new date counts.
        StepUntil(
            []
            {
                return ActivityMainLogic::CheckSpecifyActivityOpen("1003") &&
                       !ActivityMainLogic::CheckSpecifyActivityOpen("1004");
            });
    }

    static void Open(const std::string& activity)
    {
        ActivityMainLogic::Show(activity);
        StepUntil([] { return Views().IsOnShowing(ActivityMainView::Id); });
        // The view already counts as showing by now; the extra time lets its contents settle.
        StepFor(0.5f);
    }
    static ListView& Tabs() { return *UiDriver::Find("UI_ActivityMain/offset/PanelLeft/ListView")->Get<ListView>(); }
    /// What the tabs say, the chosen one with a star and those with a red point with a "!".
    static Texts TabTexts()
    {
        Texts texts;
        for (const auto& cell : Tabs().ShownCells())
        {
            const SceneObject& tab = *cell->Content();
            const auto has = [&tab](const char* part) { return tab.FindChild(part)->IsActive(); };
            // The star comes before the "!", so a chosen tab with a red point reads "召唤有礼*!".
            texts.push_back(tab.Get<engine::Label>("Label")->Text() + (has("bg_isselected") ? "*" : "") +
                            (has("HotPoint") ? "!" : ""));
        }
        return texts;
    }
    static void ClickTab(const std::string& title)
    {
        // Searches only the cells on show. A tab that is scrolled out of sight fails the test, so
        // scroll to it first.
        for (const auto& cell : Tabs().ShownCells())
        {
            if (cell->Content()->Get<engine::Label>("Label")->Text() == title)
            {
                UiDriver::Click(*cell->Content());
                return StepFor(0.5f);
            }
        }
        FAIL() << "no tab " << title;
    }
    /// The goals that are listed: what they say, and how far the player is or that he has taken the gift.
    static Texts Tiers()
    {
        Texts texts;
        for (const SceneObject* row : UiDriver::Find(Grid)->Children())
        {
            // Hidden rows stay children of the grid and must not count as goals.
            if (row->IsActive())
            {
                const bool isTaken = row->FindChild("HasReceive")->IsActive();
                // An open goal reads "召唤10次 0/10", a claimed one "召唤10次 taken".
                texts.push_back(row->Get<engine::Label>("Label_Details")->Text() + " " +
                                (isTaken ? "taken" : row->Get<engine::Label>("finish_counts")->Text()));
            }
        }
        return texts;
    }
    static constexpr const char* Grid =
        "UI_ActivityMain/offset/PanelRight/SubItemParent/UnScroll/Part_SubItemContainer(Clone)/offset/ScrollView/Grid";
};

TEST_F(ActivityCentre, ATabStandsForItsWholeGroup)
{
    Open("");
    // Compares only the beginning, so a red point on this tab may be there or not.
    EXPECT_THAT(TabTexts().at(0), testing::StartsWith("登录有礼*"));
    EXPECT_EQ(TabTexts().at(1), "召唤有礼!");
    Picture("ActivityCentre");

    ClickTab("召唤有礼");
    // Waits for the message first and then for the tab, whose "!" goes once it has been opened.
    StepUntil([this] { return Sent(MsgDef::MSG_RED_POINT_SERVICE) == "08 02 10 89 01 1a 04 31 30 30 32"; });
    StepUntil([] { return TabTexts().at(1) == "召唤有礼*"; });
    EXPECT_THAT(Tiers(), ElementsAre("消费200元宝 0/200", "消费1000元宝 0/1000", "消费5000元宝 0/5000", "召唤10次 0/10",
                                     "召唤20次 0/20", "召唤50次 0/50"));

    // What can be claimed now in the group's other activity marks the tab too.
    ClickTab("登录有礼");
    // Spending 200 meets the first goal, "消费200元宝 0/200", while the other tab is chosen. This red
    // point means a gift, so opening the tab doesn't remove it.
    AtServer([](LocalServer::Player& player) { player.Did({Deed::Spend, 2, 200}); });
    StepUntil([] { return TabTexts().at(1) == "召唤有礼!"; });
    ClickTab("召唤有礼");
    EXPECT_EQ(TabTexts().at(1), "召唤有礼*!") << "until he has taken it";
}

TEST_F(ActivityCentre, AReachedGoalGivesItsGiftOnce)
{
    // Twelve recruits pass the goal of ten; the row still reads 10/10, as the count shown stops at
    // the goal.
    AtServer([](LocalServer::Player& player) { player.Did({Deed::Recruit, GambleService::PRIMARY, 12}); });
    Open("1002");
    StepUntil([] { return Tiers().front() == "召唤10次 10/10"; });
    Picture("ActivityCount");
    // Taken before the claim, since the test checks the gain of 5 stones and 20 gold and not the
    // totals.
    const int32_t stones = Owned(801001);
    const int64_t gold = Player().Gold();

    const std::string row = std::string(Grid) + "/Part_CommondItem(Clone)";
    EXPECT_EQ(UiDriver::Text(row + "/btn_duihuan/Label"), "领取");
    UiDriver::Click(row + "/btn_duihuan");
    StepUntil([] { return Views().IsOnShowing(ViewID::UIRewardInfo); });
    EXPECT_EQ(Sent(MsgDef::MSG_ACTIVITY_COUNTTYPE), "08 01 12 04 31 30 30 32 1a 02 31 31");
    StepUntil([&] { return Owned(801001) == stones + 5 && Player().Gold() == gold + 20; });
    Picture("ActivityGift");
    Views().CloseView(ViewID::UIRewardInfo);
    StepFor(0.5f);
    // The claimed goal moves from the front to the end, and the list keeps its six rows.
    EXPECT_EQ(Tiers().back(), "召唤10次 taken");
    EXPECT_EQ(Tiers().size(), 6u);
}

TEST_F(ActivityCentre, ARefusedClaimChangesNothing)
{
    activity::ActivityCommonRspMsg refusal;
    refusal.set_issuccess(false);
    refusal.set_tipmsg("no");
    // Must be set before the claim is sent, as it replaces the server's own answer.
    server.SetReply(MsgDef::MSG_ACTIVITY_COUNTTYPE, refusal);
    Open("1002");
    const Texts before = Tiers();
    ActivityMainLogic::SendGainReq("1002", "11", "activity_11");
    StepUntil([this] { return !Sent(MsgDef::MSG_ACTIVITY_COUNTTYPE).empty(); });
    // Nothing is expected to change, so there is no condition to wait for. The second gives a
    // wrong tip, reward window or row time to appear.
    StepFor(1);
    EXPECT_EQ(Tiers(), before);
    EXPECT_FALSE(Views().IsOnShowing(ViewID::MsgTips));
    EXPECT_FALSE(Views().IsOnShowing(ViewID::UIRewardInfo));
}

TEST_F(ActivityCentre, WhatHasEndedStaysUntilThePlayerLooksElsewhere)
{
    Open("1003");
    const Texts tiers = Tiers();
    // Ends the activity on the server while its page is open. The client learns of it, yet tab and
    // goals must stay.
    AtServer([](LocalServer::Player& player) { player.records.Remove(DataSyn::ActivityCountType, "1003"); });
    StepUntil([] { return !ActivityMainLogic::CheckSpecifyActivityOpen("1003"); });
    StepFor(0.5f);
    EXPECT_THAT(TabTexts(), testing::Contains(testing::HasSubstr("*"))) << "its tab";
    EXPECT_EQ(Tiers(), tiers);
    // Brings the next tab into the shown cells, where ClickTab can find it.
    Tabs().ScrollToRow(2);
    StepFor(0.5f);

    ClickTab("双倍掉落");
    // Back to the top, so that index 0 is the first tab again. Now that another one is chosen, the
    // ended activity has gone from there.
    Tabs().ScrollToRow(0);
    StepFor(0.5f);
    EXPECT_THAT(TabTexts().at(0), testing::StartsWith("召唤有礼"));
    EXPECT_THAT(TabTexts(), testing::Contains(testing::StartsWith("双倍掉落*")));
    Picture("ActivityRate");
    // Asking for the ended activity again gives only a tip.
    ActivityMainLogic::Show("1003");
    EXPECT_EQ(UiDriver::Text("UI_MsgTips"), "活动尚未开启");
}

TEST_F(ActivityCentre, RecordsOfOthersLeaveTheListWhereThePlayerReads)
{
    Open("1002");
    auto* const list = UiDriver::Find(Grid)->Parent()->Get<engine::ScrollView>();
    // Moves the list away from its start; otherwise a jump back to the top would go unnoticed.
    list->MoveBy({0, 100, 0});
    const engine::Vec3 place = list->Owner()->LocalPosition();
    bool isSynced = false;
    // The callback writes to a local variable, so it is removed as soon as the wait is over.
    const RemovalAction waiting = ActivityKinds::Instance().WhenSynced([&] { isSynced = true; });
    AtServer([](LocalServer::Player& player)
             { player.records.Change(DataSyn::ActivityDailyDiscountType, "1091")["closed"] = false; });
    StepUntil([&] { return isSynced; });
    waiting();
    EXPECT_EQ(list->Owner()->LocalPosition(), place);

    growthFund::GrowthFundResponse purchase;
    purchase.set_reqtype(growthFund::NOTIFY_BOUGHT_COUNT_CHANGE);
    purchase.set_resulttype(growthFund::SUCCESS);
    purchase.set_boughtcount(77);
    AtServer([&purchase](LocalServer::Player& player) { player.Push(MsgDef::MSG_BUY_GROWTH_FUND, purchase); });
    StepFor(0.5f);
    EXPECT_EQ(list->Owner()->LocalPosition(), place) << "somebody has bought the fund";

    const int32_t power = Player().Power();
    // The third kind of news. Waiting for the lower stamina proves that the change has arrived
    // before the place is compared.
    AtServer([](LocalServer::Player& player) { player.Pay(3, 1); });
    StepUntil([power] { return Player().Power() == power - 1; });
    EXPECT_EQ(list->Owner()->LocalPosition(), place) << "his stamina has changed";
}

TEST_F(ActivityCentre, ChangesOfTabLeaveNothingBehind)
{
    Open("");
    auto items = ActivityOpenItems::GetOpenItems();
    // Puts 1191 last and keeps the order of the others. Each full round then ends on the same
    // page, and the widget counts can be compared.
    std::ranges::stable_partition(items, [](const auto& item) { return item->CfgId() != "1191"; });
    const auto chooseAll = [&items](size_t changes)
    {
        for (size_t i = 0; i < changes; ++i)
        {
            // Raises the event directly, with one step between choices, so pages are changed
            // faster than they can settle.
            UIEventMgr::Raise(ActivitySelectEvent::Select, items[i % items.size()]);
            Step();
        }
        StepUntil([] { return SceneObject::Find("Part_RechargeRankItem(Clone)"); }); // which asks the server
        StepFor(0.5f);
        return SceneObject::FindAll<engine::Widget>().size();
    };
    // The first round opens each activity once, so widgets that are made once and kept are already
    // in the count.
    const size_t before = chooseAll(items.size());
    // Rounds 200 down to whole rounds: seven items give 28 * 7 = 196 changes. A broken round would
    // end on another page.
    EXPECT_EQ(chooseAll(200 / items.size() * items.size()), before);
}

TEST_F(ActivityCentre, TheNextPlayerFindsNothingOfThis)
{
    Open("1002");
    Logout();
    Login();
    // Both the chosen activity and the list of open ones must be forgotten, or the next player
    // would see those of the last.
    EXPECT_EQ(ActivityMainLogic::GetCurActiId(), "");
    EXPECT_FALSE(ActivityMainLogic::CheckSpecifyActivityOpen("1002"));
}
