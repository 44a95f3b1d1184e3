/*
 * Plays the sweep window in simulated time: results go in through CopySweepLogic, StepFor lets
 * time pass, and the rows, the seal and the progress text are read back from the scene. Show
 * builds the results that the window tests share. The last test needs no window and moves the
 * engine's clock by hand.
 */
#include "campaign/CopySweepLogic.h"

#include "engine/time/Clock.h"
#include "support/PlayerTest.h"
#include "support/ReplacedMethods.h"
#include "util/TimeUtil.h"

/// Sweeps of a level that adds a 805001 to each of them.
class CopySweepTest : public PlayerTest
{
protected:
    static constexpr int32_t Level = 110103;

    // The second of several sweeps is emptied, so the window also meets one without items, and
    // Show(3) yields 6 of 704003 rather than 9.
    static void Show(size_t count)
    {
        CopySweepLogic::SetESpecialItemInfo(R"({"coin":"1200","playerExp":"6"})");
        CopySweepLogic::Sweeps sweeps(count, {{.itemID = 801001, .itemNum = 1}, {.itemID = 704003, .itemNum = 3}});
        if (count > 1)
        {
            sweeps[1].clear();
        }
        CopySweepLogic::ShowView(sweeps, Level);
    }
    static engine::SceneObject& Rows()
    {
        return *Views().GetView(ViewID::CopySweepView)->Owner()->FindChild("offset/SweepBox/Scroll View/SweepGrid");
    }
    static bool HasSeal()
    {
        const auto* const last = Rows().Child(Rows().ChildCount() - 1);
        const auto* const seal = last ? last->FindChild("SweepComplete") : nullptr;
        return seal && seal->IsActiveInHierarchy();
    }
    static std::string Progress() { return UiDriver::Text("UI_CopySweep/offset/GainItemTips/descLabel"); }
};

TEST_F(CopySweepTest, RowsComeOneAfterAnotherAndEndInASeal)
{
    // Ten sweeps make eleven rows, as the seal stands in a row of its own. The looks fall at 0.1
    // s, 2.1 s and 8.1 s.
    Show(10);
    StepFor(0.1f);
    EXPECT_EQ(Rows().ChildCount(), 1);
    StepFor(2);
    EXPECT_GT(Rows().ChildCount(), 3);
    EXPECT_FALSE(HasSeal());
    Picture("SweepGoesOn");
    StepFor(6);
    EXPECT_EQ(Rows().ChildCount(), 11);
    EXPECT_TRUE(HasSeal());
    Picture("SweepDone");
}

TEST_F(CopySweepTest, ATapBesideTheWindowShowsTheRestAtOnce)
{
    Show(10);
    StepFor(0.45f); // the first row has come to rest
    // Neither a row nor the title counts as beside the window, so these taps must not finish the
    // list.
    for (const engine::SceneObject* const part :
         {Rows().Child(0)->FindChild("BattleOrderLabel"), UiDriver::Find("UI_CopySweep/offset/Window/Title")})
    {
        UiDriver::ClickAt(UiDriver::PointOf(*part));
        StepFor(0.1f);
        EXPECT_LT(Rows().ChildCount(), 4) << "it goes on: " << part->Name();
    }
    UiDriver::ClickAt({20, 20});
    StepFor(0.1f);
    Picture("SweepAtOnce");
    ASSERT_EQ(Rows().ChildCount(), 11);
    EXPECT_TRUE(UiDriver::Click(*Rows().Child(10))) << "the list is at its end";
}

TEST_F(CopySweepTest, CountsTheItemThatThePlayerWants)
{
    // The stack of 12 already holds the 6 from these sweeps: he had 6 and lacked 16 - 6 = 10. The
    // first row leaves 7, the empty second changes nothing, the third leaves 4.
    Sync({Stack(704003, 12)});
    CopySweepItemInfo::UpdateData(704003, 16); // 10 were missing before these two
    Show(3);
    StepFor(0.1f);
    const std::string first = Progress();
    EXPECT_NE(first.find("获得3个，还需要7个"), std::string::npos) << first;
    UiDriver::ClickAt({20, 20}); // beside it
    EXPECT_TRUE(HasSeal());
    EXPECT_NE(Progress().find("获得6个，还需要4个"), std::string::npos) << Progress();
    Picture("SweepForAnItem");
}

TEST_F(CopySweepTest, AResultWaitsUntilTheOneOnTheScreenIsClosed)
{
    Show(1);
    CopySweepLogic::AddSweepData({{}, {}, {}}, Level);
    CopySweepLogic::AddSweepData({{}, {}}, Level);
    StepFor(1);
    EXPECT_EQ(Rows().ChildCount(), 2);
    UiDriver::Click("UI_CopySweep/offset/Btns/Btn_Close");
    StepFor(0.3f);
    // Away 0.3 s after the click, back by 1.1 s without another call.
    EXPECT_FALSE(Views().IsOnShowing(ViewID::CopySweepView));
    StepFor(0.8f);
    EXPECT_TRUE(Views().IsOnShowing(ViewID::CopySweepView));
    EXPECT_EQ(Rows().ChildCount(), 3);
}

TEST_F(CopySweepTest, AScriptCanKeepTheCurrenciesToItself)
{
    ReplacedMethods replaced;
    // The replacement returns nothing, so the row prints +0 although Show has set 1200 coins.
    replaced.Add("CopyLevelDetailsLogic", "GetESpecialItemInfo", [] {});
    Show(1);
    EXPECT_EQ(UiDriver::Text(Rows().Child(0)->Path() + "/GoldLabel"), "+0");
}

TEST_F(CopySweepTest, TheQuestionAboutGoldReturnsAtFiveInTheMorning)
{
    TimeUtil::SetServerTime(0); // the device's clock counts
    const auto at = [](int32_t day, int32_t hour, int32_t minute)
    {
        engine::Clock::DriveByHand(std::chrono::system_clock::time_point(std::chrono::milliseconds(
            TimeUtil::GetTimeStamp({.year = 2026, .month = 3, .day = day, .hour = hour, .minute = minute}))));
        return CopySweepIgnoreGoldTips::ShowGoldCostView();
    };
    EXPECT_TRUE(at(31, 4, 30));
    // Counts from the time that the last at() has set. The day turns at 5:00: hidden at 4:30, the
    // question is back at 5:00, but hidden at 5:00 it stays away past midnight.
    CopySweepIgnoreGoldTips::DoNotShowGoldCost();
    EXPECT_FALSE(at(31, 4, 59));
    EXPECT_TRUE(at(31, 5, 0));
    CopySweepIgnoreGoldTips::DoNotShowGoldCost();
    EXPECT_FALSE(at(32, 4, 59)); // the first of April
    EXPECT_TRUE(at(32, 5, 0));
}
