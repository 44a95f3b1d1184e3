/*
 * Checks when the plots of a level start, with tables written in memory and a hook that notes each
 * plot asked for instead of playing it. A test writes its table rows first and then calls Init,
 * which makes the manager ready for the level. After that it asks for plots by point, time, skill
 * or help in a fight, and reads what was noted through Started. A plot that has begun holds back
 * others until TurnBattle, so the tests call that between two plots.
 */
#include "battle/BattleEvents.h"
#include "battle/BattleHooks.h"
#include "battle/flow/BattlePlotUtil.h"
#include "battle/flow/PlotStatusMgr.h"
#include "battle/skills/SkillCfgWraper.h"
#include "campaign/CopyDataMgr.h"
#include "core/UIEventMgr.h"
#include "maincity/FeatureHooks.h"
#include "support/BattleTest.h"
#include "support/TableFiles.h"
#include "tables/TableHooks.h"
#include "tables/plot/PlotTables.h"

using enum eBattleProcessing;

/// Level 110101 with plots of every kind, in its first round.
class PlotStatusTest : public BattleTest
{
protected:
    PlotStatusTest()
    {
        // A table that is loaded already wouldn't be read again, and the rows of a test would have
        // no effect.
        UnloadTables();
        BattleHooks& hooks = BattleHooks::Instance();
        // A plot is noted even if it can't start, so a test can tell a failed attempt from none at
        // all.
        hooks.startPlot = [this](const std::string& plot)
        {
            started += plot + " ";
            return plot != "missing";
        };
        // The manager is told the time that is left: at second 5 the hook gives 85.
        hooks.restTime = [this] { return 90 - seconds; };
        battle.info.CopyID = 110101;
        // One kind for each point: point 0 has a strong plot, point 1 none and point 2 a weak one.
        // Point 7 lies beyond the list and has none either.
        battle.info.PlotDesc = "1,0,2";
        battle.info.CurrentRound = 1;
    }
    ~PlotStatusTest() override
    {
        // The hooks hold a pointer to this test and must not outlive it.
        BattleHooks::Instance() = {};
        UnloadTables();
    }

    static void UnloadTables()
    {
        CONFIG_plot::TimeTriggerPlot::UnLoad();
        CONFIG_plot::RoleTriggerPlot::UnLoad();
        CONFIG_plot::AssistInFightingPlot::UnLoad();
    }
    /// The columns of the level's row in these tables.
    void SetTimes(const std::string& cells)
    {
        // The cells begin with RoundCount. Lists within a cell stand in quotes, because their
        // commas would otherwise begin a new column.
        files["Assets/Config/plot/TimeTriggerPlot.csv"] =
            "key,Remarks,LevelId,RoundCount,TimePoints,PlotPoints,PlotTypes\n110101,,110101," + cells + "\n";
    }
    void SetSkills(const std::string& cells)
    {
        files["Assets/Config/plot/RoleTriggerPlot.csv"] =
            "key,Remarks,LevelId,RoundCount,RoleModelId,SkillId,PlayerCamp,DelayTime,PlotPoints,CheckType,"
            "ReleaseTimesStart,PlotTypes\n110101,,110101," +
            cells + "\n";
    }
    /// The plots that have started since the last call.
    std::string Started() { return std::exchange(started, ""); }

    TableFiles files;
    PlotStatusMgr& plots = battle.plots;
    int32_t seconds = 0; // on the battle's clock
    std::string started;
};

