/*
 * Checks how activity times are read, counted down and overridden, and how icons, tabs and rate
 * items are picked. The tests feed records in through Sync, move the server clock with SetTime and
 * then ask the holders and helpers directly. Change sends a modification record, whose times and
 * gifts stand in for those of the table rows. Limits are probed from both sides, so a shifted
 * comparison shows up as a failing case.
 */
#include "activity/ActivityIconUnlockHelper.h"
#include "activity/ActivityUtil.h"
#include "activity/centre/ActivityModifyDataHolder.h"
#include "activity/centre/ActivityTimeCD.h"
#include "activity/count/ActivityCountTypeItem.h"
#include "activity/rate/ActivityRateTypeItem.h"
#include "engine/ui/Label.h"
#include "support/PlayerTest.h"
#include "tests/equipment/ExtraRows.h"
#include "util/TimeUtil.h"

#include <gmock/gmock.h>

using engine::SceneObject;
using testing::ElementsAre;

class ActivityRules : public PlayerTest
{
protected:
    static void SetTime(std::string_view dateStr, int64_t seconds = 0)
    {
        TimeUtil::SetServerTime(ActivityUtil::GetDateTimeByStr(dateStr) + seconds * TimeUtil::ONE_SECOND_MILLIS);
    }
    static void Change(const std::string& json) { Sync({{DataSyn::ActivityModifiedCfg, json, ++s_version}}); }

    // Shared by all tests of the process and raised before each use, so the first record goes out
    // as 2 and no later Change repeats a version.
    static inline int32_t s_version = 1;
};

TEST_F(ActivityRules, TimesAreWrittenWithoutSeparators)
{
    const LocalTime noon{.year = 2024, .month = 1, .day = 1, .hour = 12};
    EXPECT_EQ(ActivityUtil::GetDateTimeByStr("202401011200"), TimeUtil::GetTimeStamp(noon));
    for (const char* wrong : {"", "2024", "2024-01-01 12", "20240101120000"})
    {
        // Only twelve digits, from year to minute, are read. Text that is too short, has
        // separators or adds seconds gives 0.
        EXPECT_EQ(ActivityUtil::GetDateTimeByStr(wrong), 0) << wrong;
    }
}

