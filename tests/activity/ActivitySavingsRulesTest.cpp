/*
 * Checks the data behind the saving activities: when a red envelope can be claimed, which missed
 * rewards are listed, which record sets the number of fund buyers, and when the charge rebate is
 * open. Records go in through Sync and the server clock is set by hand, so the items answer for an
 * exact moment. Only the rebate test needs a window, into which it puts the page itself. The
 * player's own records are synced in the constructor, before each test body.
 */
#include "activity/ActivityUtil.h"
#include "activity/centre/ActivityKinds.h"
#include "activity/centre/ActivityMainView.h"
#include "activity/fund/ActivityGrowthFundItem.h"
#include "activity/rebate/ChargeRebateItem.h"
#include "activity/redenvelope/ActivityRedEnvelopeTypeItem.h"
#include "activity/redenvelope/ActivityRedEnvelopeTypeView.h"
#include "activity/retrieval/ActivityRetrieveRewardSynItem.h"
#include "engine/ui/Label.h"
#include "support/PlayerTest.h"
#include "util/TimeUtil.h"

#include <gmock/gmock.h>

using testing::ElementsAre;
using testing::IsEmpty;

class ActivitySavingsRules : public PlayerTest
{
protected:
    ActivitySavingsRules() { Sync({Base("me", 100001, 20), {DataSyn::USER_DATA, R"({"userId":"me"})"}}); }

    // The offset is in milliseconds, so that -1 gives the last moment before a limit.
    static void SetTime(std::string_view dateStr, int64_t milliseconds = 0)
    {
        TimeUtil::SetServerTime(ActivityUtil::GetDateTimeByStr(dateStr) + milliseconds);
    }
};

TEST_F(ActivitySavingsRules, RedEnvelopesOpenWhenTheSavingEnds)
{
    ActivityRedEnvelopeTypeItem item;
    item.cfgId = "1101";
    // The clock stays where the last call put it, so the GetRewardStatus checks further down
    // answer for the date of the canGainAt call before them.
    const auto canGainAt = [&item](const char* date, int64_t milliseconds)
    {
        SetTime(date, milliseconds);
        return item.CanGainReward();
    };
    // By the row, and then by the server's own times.
    EXPECT_FALSE(canGainAt("209901010000", -1));
    // The claim runs from the first of January, included, to the third, left out.
    EXPECT_TRUE(canGainAt("209901010000", 0));
    EXPECT_TRUE(canGainAt("209901030000", -1));
    EXPECT_FALSE(canGainAt("209901030000", 0));
    Sync({{DataSyn::ActivityModifiedCfg,
           R"({"id":1101,"version":1,"startTime":"202606010000","endTime":"202606100000",)"
           R"("startViceTime":"202606010000","endViceTime":"202606080000"})",
           2}});
    // The server's times replace those of the row. Claiming begins when the vice times end, on 8
    // June, and stops when the main times end, on 10 June.
    EXPECT_FALSE(canGainAt("202606080000", -1));
    EXPECT_TRUE(canGainAt("202606080000", 0));
    EXPECT_EQ(item.GetRewardStatus(), ActivityStatus::CanTake);
    EXPECT_FALSE(canGainAt("202606100000", 0));
    EXPECT_EQ(item.GetRewardStatus(), ActivityStatus::ConditionNotMatch);
    // The clock is still past the end here, so a taken envelope reads as finished even when the
    // time to claim is over.
    item.istaken = true;
    EXPECT_EQ(item.GetRewardStatus(), ActivityStatus::Finish);
}

TEST_F(ActivitySavingsRules, EachDayHasItsShareAndTheLastOneGoesOn)
{
    const auto& rows = ActivityRedEnvelopeTypeSubCfgHelper::Instance();
    EXPECT_EQ(rows.GetDiscountByDay(1), 10);
    EXPECT_EQ(rows.GetDiscountByDay(5), 15);
    EXPECT_EQ(rows.GetDiscountByDay(8), 20);
    // A negative number of days is shown as 0.
    EXPECT_EQ(ActivityRedEnvelopeTypeView::GetClickTips(false, true, -1), "还有0天可以领取红包");
}

