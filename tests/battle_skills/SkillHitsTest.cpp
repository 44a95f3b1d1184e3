/*
 * Plays ten fights of a minute each and checks that few releases of damaging skills go without a
 * hit. Every unit on the player's side gets a listener that counts its releases and hits, and all
 * listeners write into one map that lives through all the fights. The totals are judged by skill
 * only after the last fight.
 */
#include "battle/rules/BaseListener.h"
#include "battle/rules/ListenerControl.h"
#include "battle/units/BattleRoleControl.h"
#include "battle/units/BattleRoleData.h"
#include "battle/units/Character.h"
#include "battle/units/FightForce.h"
#include "battle/units/PlayerMgr.h"
#include "engine/base/Random.h"
#include "support/BattleDriver.h"
#include "support/ViewTest.h"
#include "tables/battle/BattleTables.h"
#include "tables/role/SkillCfg.h"

#include <map>
#include <utility>

namespace
{
struct Releases
{
    int all = 0;
    int empty = 0; // hit nobody
};

/// Counts those of its unit by skill.
class ReleaseCounter : public BaseListener
{
public:
    explicit ReleaseCounter(std::map<std::string, Releases>& counts) : m_counts(counts) {}

    void HandleData(const TriggerDataEvent& event) override
    {
        if (event.Type == eTriggerDataType::SKILL_BEGAN_RELEASE)
        {
            // A release counts as empty until its first hit takes that back. With one release and
            // two hits, all is 1 and empty is 0.
            Releases& counts = m_counts[event.skillId];
            ++counts.all;
            ++counts.empty;
            m_waiting = event.skillId;
        }
        else if (event.skillId == m_waiting)
        {
            // Clearing m_waiting keeps further hits from being subtracted too. A hit that comes
            // after the unit's next skill has begun no longer matches, so the earlier release
            // stays empty.
            --m_counts[std::exchange(m_waiting, {})].empty;
        }
    }

private:
    std::map<std::string, Releases>& m_counts;
    std::string m_waiting; // for its first hit
};
} // namespace

using SkillHitsTest = ViewTest;

/// A shot that still flies when the next skill begins is gone, and some miss whoever is pushed away.
TEST_F(SkillHitsTest, NearlyEveryReleaseHitsSomebody)
{
    std::map<std::string, Releases> counts;
    for (uint32_t seed = 0; seed < 10; ++seed)
    {
        engine::Random::Instance().Seed(seed);
        BattleDriver driver;
        driver.LeaveToAI();
        Battle& battle = BattleDriver::Prepare(eBattleMode::PVE, BattleSceneType::PVE_NORMAL_LOCAL, 110102);
        battle.info.SetAutoBattle(true);
        // The main role changes with the seed and each of the five plays twice: seeds 0 and 5 both
        // take "100001_1".
        const std::string mainRole = "10000" + std::to_string(seed % 5 + 1) + "_1";
        int32_t place = 0;
        for (const std::string& role : {mainRole, std::string("201001_1"), std::string("202001_1"),
                                        std::string("203001_1"), std::string("205001_1")})
        {
            battle.teams.AddRoleDataToOurTeam(0, BattleDriver::Fighter(role, place, place == 0));
            ++place;
        }
        driver.Start();
        ASSERT_TRUE(driver.StepUntil("IN_BATTLE"));
        for (Character* unit : battle.units.GetAllUnitList())
        {
            // With so much life nobody should fall early, and the releases go on for the whole
            // minute.
            unit->Force().life = unit->Force().curLife = 100'000'000;
            if (unit->m_playerCamp == ePlayerCamp::Me)
            {
                const auto row = std::make_shared<CONFIG_battle::ListenerCfg>();
                // The counter takes whatever isn't a release for a hit, so no other trigger may be
                // added here.
                row->triggerType = "SKILL_BEGAN_RELEASE|SKILL_HIT";
                const auto counter = std::make_shared<ReleaseCounter>(counts);
                counter->InitWithCfg(row, {*unit, "", 1});
                unit->listenerControl->AddListener(counter);
            }
        }
        for (float time = 0; time < 60; time += BattleDriver::Frame)
        {
            driver.Step();
        }
    }
    for (const auto& [id, releases] : counts)
    {
        const auto skill = SkillCfgHelper::Instance().GetCfg(id);
        // Only skills whose description speaks of damage have to hit somebody.
        if (skill->desc.find("伤害") != std::string::npos)
        {
            // At most a tenth may be empty, so 3 of 30 pass and 4 don't. Multiplying avoids the
            // rounding of an integer division.
            EXPECT_LE(releases.empty * 10, releases.all)
                << skill->name << ": " << releases.empty << " of " << releases.all;
        }
    }
    // Without this the test would also pass if hardly any skill had been recorded.
    EXPECT_GT(counts.size(), 30u);
}
