#include "battle/BattleHooks.h"
#include "battle/units/BattleRoleControl.h"
#include "battle/units/BattleRoleData.h"
#include "battle/units/Character.h"
#include "battle/units/PlayerMgr.h"
#include "campaign/CopyCfgHelper.h"
#include "story/PlotPlayMgr.h"
#include "support/BattleDriver.h"
#include "support/ViewTest.h"

#include <algorithm>

/// Levels that the player fights without his own heroes until he has won them.
class StoryBattles : public ViewTest, public testing::WithParamInterface<int32_t>
{
protected:
    StoryBattles()
    {
        BattleHooks& hooks = BattleHooks::Instance();
        hooks.startPlot = m_story.startPlot;
        hooks.heroDamage = m_story.heroDamage;
        hooks.checkMyHeroHp = m_story.checkMyHeroHp;
        hooks.checkEnemyHeroHp = m_story.checkEnemyHeroHp;
        hooks.checkMyTeamDie = m_story.checkMyTeamDie;
        hooks.createCacheAssist = m_story.createCacheAssist;
    }

private:
    const BattleHooks m_story = BattleHooks::Instance();

protected:
    BattleDriver driver;
};

TEST_P(StoryBattles, CanBeWonWithTheirHelpers)
{
    Battle& battle = BattleDriver::Prepare(eBattleMode::PVE, BattleSceneType::PVE_NORMAL_LOCAL, GetParam());
    battle.info.PlotDesc = CopyCfgHelper::Instance().GetCopyCfg(GetParam())->storyLevel;
    battle.teams.AddRoleDataToOurTeam(0, BattleDriver::Fighter("100001_1", 0, true));
    battle.teams.AddRoleDataToOurTeam(0, BattleDriver::Fighter("204001_1", 1));
    driver.LeaveToAI();
    driver.Start();
    std::string plots;
    size_t most = 0;
    const auto hasHeard = [&](const char* event)
    { return std::ranges::any_of(driver.events, [&](const std::string& heard) { return heard.starts_with(event); }); };
    for (float played = 0; played < 300 && !hasHeard("FINISH"); played += BattleDriver::Frame)
    {
        driver.Step();
        most = std::max(most, battle.units.GetPlayerList().size());
        if (PlotPlayMgr::Instance().IsPlaying())
        {
            plots += PlotPlayMgr::Instance().CurrentPlot() + " ";
            PlotPlayMgr::Instance().ForceEndPlot();
        }
    }
    EXPECT_TRUE(hasHeard("WIN")) << plots << driver.events.back();
    EXPECT_EQ(most, GetParam() == 110103 ? 3u : 2u) << "one helper stands aside for the other";
    EXPECT_TRUE(plots.starts_with(std::to_string(GetParam()) + "_0 ")) << plots;
}

INSTANTIATE_TEST_SUITE_P(Levels, StoryBattles, testing::Values(110103, 110205));
