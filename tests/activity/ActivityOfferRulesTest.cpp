/*
 * Checks the rules behind the offers without opening a page: when an offer is open, which rows
 * belong to a day, what a reward becomes after a change by the server, and what state an exchange
 * is in. The tests set the server time or feed records in with Sync, then ask the items and the
 * configuration helpers directly. Time and synced records are shared state, so each test sets what
 * it depends on first.
 */
#include "activity/ActivityUtil.h"
#include "activity/discount/ActivityDailyDiscountTypeItem.h"
#include "activity/exchange/ActivityExchangeTypeItem.h"
#include "activity/recharge/ActivityDailyChargeTypeItem.h"
#include "support/PlayerTest.h"
#include "util/TimeUtil.h"

#include <gmock/gmock.h>

class ActivityOfferRules : public PlayerTest
{
protected:
    // The player's base record and user data are in place before any test body runs.
    ActivityOfferRules() { Sync({Base("me", 100001, 20), {DataSyn::USER_DATA, R"({"userId":"me"})"}}); }

    // The date is written as year, month, day, hour and minute without separators. The extra
    // milliseconds, which may be negative, reach the moments just before and after a limit.
    static void SetTime(std::string_view dateStr, int64_t milliseconds = 0)
    {
        TimeUtil::SetServerTime(ActivityUtil::GetDateTimeByStr(dateStr) + milliseconds);
    }
};

TEST_F(ActivityOfferRules, TheLastMomentCountsForChargingAlone)
{
    ActivityDailyChargeTypeItem charge;
    ActivityExchangeTypeItem exchange;
    ActivityDailyDiscountTypeItem discount;
    charge.cfgId = "1111";
    exchange.cfgId = "1071";
    discount.cfgId = "1091";
    const struct
    {
        const char* time;
        int64_t milliseconds;
        bool others;
        // The opening moment counts for all three. The closing moment counts for charging alone,
        // and one millisecond later that is closed too.
        bool charging;
    } cases[] = {{"202001010000", -1, false, false},
                 {"202001010000", 0, true, true},
                 {"209901010000", 0, false, true},
                 {"209901010000", 1, false, false}};
    for (const auto& each : cases)
    {
        SetTime(each.time, each.milliseconds);
        EXPECT_EQ(exchange.Open(), each.others) << each.time << " " << each.milliseconds;
        EXPECT_EQ(discount.Open(), each.others) << each.time << " " << each.milliseconds;
        EXPECT_EQ(charge.Open(), each.charging) << each.time << " " << each.milliseconds;
    }
    SetTime("202606011200");
    EXPECT_TRUE(charge.Open());
    // The flag outweighs the time: the same moment that was open a line earlier is now closed.
    charge.closed = true;
    EXPECT_FALSE(charge.Open());
}

TEST_F(ActivityOfferRules, EachDayOfChargingHasItsGoals)
{
    const struct
    {
        const char* time;
        // Days count from 1 at the opening, so one o'clock on 4 January is day 4. The tenth day
        // still gives "7", as the count stops at the last day in the table.
        const char* day;
    } cases[] = {{"202001010000", "1"}, {"202001040100", "4"}, {"202001100000", "7"}};
    for (const auto& each : cases)
    {
        SetTime(each.time);
        const auto rows = ActivityDailyChargeTypeItemCfgHelper::Instance().GetCurOpenItem("1111");
        ASSERT_EQ(rows.size(), 3u) << each.time;
        EXPECT_EQ(rows.front()->day, each.day) << each.time;
    }
    EXPECT_THAT(ActivityDailyChargeTypeItemCfgHelper::Instance().GetCurOpenItem("9999"), testing::IsEmpty());
}

TEST_F(ActivityOfferRules, TheServerChangesWhatIsGiven)
{
    // Each change names an activity and maps a row id to its new reward. All three use row 11, so
    // a lookup that left out the activity would mix them up.
    Sync({{DataSyn::ActivityModifiedCfg, R"({"id":1071,"version":1,"rewardStrMap":{"11":"802002_7"}})", 2},
          {DataSyn::ActivityModifiedCfg, R"({"id":1091,"version":1,"rewardStrMap":{"11":"802001_8"}})", 3},
          {DataSyn::ActivityModifiedCfg, R"({"id":1111,"version":1,"rewardStrMap":{"11":"activity_11_33"}})", 4}});
    const auto exchange = ActivityExchangeTypeSubCfgHelper::Instance().GetCfg("11");
    EXPECT_EQ(exchange->GetReward("1071").goodsCount, 7);
    EXPECT_EQ(exchange->GetReward("9999").goodsId, 801002) << "another activity";

    ActivityDailyDiscountTypeItem discount;
    discount.cfgId = "1091";
    EXPECT_EQ(ActivityDailyDiscountItemCfgHelper::Instance().GetCfg("11")->GetCfgGood(discount).goodsCount, 8);
    // Row 12 is not in the change and keeps the count from the table.
    EXPECT_EQ(ActivityDailyDiscountItemCfgHelper::Instance().GetCfg("12")->GetCfgGood(discount).goodsCount, 20);

    // Whoever has claimed it sees the goal's own gift.
    const auto& goals = ActivityDailyChargeTypeSubItemCfgHelper::Instance();
    // With the activity given, the changed reward applies and yields four goods; the overload
    // without it yields the two in the table.
    EXPECT_EQ(goals.GetCfgReward("1111", *goals.GetCfg("11")).size(), 4u);
    EXPECT_EQ(goals.GetCfgReward("11").size(), 2u);
    EXPECT_THAT(goals.GetCfgReward("no goal"), testing::IsEmpty());
}

TEST_F(ActivityOfferRules, AnExchangeStandsByWhatThePlayerHas)
{
    ActivityExchangeTypeSubItem exchange{.cfgId = "13"}; // 20 of 805001 and 5 of 804001, ten times
    const auto has = [](int32_t first, int32_t second) { Sync({Stack(805001, first), Stack(804001, second)}); };
    // One short of the second item is enough to block the exchange, although the first is there in
    // full.
    has(20, 4);
    EXPECT_EQ(exchange.CalStatus(), ActivityStatus::ConditionNotMatch);
    has(20, 5);
    EXPECT_EQ(exchange.CalStatus(), ActivityStatus::CanTake);
    // Ten exchanges reach the limit, and that outweighs having the items.
    exchange.time = 10;
    EXPECT_EQ(exchange.CalStatus(), ActivityStatus::Finish);
    // Assigning a fresh item also resets the count, so here the unknown id alone leads to Finish.
    exchange = {.cfgId = "no exchange"};
    EXPECT_EQ(exchange.CalStatus(), ActivityStatus::Finish);
}
