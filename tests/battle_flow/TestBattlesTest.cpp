/*
 * Loads two test scenes that begin battles without a server, takes pictures as they go on, and
 * ends the second battle as won to see that the main city scene follows.
 */
#include "battle/Battle.h"
#include "battle/flow/BattleResultLogicMgr.h"
#include "battle/units/Character.h"
#include "battle/units/PlayerMgr.h"
#include "support/SceneTest.h"
#include "support/ViewTest.h"

TEST_F(SceneTest, AFightCanBeSeenWithoutAServer)
{
    for (const char* scene : {"TestBattlePVE", "TestBattlePVP"})
    {
        SCOPED_TRACE(scene);
        engine::Scene::Load(scene);
        const PlayerMgr* units = nullptr;
        StepUntil(
            [&]
            {
                // Read anew at each step, since the battle of the scene may become current only
                // after some frames.
                units = &Battle::Current().units;
                return !units->GetPlayerList().empty() && !units->GetMonsterList().empty();
            },
            Frame);
        EXPECT_EQ(units->GetPlayerList().size(), 5u);
        // Six pictures, two seconds apart.
        for (int i = 1; i <= 6; ++i)
        {
            StepFor(2);
            ViewTest::Picture(std::string(scene) + std::to_string(i));
        }
    }

    // The second battle ends, and nobody is logged in who could have a city.
    BattleResultLogicMgr::Instance().HandleBattleResult(Battle::Current(), BattleEnums::eBattleStatus::Win, true);
    AwaitScene("MainCitynew");
    StepFor(1);
}
