#include "battle/Battle.h"
#include "battle/flow/BattleResultLogicMgr.h"
#include "battle/units/Character.h"
#include "battle/units/PlayerMgr.h"
#include "core/AssetLoader.h"
#include "core/PSingleton.h"
#include "engine/scene/Scene.h"
#include "startup/Wiring.h"
#include "support/Folders.h"
#include "support/LogLines.h"
#include "support/ViewTest.h"

/// A new client that has never been started, without a server.
class TestBattlesTest : public EngineTest
{
protected:
    TestBattlesTest() : EngineTest(PackagedContent())
    {
        AssetLoader::Instance().Reset();
        WireClient();
    }
    ~TestBattlesTest() override
    {
        DefaultSingletonPool::Clean();
        Step();
    }

    LogLines log;
};

TEST_F(TestBattlesTest, AFightCanBeSeenWithoutAServer)
{
    for (const char* scene : {"TestBattlePVE", "TestBattlePVP"})
    {
        SCOPED_TRACE(scene);
        engine::Scene::Load(scene);
        const PlayerMgr* units = nullptr;
        StepUntil(
            [&]
            {
                units = &Battle::Current().units;
                return !units->GetPlayerList().empty() && !units->GetMonsterList().empty();
            },
            Frame);
        EXPECT_EQ(units->GetPlayerList().size(), 5u);
        for (int i = 1; i <= 6; ++i)
        {
            StepFor(2);
            ViewTest::Picture(std::string(scene) + std::to_string(i));
        }
    }
    EXPECT_EQ(log.Take(engine::LogKind::Error), std::vector<std::string>());

    // The second battle ends, and nobody is logged in who could have a city.
    BattleResultLogicMgr::Instance().HandleBattleResult(Battle::Current(), BattleEnums::eBattleStatus::Win, true);
    StepUntil([] { return engine::Scene::ActiveName() == "MainCitynew"; }, Frame);
    StepFor(1);
}