TEST_F(ActivityRules, TheCountdownEndsASecondAfterZero)
{
    auto* const countdown = SceneObject::Create("Title")->Add<ActivityTimeCD>();
    std::vector<int32_t> told;
    const auto tell = [&](int32_t seconds) { told.push_back(seconds); };
    const auto end = [&] { told.push_back(-1); };
    EXPECT_TRUE(countdown->ResetCDTime(3, tell, end));
    EXPECT_THAT(told, ElementsAre(3));
    // The start value is told at once, so six seconds bring 2, 1, 0 and, a second after the 0, the
    // end as -1.
    StepFor(6);
    EXPECT_THAT(told, ElementsAre(3, 2, 1, 0, -1));
    countdown->ResetCDTime(3, tell, end);
    // The restart has told its 3 as the sixth entry. A negative time is refused but still stops
    // that countdown, so two more seconds add nothing.
    EXPECT_FALSE(countdown->ResetCDTime(-1, tell, end));
    StepFor(2);
    EXPECT_EQ(told.size(), 6u);

    auto* const label = SceneObject::Create("time")->Add<engine::Label>();
    SetTime("202401011200");
    const int64_t now = ActivityUtil::GetDateTimeByStr("202401011200");
    const struct
    {
        ActivityPeriod period;
        // 90,061,500 ms is 86,400 + 3,600 + 60 + 1 seconds and a half, and the half is dropped.
        // The next case has more seconds than an int32_t holds and stays at 2,147,483,647, which
        // is 24855 days 3:14:07. The last period ends exactly now and already counts as over.
        const char* text;
    } cases[] = {{{now - 1, now + 90'061'500}, "1天1时1分1秒"},
                 {{now, ActivityUtil::GetDateTimeByStr("209901010000")}, "24855天3时14分7秒"},
                 {{now + 60'000, now + 90'000}, "活动尚未开始"},
                 {{now - 60'000, now}, "活动已经结束"}};
    for (const auto& each : cases)
    {
        ActivityUtil::UpdateTitleCD(*label, *countdown, each.period);
        EXPECT_EQ(label->Text(), each.text);
    }
    StepFor(2);
    EXPECT_EQ(label->Text(), "活动已经结束") << "the first countdown still runs";
}

TEST_F(ActivityRules, IconsComeWithTheLevel)
{
    const struct
    {
        const char* icon;
        int32_t level;
        bool isThere;
    } cases[] = {{"8", 14, false}, {"8", 15, true}, {"7", 1, true}}; // the last one is not in the table
    for (const auto& each : cases)
    {
        EXPECT_EQ(ActivityIconUnlockHelper::CheckActivityIconActiveByInt(each.icon, each.level), each.isThere)
            << each.icon << " at " << each.level;
    }
}

TEST_F(ActivityRules, TheServerChangesOnlyWhatItNames)
{
    Change(R"({"id":1001,"startTime":"202401010000","endTime":"202402010000","version":3,"rewardStrMap":{"11":"g"}})");
    Change(R"({"id":1002,"version":3,"rewardStrMap":{"11":"g"}})");
    const auto& changes = ActivityModifyDataHolder::Instance();
    // The second argument is the version asked for: a record of version 3 answers for 3 but not
    // for 4.
    EXPECT_TRUE(changes.GetActivityTime("1001", 3));
    EXPECT_FALSE(changes.GetActivityTime("1001", 4)) << "the table is newer";
    EXPECT_FALSE(changes.GetActivityTime("1002", 3)) << "it only has another gift";
    EXPECT_FALSE(changes.GetActivityViceTime("1001", 3));
    EXPECT_EQ(changes.GetActivityReward("1002", 11, 3), "g");
    EXPECT_EQ(changes.GetActivityReward("1002", 12, 3), "");
    // An id that is no number finds nothing and gives an empty string.
    EXPECT_EQ(changes.GetActivityReward("abc", 11, 3), "");
}

TEST_F(ActivityRules, TheFirstOfAGroupHasTheOthersWithIt)
{
    const auto add = [](const char* id)
    {
        Sync({{DataSyn::ActivityCountType,
               fmt::format(R"({{"id":"{0}","cfgId":"{0}","subItemList":[{{"cfgId":"11"}}]}})", id), 1,
               DataSyn::ADD_SINGLE}});
    };
    for (const char* id : {"1001", "1002", "1003", "9999"})
    {
        add(id);
    }
    auto& holder = ActivityCountTypeItemHolder::Instance();
    // Of the four records 9999 drops out, 1002 leads with 1001 under it, and the other tab stands
    // alone. If a look added to the groups of the one before, the second pass would find 1001
    // twice.
    for (int i = 0; i < 2; ++i) // each look groups them anew
    {
        const auto tabs = holder.GetItemList();
        ASSERT_EQ(tabs.size(), 2u);
        EXPECT_EQ(tabs[0]->cfgId, "1002");
        EXPECT_THAT(tabs[0]->GroupItems(), ElementsAre("1001"));
        EXPECT_THAT(tabs[1]->GroupItems(), testing::IsEmpty());
    }
    EXPECT_EQ(holder.dataListHolder.getItemList().size(), 3u) << "one without a row is gone";
}

TEST_F(ActivityRules, BetterRatesWithoutAnIdAreLeftOut)
{
    const ExtraRows rows("Activity/ActivityRateTypeCfg.csv", "1032,,,power\n1033,,,power\n");
    EXPECT_EQ(ActivityRateTypeItemHolder::GetItemList().size(), 1u);
}

TEST_F(ActivityRules, BetterRatesHaveTheirHours)
{
    Sync({Base("me", 100001, 20), {DataSyn::USER_DATA, R"({"userId":"me"})"}});
    const auto row = ActivityRateTypeCfgHelper::Instance().GetCfg("1031");
    const auto item = ActivityRateTypeItemHolder::GetItemList().front();
    // The daily hours include their last second: 14:00:00 still counts, 14:00:01 does not.
    SetTime("202606011400");
    EXPECT_TRUE(row->IsTruelyOpen());
    SetTime("202606011400", 1);
    EXPECT_FALSE(row->IsTruelyOpen());
    EXPECT_TRUE(item->Open()) << "it is announced all day";

    Change(R"({"id":1031,"version":9,"startTime":"202606020000","endTime":"202606030000",
               "startViceTime":"202606010000","endViceTime":"202606030000","rangeTime":"000000:235959"})");
    // After the change Open follows the vice times, 1 to 3 June, without their end, while
    // IsTruelyOpen follows the main times, 2 to 3 June, with their end. So the two disagree at
    // midnight of 3 June.
    const struct
    {
        const char* time;
        bool isAnnounced;
        bool isInEffect;
    } cases[] = {{"202605312359", false, false},
                 {"202606011300", true, false},
                 {"202606020000", true, true},
                 {"202606030000", false, true}}; // the last moment counts for the one and not for the other
    for (const auto& each : cases)
    {
        SetTime(each.time);
        EXPECT_EQ(item->Open(), each.isAnnounced) << each.time;
        EXPECT_EQ(row->IsTruelyOpen(), each.isInEffect) << each.time;
    }
}