TEST_F(ActivitySavingsRules, WhatIsTakenStandsLastAndWhatWasPlayedIsNotOffered)
{
    const auto& holder = ActivityRetrieveRewardDataHolder::Instance();
    EXPECT_THAT(holder.GetItemList(), IsEmpty());
    // Reward 1 was played in full, 3 of 3. Reward 2 was too, but is marked as taken. Reward 3 has
    // no count, which reads as 0 of 1, and reward 4 has 1 of 2.
    Sync({{DataSyn::ActivityRetrieveType,
           R"({"id":"me","subList":[)"
           R"({"id":1,"count":3,"maxCount":3},)"
           R"({"id":2,"count":3,"maxCount":3,"istaken":true,"normalReward":"101:5;102:1"},)"
           R"({"id":3,"maxCount":1,"perfectType":5,"perfectCost":7,"perfectReward":"101:5;;x"},)"
           R"({"id":4,"count":1,"maxCount":2}]})"}});
    const auto item = holder.GetItemList().at(0);
    EXPECT_TRUE(item->Open());
    EXPECT_EQ(item->Description(), "错过的奖励可以在这里找回");
    std::vector<std::string> ids;
    for (const auto& reward : item->RewardsOf(RetrieveRewardType::Perfect))
    {
        ids.push_back(reward.cfgId);
    }
    // 1 is left out since nothing of it was missed. 2 is just as full but stays because it was
    // taken, and it goes behind those still on offer.
    EXPECT_THAT(ids, ElementsAre("3", "4", "2"));
    const auto perfect = item->RewardsOf(RetrieveRewardType::Perfect).front();
    EXPECT_EQ(perfect.costId, 5);
    EXPECT_EQ(perfect.costCount, 7);
    // "101:5;;x" yields one item: the empty part and the one without a count are skipped.
    EXPECT_EQ(perfect.rewardItems.size(), 1u);
    const auto normal = item->RewardsOf(RetrieveRewardType::Normal).back();
    ASSERT_EQ(normal.rewardItems.size(), 2u);
    EXPECT_EQ(normal.rewardItems[1].itemID, 102);

    // An empty list keeps the record but closes the activity; only the removal empties the holder.
    Sync({{DataSyn::ActivityRetrieveType, R"({"id":"me","subList":[]})", 2}});
    EXPECT_FALSE(holder.GetSingle()->Open());
    Sync({{DataSyn::ActivityRetrieveType, R"({"id":"me"})", 3, DataSyn::REMOVE_SINGLE}});
    EXPECT_THAT(holder.GetItemList(), IsEmpty());
}

TEST_F(ActivitySavingsRules, TheLatestNewsOfTheFundsBuyersCounts)
{
    const auto page = [](const char* id, int32_t buyers, int32_t version)
    {
        return Record{DataSyn::ActivityGrowthFund,
                      R"({"id":")" + std::string(id) + R"(","cfgId":")" + id + R"(","boughtCount":)" +
                          std::to_string(buyers) + "}",
                      version};
    };
    auto& holder = ActivityGrowthFundHolder::Instance();
    // Set by hand first, so that a record which wrongly counts would show. The 10 of page 1151
    // changes nothing because it is a gift page, while the 25 of the reward page 1161 replaces the
    // 40. 9999 comes last with 30, but without a row it is dropped.
    holder.SetBoughtCount(40);
    Sync({page("1151", 10, 1)});
    EXPECT_EQ(holder.GrowthFundBoughtCount(), 40) << "no page of packs";
    Sync({page("1161", 25, 2), page("9999", 30, 3)});
    EXPECT_EQ(holder.GrowthFundBoughtCount(), 25);
    EXPECT_EQ(holder.GetCurDataByID("1151")->MainType(), ActivityMainType::GROWTHFUND_GIFT);
    EXPECT_EQ(holder.GetCurDataByID("1161")->MainType(), ActivityMainType::GROWTHFUND_REWARD);
    EXPECT_EQ(holder.GetItemList().size(), 2u) << "one has no row";
    EXPECT_FALSE(holder.GetCurDataByID("9999"));
}

/// No tab offers it, so the page is laid into the window by hand.
TEST_F(ActivitySavingsRules, TheRebateTellsWhenWhatAndHow)
{
    const auto item = ChargeRebateDataHolder::GetItemList().at(0);
    // The start belongs to the period and the end does not.
    SetTime("202001010000", -1);
    EXPECT_FALSE(item->Open());
    SetTime("202001010000");
    EXPECT_TRUE(item->Open());
    SetTime("209901010000");
    EXPECT_FALSE(item->Open());

    // The parents for the page are looked up in this window, so it has to be on screen before
    // InitView.
    Views().ShowView<ActivityMainView>();
    StepFor(0.5f);
    engine::SceneObject& right = *UiDriver::Find("UI_ActivityMain/offset/PanelRight");
    ActivityViewFactory factory;
    IActivityItemView& view = *factory.GetView(ActivityMainType::CHARGE_REBATE);
    view.InitView(*right.FindChild("TitleParent"), *right.FindChild("SubItemParent/UnScroll"));
    // The second update has to fill the same three rows again; if it added rows, the count would
    // grow.
    for (int i = 0; i < 2; ++i)
    {
        view.UpdateView(item);
        StepFor(0.5f);
        const engine::SceneObject& table = *UiDriver::Find("UI_RechargeBetaReward(Clone)/Table");
        ASSERT_EQ(table.Children().size(), 3u);
        EXPECT_EQ(table.Children()[2]->Get<engine::Label>()->Text(), "活动说明");
        EXPECT_EQ(table.Children()[2]->Get<engine::Label>("Label")->Text(), item->Cfg()->activityDetail);
    }
    Picture("ChargeRebate");
}
