#include "battle/Battle.h"
#include "battle/flow/BattleResultLogicMgr.h"
#include "battle/hud/UIBattleMgr.h"
#include "battle/units/Character.h"
#include "battle/units/PlayerMgr.h"
#include "core/AssetLoader.h"
#include "core/LoadSceneLogic.h"
#include "core/PSingleton.h"
#include "editors/plot/PlotEditorScene.h"
#include "engine/scene/Scene.h"
#include "startup/Wiring.h"
#include "story/PlotPlayMgr.h"
#include "support/Folders.h"
#include "support/LogLines.h"
#include "support/UiDriver.h"
#include "support/ViewTest.h"

/// A new client that has never been started, without a server.
class PlotSceneTest : public EngineTest
{
protected:
    PlotSceneTest() : EngineTest(PackagedContent())
    {
        AssetLoader::Instance().Reset();
        WireClient();
    }
    ~PlotSceneTest() override
    {
        DefaultSingletonPool::Clean();
        Step();
        EXPECT_EQ(log.Take(engine::LogKind::Error), std::vector<std::string>());
    }

    static void AwaitScene(const std::string& scene)
    {
        StepUntil([&] { return engine::Scene::ActiveName() == scene && InterLayer::LoadSceneLogic::Loading().empty(); },
                  Frame);
        StepFor(1);
    }

    LogLines log;
};

TEST_F(PlotSceneTest, Begins)
{
    engine::Scene::Load("PlotEditor");
    AwaitScene("200101");
    ViewTest::Picture("PlotEditorField");
    UiDriver::Click("UI_PlotModeBar/Bar/EndButton");
    AwaitScene("MainCitynew");
    ViewTest::Picture("PlotEditorCity");
    UiDriver::Click("UI_PlotModeBar/Bar/RunButton");
    AwaitScene("200101");
    StepFor(5);
    ViewTest::Picture("PlotEditorFight");
}
