/*
 * Plays through the plot editor as its user would, with clicks, typed text and the settings of
 * PlotCopyData, in two long runs. The first creates and deletes a model on a level's field without
 * fighters, plays three steps of a plot there and leaves for the city. The second sets up a team,
 * starts two fights from the city and returns after a win. Steps build on the scene that earlier
 * ones left, so their order matters. The PlotCopyData settings for a fight are written before
 * RunButton is clicked.
 */
#include "battle/Battle.h"
#include "battle/flow/BattleResultLogicMgr.h"
#include "battle/units/BattleRoleControl.h"
#include "battle/units/Character.h"
#include "battle/units/PlayerMgr.h"
#include "editors/plot/PlotEditorScene.h"
#include "editors/plot/UIPlotEditFile.h"
#include "engine/ui/Finger.h"
#include "story/PlotEventContainer.h"
#include "story/PlotPlayMgr.h"
#include "support/SceneTest.h"
#include "support/UiDriver.h"
#include "support/ViewTest.h"

class PlotSceneTest : public SceneTest
{
protected:
    static PlotCopyData& Harness() { return *PlotCopyData::Instance(); }
    static void Switch(const std::string& button) { UiDriver::Click("UI_PlotModeBar/Bar/" + button); }
};

TEST_F(PlotSceneTest, APlotIsTriedOutOnALevelsEmptyField)
{
    // The answer changes from true to false with the arrival in the level's scene, so it has to be
    // asked once before the load and once after it.
    EXPECT_TRUE(PlotCopyData::NeedBattleDebugEvent());
    engine::Scene::Load("PlotEditor");
    AwaitScene("200102");
    EXPECT_FALSE(PlotCopyData::NeedBattleDebugEvent());
    StepFor(1);
    EXPECT_TRUE(Battle::Current().units.GetPlayerList().empty());
    EXPECT_EQ(engine::Scene::ActiveName(), "200102") << "nobody has fought, so nobody has lost";

    const std::string panel = "UI_PlotEditor/Content/";
    const auto type = [&](const std::string& input, const std::string& text)
    {
        UiDriver::Click(panel + input);
        UiDriver::Type(text);
    };
    type("List/Table/ModelId/modelId", "201001");
    type("Stage/modelToDelete", "201001");
    type("Stage/markToDelete", "1");
    // The second round shows that deleting frees the name plot_201001_1: model 201001 with mark 1
    // can be created under it again.
    for (int i = 0; i < 2; ++i)
    {
        UiDriver::Click(panel + "List/Table/ModelId/CreateModelButton");
        EXPECT_TRUE(UiDriver::IsShown("plot_201001_1"));
        ViewTest::Picture("PlotEditorModel");
        UiDriver::Click(panel + "Stage/DeleteModelButton");
        EXPECT_FALSE(UiDriver::IsShown("plot_201001_1"));
    }
    UiDriver::Click(panel + "List/Table/ModelId/CreateModelButton");

    // The speech of step 2 has a sayDelayTime of 2. After one second its bubble is still to be
    // seen, and after three the whole plot has to be over.
    PlotFile::Steps steps = PlotFile::Read(R"([
        {"stepId": 1, "actionType": 5, "cameraPX": "1", "cameraPY": "4", "cameraPZ": "-12", "isInstant": false},
        {"stepId": 2, "actionType": 21, "modelId": "201001", "sayText": "来", "sayDelayTime": 2, "isInstant": false},
        {"stepId": 3, "actionType": 103}])");
    engine::SceneObject::Find("UI_PlotEditor")->Get<UIPlotEditFile>()->LoadPlot(steps);
    UiDriver::Click(panel + "PlayButton");
    StepFor(1);
    EXPECT_TRUE(UiDriver::IsShown("UI_Bubble_Left(Clone)"));
    ViewTest::Picture("PlotEditorSpeech");
    StepFor(2);
    EXPECT_FALSE(PlotPlayMgr::Instance().IsPlaying());

    // Whoever went with his scene can come again.
    PlotCfg actor;
    actor.actionType = eActionType::CreateRole;
    actor.modelId = "201001";
    PlotEventContainer::Instance().ExecuteCommond(&actor);
    // The actor stands in the level's scene and goes with it. Running the same command again in
    // the city shows that no stale entry keeps him from being created.
    Switch("EndButton");
    AwaitScene("MainCitynew");
    EXPECT_FALSE(UiDriver::IsShown("plot_201001_1"));
    PlotEventContainer::Instance().ExecuteCommond(&actor);
    EXPECT_TRUE(UiDriver::IsShown("plot_201001_1"));
    // Made in the city after the end, neither call may leave a scene load under way.
    Harness().SwitchToEdit();
    Harness().SwitchToBattleEnd();
    EXPECT_FALSE(IsLoading());
}

