#include "battle/flow/PorcessModeBase.h"

#include "battle/BattleEvents.h"
#include "battle/units/BattleRoleControl.h"
#include "battle/units/BattleRoleData.h"
#include "battle/units/Character.h"
#include "battle/units/FightForce.h"
#include "battle/units/PlayerMgr.h"
#include "core/TimeScale.h"
#include "engine/base/Random.h"
#include "engine/time/Clock.h"
#include "support/BattleDriver.h"
#include "support/ViewTest.h"

#include <sstream>

using Events = std::vector<std::string>;

/// Battles of level 110101, played by the driver.
class BattleModesTest : public ViewTest
{
protected:
    /// With a main role and a hero on the player's side.
    static Battle& Prepare(eBattleMode mode, BattleSceneType sides, int64_t life = 100000)
    {
        Battle& battle = BattleDriver::Prepare(mode, sides);
        battle.teams.AddRoleDataToOurTeam(0, Strong("100001_1", 0, life));
        battle.teams.AddRoleDataToOurTeam(0, Strong("201001_1", 1, life));
        return battle;
    }

    static std::shared_ptr<BattleRoleData> Strong(const char* role, int32_t position, int64_t life)
    {
        auto fighter = BattleDriver::Fighter(role, position, position == 0);
        fighter->m_FightForce->life = fighter->m_FightForce->curLife = life;
        return fighter;
    }

    /// Without those that say nothing of its course.
    static Events CourseOf(const Events& events)
    {
        Events course;
        std::ranges::copy_if(events, std::back_inserter(course), [](const std::string& event)
                             { return !event.starts_with("MEMBER_DEAD") && event != "CheckTimeTriggerPlot"; });
        return course;
    }

    BattleDriver driver;
};

TEST_F(BattleModesTest, TwoWavesAreWonInThisOrder)
{
    Prepare(eBattleMode::PVE, BattleSceneType::PVE_NORMAL_LOCAL);
    driver.Start();
    ASSERT_TRUE(driver.StepUntil("FINISH"));
    driver.Leave();
    EXPECT_EQ(CourseOf(driver.events),
              (Events{"READY 0",
                      "BEGIN 0",
                      "ROUND_BEGIN 0",
                      "RUNFOR_BATTLE",
                      "AllInBattleCheck",
                      "StartBattle",
                      "IN_BATTLE",
                      "OUT_BATTLE",
                      "ROUND_END true",
                      "ROUND_BEGIN 0",
                      "RUNFOR_BATTLE",
                      "OutBattle",
                      "RUNFOR_BATTLE",
                      "TriggerRunForBattle",
                      "AllInBattleCheck",
                      "StartBattle",
                      "IN_BATTLE",
                      "OUT_BATTLE",
                      "ROUND_END false",
                      "Win",
                      "Settle 6",
                      "PlayEndingPlot",
                      "WIN",
                      "FINISH 0",
                      "BattleEnd",
                      "EXIT_BATTLE 0"}));
}
