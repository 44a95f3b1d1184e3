// A fight of five against five without skills, AI and screens, at 30 frames a second: it has to run 200 times faster
// than real time, so a frame has 166 us.

#include "battle/rules/DamageStatistics.h"
#include "battle/units/BattleRoleControl.h"
#include "battle/units/BattleRoleData.h"
#include "support/BattleDriver.h"
#include "support/ViewTest.h"

#include <benchmark/benchmark.h>

namespace
{
/// Nobody falls, and the time never runs out.
class EndlessFight : public ViewTest
{
public:
    EndlessFight()
    {
        Battle& battle = BattleDriver::Prepare(eBattleMode::PVP, BattleSceneType::PVP_NORMAL_SERVER);
        int32_t position = 0;
        for (const char* role : {"100001_1", "201001_1", "202001_1", "203001_1", "204001_1"})
        {
            battle.teams.AddRoleDataToOurTeam(0, Enduring(role, position));
            battle.teams.AddRoleDataToEnemyTeam(0, Enduring(role, position));
            ++position;
        }
        driver.Start();
        driver.StepUntil("IN_BATTLE");
    }
    void TestBody() override {}

    BattleDriver driver;

private:
    static std::shared_ptr<BattleRoleData> Enduring(const char* role, int32_t position)
    {
        auto fighter = BattleDriver::Fighter(role, position, position == 0);
        fighter->m_FightForce->life = fighter->m_FightForce->curLife = INT64_MAX / 2;
        return fighter;
    }
};
} // namespace

static void FightForAFrame(benchmark::State& state)
{
    EndlessFight fight;
    for (auto _ : state)
    {
        fight.driver.restTime = 90;
        fight.driver.Step();
    }
    if (state.iterations() > 100 && Battle::Current().campDamage.GetOutTeamTotalDamage() == 0)
    {
        state.SkipWithError("nobody fights");
    }
    const auto frames = static_cast<double>(state.iterations());
    state.counters["times_real_time"] =
        benchmark::Counter(frames * static_cast<double>(BattleDriver::Frame), benchmark::Counter::kIsRate);
}
BENCHMARK(FightForAFrame)->Unit(benchmark::kMicrosecond);

BENCHMARK_MAIN();
