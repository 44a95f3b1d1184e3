/*
 * Follows a new player from the opening scene to the first battle. Loading the scene starts the
 * prologue by itself; the tests then tap through it, log out in the middle or take its file away,
 * and look at which plot or scene comes next.
 */
#include "battle/Battle.h"
#include "core/LoadSceneLogic.h"
#include "engine/scene/Scene.h"
#include "story/PlotPlayMgr.h"
#include "support/PlayerTest.h"
#include "support/TableFiles.h"
#include "support/UiDriver.h"

using InterLayer::LoadSceneLogic;

/// A new player, before whom the story begins.
class PrologueTest : public PlayerTest
{
protected:
    PrologueTest()
    {
        Sync({{DataSyn::USER_DATA, R"({"userId":"me","userName":"阿福","sex":1})"}, Base("me", 100001, 1)});
    }

    static void Enter()
    {
        engine::Scene::Load("xuzhang");
        Step();
    }
};

TEST_F(PrologueTest, LeadsIntoItsBattle)
{
    Enter();
    const PlotPlayMgr& plots = PlotPlayMgr::Instance();
    ASSERT_EQ(plots.CurrentPlot(), "prologue");
    int32_t seconds = 0;
    // Taps every two seconds and gives up after 90, so a prologue that hangs fails instead of
    // running on.
    for (; plots.CurrentPlot() == "prologue" && seconds < 90; seconds += 2)
    {
        StepFor(2);
        // Adding 100 keeps three digits, so the pictures sort by time: 100, 102, 104.
        Picture("prologue-" + std::to_string(100 + seconds));
        UiDriver::ClickAt({569, 200});
    }
    EXPECT_GT(seconds, 20) << "there is something to see";
    StepUntil([&] { return plots.CurrentPlot() == "110000_0"; }, Frame);
    EXPECT_TRUE(Battle::Current().info.IsPrologueBattle());
    StepFor(1);
    Picture("prologue-battle");
}

TEST_F(PrologueTest, LeadsNowhereWhenThePlayerLogsOut)
{
    Enter();
    Logout();
    EXPECT_FALSE(PlotPlayMgr::Instance().IsPlaying());
    // The end of the prologue normally leads to 201801, which a logout must not load.
    EXPECT_NE(LoadSceneLogic::Loading(), "201801");
    log.Clear();
}

TEST_F(PrologueTest, IsPassedOverWhenItIsMissing)
{
    // Has to stay alive during Enter, as it stands in for the tables.
    const TableFiles none;
    Enter();
    EXPECT_EQ(LoadSceneLogic::Loading(), "201801");
    log.Clear();
}
