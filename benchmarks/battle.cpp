// A fight of five against five without skills, AI and screens, at 30 frames a second: it has to run 200 times faster
// than real time, so a frame has 166 us.

#include "battle/hud/UIBattleMgr.h"
#include "battle/rules/DamageStatistics.h"
#include "battle/units/BattleRoleControl.h"
#include "battle/units/BattleRoleData.h"
#include "core/TimeScale.h"
#include "engine/render/Display.h"
#include "engine/scene/Scene.h"
#include "support/BattleDriver.h"
#include "support/ViewTest.h"

#include <benchmark/benchmark.h>

namespace
{
/// Nobody falls, and the time never runs out.
class EndlessFight : public ViewTest
{
public:
    explicit EndlessFight(bool isLeftToAI = false, bool withScreen = false) : driver(withScreen)
    {
        if (isLeftToAI)
        {
            driver.LeaveToAI();
        }
        Battle& battle = BattleDriver::Prepare(eBattleMode::PVP, BattleSceneType::PVP_NORMAL_SERVER);
        int32_t position = 0;
        for (const char* role : {"100001_1", "201001_1", "202001_1", "203001_1", "204001_1"})
        {
            battle.teams.AddRoleDataToOurTeam(0, Enduring(role, position));
            battle.teams.AddRoleDataToEnemyTeam(0, Enduring(role, position));
            ++position;
        }
        if (withScreen)
        {
            engine::Scene::Load("200101");
        }
        else
        {
            driver.Start();
        }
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

// The same with skills and AI at the highest speed. What the second one takes more than the first is the screen's, and
// has to stay below 1 ms; with its drawing a frame has to stay below 20 ms.

enum Shown
{
    Nothing,
    Screen,
    Picture
};

static void FightAtHighestSpeed(benchmark::State& state)
{
    const auto shown = static_cast<Shown>(state.range(0));
    EndlessFight fight(true, shown != Nothing);
    engine::Display::Picture(); // opens what it draws on
    for (auto _ : state)
    {
        TimeScale::SetSpeed(2); // what the button calls X3
        if (shown != Nothing)
        {
            UIBattleMgr::Instance().SetRestTime(90);
        }
        fight.driver.restTime = 90;
        fight.driver.Step();
        if (shown == Picture)
        {
            benchmark::DoNotOptimize(engine::Display::Picture());
        }
    }
    state.SetLabel(shown == Nothing ? "without a screen" : shown == Screen ? "with its screen" : "and its drawing");
    TimeScale::EndSpeeds();
}
BENCHMARK(FightAtHighestSpeed)->Arg(Nothing)->Arg(Screen)->Arg(Picture)->Unit(benchmark::kMillisecond)->UseRealTime();

BENCHMARK_MAIN();