TEST_F(PlotSceneTest, AFightIsTriedOutWithTheHeroesOfTheScene)
{
    engine::Scene::Load("PlotEditor");
    AwaitScene("200102");
    Switch("EndButton");
    AwaitScene("MainCitynew");
    StepFor(1);
    ViewTest::Picture("PlotEditorCity");
    EXPECT_FALSE(engine::Finger::ObstacleTo(*UiDriver::Find("UI_MainViewNew/BottomRight/BigGrid/BtnBattle")).empty());

    Harness().copyId = 110101;
    // The hero is the second entry, behind an empty one, so he is looked up at index 1 and has to
    // stand on Position 2.
    Harness().heroList = {"", "201001_1"};
    Harness().battleTime = 300;
    Harness().needBattleResult = true;
    // What he has begun and paused in the city doesn't go on in the fight.
    engine::SceneObject::Find("UI_PlotEditor")
        ->Get<UIPlotEditFile>()
        ->LoadPlot(PlotFile::Read(R"([{"stepId": 1, "actionType": 34, "emptyTime": 1000}])"));
    UiDriver::Click("UI_PlotEditor/Content/PlayButton");
    // Asserted before the pause, so that the false after RunButton means the switch ended the plot
    // and not that it hadn't begun.
    ASSERT_TRUE(PlotPlayMgr::Instance().IsPlaying());
    UiDriver::Click("UI_PlotEditor/Content/PauseButton");
    Switch("RunButton");
    EXPECT_FALSE(PlotPlayMgr::Instance().IsPlaying());
    AwaitScene("200101");
    const PlayerMgr& units = Battle::Current().units;
    StepUntil([&] { return UiDriver::IsShown("UI_BattleNormal/Time") && !units.GetMonsterList().empty(); }, Frame);
    ASSERT_EQ(units.GetPlayerList().size(), 2u);
    EXPECT_EQ(Battle::Current().teams.GetOurTeamRoleDataWithIndex(0)[1]->Position, 2);
    // 300 seconds of battleTime are 5 x 60 and show as 05:00.
    StepUntil([] { return UiDriver::Text("UI_BattleNormal/Time") == "05:00"; }, Frame);
    StepFor(1);
    ViewTest::Picture("PlotEditorFight");

    // Asks for the current battle at each call, so the same lambda ends the second fight too.
    const auto win = []
    { BattleResultLogicMgr::Instance().HandleBattleResult(Battle::Current(), BattleEnums::eBattleStatus::Win, true); };
    win();
    StepUntil([] { return UiDriver::IsShown("UI_BattleResult/ToIndex"); }, Frame); // no server has to allow it
    ViewTest::Picture("PlotEditorResult");
    UiDriver::Click("UI_BattleResult/ToIndex");
    AwaitScene("MainCitynew");
    // Back in the city, running again starts no load, while going to edit does lead to the level
    // of copyId, now without players.
    Harness().SwitchToRun();
    EXPECT_FALSE(IsLoading());
    Harness().SwitchToEdit();
    AwaitScene("200101");
    StepFor(1);
    EXPECT_TRUE(Battle::Current().units.GetPlayerList().empty());

    // Alone, with the level's own plot, and without a result.
    Switch("EndButton");
    AwaitScene("MainCitynew");
    Harness().copyId = 110102;
    Harness().hasEnemy = false;
    Harness().needBattleResult = false;
    Switch("RunButton");
    AwaitScene("200102");
    StepUntil([] { return UiDriver::IsShown("UI_PopupSay"); }, Frame);
    EXPECT_EQ(PlotPlayMgr::Instance().CurrentPlot(), "110102_0");
    EXPECT_EQ(Battle::Current().teams.GetOurTeamRoleDataWithIndex(0).size(), 1u);
    // With needBattleResult off, the win leads to the city without a click on ToIndex.
    win();
    AwaitScene("MainCitynew");
}