TEST_F(PlotStatusTest, APointPlaysOnceUnlessTheLevelWasWonBefore)
{
    plots.Init();
    // Asking with false doesn't use up the point, for the plot still starts below.
    EXPECT_EQ(plots.CheckPlotInBattlePoint(0, false), None_Plot);
    EXPECT_EQ(plots.CheckPlotInBattlePoint(1, true), None_Plot);
    EXPECT_EQ(plots.CheckPlotInBattlePoint(7, true), None_Plot);
    EXPECT_EQ(plots.CheckPlotInBattlePoint(0, true), Strong_Plot);
    EXPECT_EQ(Started(), "110101_0 ");
    EXPECT_TRUE(plots.IsInPlot());
    EXPECT_TRUE(FeatureHooks::Instance().isScreenTaken());
    // Point 2 is asked for while the plot of point 0 is on. Nothing starts, but the point counts
    // as used, so it stays silent after TurnBattle too.
    EXPECT_EQ(plots.CheckPlotInBattlePoint(2, true), None_Plot); // used up all the same
    plots.TurnBattle();
    EXPECT_FALSE(FeatureHooks::Instance().isScreenTaken());
    EXPECT_EQ(plots.CheckPlotInBattlePoint(0, true), None_Plot);
    EXPECT_EQ(plots.CheckPlotInBattlePoint(2, true), None_Plot);

    // Init makes the used points new again.
    plots.Init();
    // Here the point isn't used up: the same question starts the plot as soon as the level no
    // longer fights by itself.
    battle.info.ForceAutoFight = true;
    EXPECT_EQ(plots.CheckPlotInBattlePoint(2, true), None_Plot);
    battle.info.ForceAutoFight = false;
    EXPECT_EQ(plots.CheckPlotInBattlePoint(2, true), Week_Plot);

    plots.Init();
    // Init has to run again after the star is set, and then even a point that hasn't been asked
    // for gives nothing.
    CopyDataMgr::Instance().GetCopyLevelRecordByLevelID(110101)->passStar = 1;
    plots.Init();
    EXPECT_EQ(plots.CheckPlotInBattlePoint(0, true), None_Plot);
}

TEST_F(PlotStatusTest, OnlyTheFirstTimeIsWaitedFor)
{
    // Two plots, at seconds 5 and 3. The one listed first is waited for, so nothing starts at 3,
    // and at 5 the time of the other has passed.
    SetTimes("\"0,0\",\"5,3\",\"first,second\",\"2,2\"");
    plots.Init();
    const auto playUntil = [this](int32_t last)
    {
        // The last second is included, and the clock isn't set back, so a second call goes on
        // where the first one stopped.
        for (; seconds <= last; ++seconds)
        {
            plots.CheckTimeTriggerPlot();
        }
    };
    playUntil(4);
    EXPECT_EQ(Started(), "");
    playUntil(90);
    EXPECT_EQ(Started(), "first ");

    // A negative time, lists of different lengths and an empty time. Nothing of such a row starts,
    // not even the entry at second 5, which would be right by itself.
    for (const char* bad : {"\"0,0\",\"5,-1\",\"a,b\",\"2,2\"", "0,\"0,0\",\"a,b\",\"2,2\"", "0,,a,2"})
    {
        CONFIG_plot::TimeTriggerPlot::UnLoad();
        SetTimes(bad);
        plots.Init();
        // The clock must pass second 5 again, or the silence would prove nothing.
        seconds = 0;
        playUntil(6);
        EXPECT_EQ(Started(), "") << bad;
    }
}

TEST_F(PlotStatusTest, AMissingPlotIsUsedUpAndKeepsTheOthersBack)
{
    SetTimes("0,0,missing,1");
    plots.Init();
    // The hook refuses the plot, so the answer is None_Plot, but the manager is in a plot from now
    // on and point 0 is refused without even a try.
    EXPECT_EQ(plots.CheckTimeTriggerPlot(), None_Plot);
    EXPECT_EQ(Started(), "missing ");
    EXPECT_TRUE(plots.IsInPlot());
    EXPECT_EQ(plots.CheckPlotInBattlePoint(0, true), None_Plot);
    EXPECT_EQ(Started(), "");
    plots.TurnBattle();
    // The missing plot isn't tried a second time. Point 2 can still play, as it wasn't asked for
    // in the meantime.
    EXPECT_EQ(plots.CheckTimeTriggerPlot(), None_Plot);
    EXPECT_EQ(plots.CheckPlotInBattlePoint(2, true), Week_Plot);
}

