/*
 * Checks the course of a plot: waiting, skipping, being replaced and being cut off by the battle.
 * The tests write their steps as JSON, move the time on and compare the events told since the last
 * look, whose order matters as much as their presence. How a plot ends decides which of its
 * remaining steps still take effect.
 */
#include "PlotTest.h"
#include "core/UIEventMgr.h"
#include "story/views/UIPlotSkipLogic.h"
#include "support/UiDriver.h"

TEST_F(PlotTest, WaitsForItsStepsAndTheirDelays)
{
    // The steps are out of order on purpose, as stepId decides. Step 1 takes 0.5 + 1.0 + 0.5
    // seconds, step 2 a delay of 500 milliseconds and then 1.5 seconds: 4.0 in all, between the
    // two looks at 3.9 and 4.2.
    ASSERT_TRUE(Play(R"([{"stepId":9,"actionType":103},
        {"stepId":1,"actionType":3,"blankScreenTime":"0.5","continueTime":"1.0","hideChangeTime":"0.5","isInstant":false},
        {"stepId":2,"actionType":34,"emptyTime":1.5,"delayTime":500}])"));
    EXPECT_TRUE(UiDriver::IsShown("PART_SkipBtn/SkipBtn"));
    StepFor(3.9f);
    EXPECT_EQ(Events(), "");
    StepFor(0.3f);
    EXPECT_EQ(Events(), "EndPlot ");
    EXPECT_TRUE(Plots().IsPlotComplete("test"));
    EXPECT_FALSE(UiDriver::IsShown("PART_SkipBtn/SkipBtn"));
}

TEST_F(PlotTest, ASkipRunsWhatTheGameCountsOnAndTouchesNoLaterPlot)
{
    ASSERT_TRUE(Play(R"([{"stepId":1,"actionType":34,"emptyTime":2},{"stepId":4,"actionType":51,"guideId":7},
        {"stepId":5,"actionType":34,"emptyTime":5},{"stepId":6,"actionType":101},{"stepId":7,"actionType":103}])"));
    StepFor(1);
    UiDriver::Click("PART_SkipBtn/SkipBtn");
    // Skipping passes over the waits but still runs the guide in step 4 and the return of the
    // battle's screen in step 6.
    EXPECT_EQ(Events(), "SkipPlot ShowBattleAndUI EndPlot ");
    EXPECT_TRUE(Plots().IsPlotTriggers("test", 4));
    EXPECT_FALSE(Plots().IsPlotTriggers("test", 0));

    StepFor(0.5f);
    Write("next", R"([{"stepId":1,"actionType":34,"emptyTime":2},{"stepId":2,"actionType":103}])");
    ASSERT_TRUE(Plots().StartPlay("next"));
    // The skipped wait would have ended half a second into this plot. Were its timer still alive,
    // the new plot would be over too early.
    StepFor(1.9f); // the time of the first plot's step is over
    EXPECT_EQ(Events(), "");
    StepFor(0.2f);
    EXPECT_EQ(Events(), "EndPlot ");
}

TEST_F(PlotTest, ADoubleTapSkipsOnePlot)
{
    const char* const Wait = R"([{"stepId":1,"actionType":34,"emptyTime":5}])";
    ASSERT_TRUE(Play(Wait));
    StepFor(1);
    UiDriver::Click("PART_SkipBtn/SkipBtn");
    ASSERT_TRUE(Play(Wait));
    for (int i = 0; i < 2; ++i)
    {
        // These taps come 0.3 and 0.6 seconds into the second plot and must not skip it. The Click
        // below does so with no time in between, so the plot's age is not what counts.
        StepFor(0.3f);
        UiDriver::ClickAgain();
    }
    EXPECT_TRUE(Plots().IsPlaying());
    UiDriver::Click("PART_SkipBtn/SkipBtn");
    EXPECT_FALSE(Plots().IsPlaying());
}

TEST_F(PlotTest, OnePlotEndsForTheNextUnlessThatIsMissing)
{
    ASSERT_TRUE(Play(R"([{"stepId":1,"actionType":34,"emptyTime":2},{"stepId":2,"actionType":101}])"));
    // A start that fails, whether for a missing file, an empty name or a plot without steps, must
    // leave the running plot alone.
    EXPECT_FALSE(Plots().StartPlay("missing"));
    EXPECT_FALSE(Plots().StartPlay(""));
    Write("empty", "[]");
    EXPECT_FALSE(Plots().StartPlay("empty"));
    EXPECT_EQ(Plots().CurrentPlot(), "test");
    Write("next", R"([{"stepId":1,"actionType":34,"emptyTime":2}])");
    EXPECT_TRUE(Plots().StartPlay("next"));
    EXPECT_EQ(Events(), "ShowBattleAndUI EndPlot ");
    EXPECT_EQ(Plots().CurrentPlot(), "next");
    log.Clear();
}

TEST_F(PlotTest, APlotEndsWithItsBattle)
{
    for (const char* end : {"INTERRUPT_BATTLE", "EXIT_BATTLE"})
    {
        Play(R"([{"stepId":1,"actionType":34,"emptyTime":2},{"stepId":2,"actionType":101}])");
        UIEventMgr::Raise(end);
        // Unlike a skip or a replacement, the end of the battle does not run step 2, so no
        // ShowBattleAndUI is told.
        EXPECT_EQ(Events(), "EndPlot ") << end;
        EXPECT_FALSE(UiDriver::IsShown("PART_SkipBtn/SkipBtn"));
    }
}

TEST_F(PlotTest, ABattleOrderTakesTheSkipButtonAway)
{
    Play(R"([{"stepId":1,"actionType":52,"battleOrder":7},{"stepId":2,"actionType":34,"emptyTime":2}])");
    EXPECT_FALSE(UiDriver::IsShown("PART_SkipBtn/SkipBtn"));
    Play(R"([{"stepId":1,"actionType":52,"battleOrder":8,"result":2}])");
    // The EndPlot comes from the first plot, which was still waiting when this one took its place.
    EXPECT_EQ(Events(), "EndPlot ImmedSettle ");
}