TEST_F(PlotStatusTest, AUsedSkillStartsItsPlotAfterADelay)
{
    // Skill 1001 of hero 201001 starts the plot at its second use, half a second later.
    SetSkills("0,201001,1001,0,0.5,combo,0,2,1");
    plots.Init();
    Character& hero = AddHero();
    Character& monster = AddMonster();
    SkillCfgWraper skill(nullptr, nullptr);
    // The row's 1001 fits the id 1001_3, while 1002_3 belongs to another skill.
    skill.SkillId = "1001_3";
    SkillCfgWraper other(nullptr, nullptr);
    other.SkillId = "1002_3";
    eBattleProcessing told = None_Plot;
    battle.events.Register(PlotPlayMgrEnum::RoleTriggerPlot,
                           [&](const ScriptValue& state) { told = state.As<eBattleProcessing>(); });

    EXPECT_FALSE(plots.CheckRoleTriggerPlot(&hero, skill, true)); // the first use
    // Neither this call nor the next two count as a use, so the second real use is the one that
    // gives true. The third is too late.
    EXPECT_FALSE(plots.CheckRoleTriggerPlot(&hero, skill, false));
    EXPECT_FALSE(plots.CheckRoleTriggerPlot(&monster, skill, true));
    EXPECT_FALSE(plots.CheckRoleTriggerPlot(&hero, other, true));
    EXPECT_TRUE(plots.CheckRoleTriggerPlot(&hero, skill, true));
    EXPECT_FALSE(plots.CheckRoleTriggerPlot(&hero, skill, true));
    const auto run = [this](float time)
    {
        for (; time > 0; time -= Frame)
        {
            Step();
            plots.OnUpdate();
        }
    };
    // After 0.4 seconds the delay of 0.5 isn't over; 0.2 more carry it past the end.
    run(0.4f);
    EXPECT_EQ(Started(), "");
    run(0.2f);
    EXPECT_EQ(Started(), "combo ");
    EXPECT_EQ(told, Strong_Plot);

    // The old row has to go before the new one can be read, and TurnBattle ends the plot that is
    // still on.
    CONFIG_plot::RoleTriggerPlot::UnLoad();
    // Both entries would start at the first use, but one RoundCount can't serve two entries, and
    // so neither does.
    SetSkills("0,\"201001,201001\",\"1001,1001\",\"0,0\",0,\"a,b\",\"0,0\",\"1,1\",\"1,1\""); // one round for two
    plots.TurnBattle();
    plots.Init();
    EXPECT_FALSE(plots.CheckRoleTriggerPlot(&hero, skill, true));
}

TEST_F(PlotStatusTest, APlotThatHelpsInAFightStaysPendingUntilItStarts)
{
    files["Assets/Config/plot/AssistInFightingPlot.csv"] =
        "key,Remarks,levelId,triggerType,triggerHeroModelId,triggerValue,triggerRound,triggerPlotId,plotType\n"
        "1,,110101,1,3,0.5,0,help,2\n";
    // From here on the plot of the row is pending, until its start takes it off.
    plots.Init();
    // Filled in by hand: the id decides whether the plot starts, and one that the level's table
    // doesn't have is passed over.
    CONFIG_plot::AssistInFightingPlot row;
    row.triggerPlotId = "unknown";
    row.plotType = 2;
    plots.AssistInFightingPlotStart(row);
    EXPECT_EQ(Started(), "");
    row.triggerPlotId = "help";
    EXPECT_TRUE(TableHooks::Instance().isPlotPending("help"));
    plots.AssistInFightingPlotStart(row);
    EXPECT_EQ(Started(), "help ");
    EXPECT_FALSE(TableHooks::Instance().isPlotPending("help"));
}

TEST_F(PlotStatusTest, ItKnowsWhatThePlotsWillShow)
{
    // The files are named by level and point. Two steps use model 201001, but its path is given
    // once. The background is named in no step and follows from an action type alone.
    files["Assets/Config/plot/110101_0.json"] =
        R"([{"stepId":1,"actionType":11,"modelId":"201001","playType":1},{"stepId":2,"actionType":11,"modelId":"201001"},
            {"stepId":3,"actionType":33,"effectName":"Prefab/Effect/Common/fx_aura"},{"stepId":4,"actionType":34}])";
    files["Assets/Config/plot/110101_2.json"] = R"([{"actionType":3}])";
    plots.Init();
    EXPECT_EQ(plots.getPlotUseTemplatePath(),
              (std::vector<std::string>{"Assets/Prefab/Model/Role/201001.prefab",
                                        "Assets/Prefab/Effect/Common/fx_aura.prefab",
                                        "Assets/Prefab/UI/MainCity/Basis/UI_Background.prefab"}));
}
