// Fights of five against five at 30 frames a second. Without skills, AI and screens they have to run 200 times faster
// than real time, so a frame has 166 us; with skills and AI it has 1 ms, and a fight of 90 s is played in 3 s. Long
// fights are as fast as short ones. A pass of a unit's AI that starts nothing costs under 2 us. Fights leave no memory
// behind.

#include "battle/actions/AnimatorControl.h"
#include "battle/ai/AutoAttackAgentPool.h"
#include "battle/ai/BaseAI.h"
#include "battle/hud/UIBattleMgr.h"
#include "battle/rules/DamageStatistics.h"
#include "battle/units/BattleRoleControl.h"
#include "battle/units/BattleRoleData.h"
#include "battle/units/Character.h"
#include "battle/units/FightForce.h"
#include "battle/units/PlayerMgr.h"
#include "core/TimeScale.h"
#include "engine/render/Display.h"
#include "engine/scene/Scene.h"
#include "support/BattleDriver.h"
#include "support/ViewTest.h"

#include <benchmark/benchmark.h>
#include <limits>
#include <malloc.h>

namespace
{
class Client : public ViewTest
{
    void TestBody() override {}
};

/// Nobody falls, and the time never runs out.
class EndlessFight
{
public:
    explicit EndlessFight(bool isLeftToAI = false, bool withScreen = false) : driver(withScreen)
    {
        if (isLeftToAI)
        {
            driver.LeaveToAI();
        }
        Battle& battle = BattleDriver::Prepare(eBattleMode::PVP, BattleSceneType::PVP_NORMAL_SERVER);
        battle.info.ForceAutoFight = true;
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

static void FightForAFrame(benchmark::State& state, bool isLeftToAI)
{
    const Client client;
    EndlessFight fight(isLeftToAI);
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
BENCHMARK_CAPTURE(FightForAFrame, BlowsAlone, false)->Unit(benchmark::kMicrosecond);
BENCHMARK_CAPTURE(FightForAFrame, SkillsAndAI, true)->Unit(benchmark::kMicrosecond);
BENCHMARK_CAPTURE(FightForAFrame, ForAnHour, true)->Unit(benchmark::kMicrosecond)->Iterations(100'000);

static void AIPassThatStartsNothing(benchmark::State& state)
{
    const Client client;
    EndlessFight fight(true);
    const Battle& battle = Battle::Current();
    const Character& unit = *battle.units.GetMainPlayer();
    const auto stepUntil = [&](CharacterEvent action)
    {
        while (unit.animatorControl->GetCurrentState() != action)
        {
            fight.driver.Step();
        }
    };
    stepUntil(CharacterEvent::NormalAttack);
    battle.autoAttacks.ReSetCommonCD(unit, std::numeric_limits<float>::max());
    stepUntil(CharacterEvent::Stop);
    auto* ai = unit.Owner()->Get<BaseAI>();
    for (auto _ : state)
    {
        ai->OnFrame();
    }
    if (unit.animatorControl->GetCurrentState() != CharacterEvent::Stop)
    {
        state.SkipWithError("it does something");
    }
}
BENCHMARK(AIPassThatStartsNothing)->Unit(benchmark::kMicrosecond);

static void PlayTenSeconds()
{
    EndlessFight fight(true);
    for (float played = 0; played < 10; played += BattleDriver::Frame)
    {
        fight.driver.Step();
    }
}

static void FightTenSeconds(benchmark::State& state)
{
    const Client client;
    for (int fight = 0; fight < 50; ++fight)
    {
        PlayTenSeconds(); // the pool gets as many effects as there can be at once
    }
    const auto before = static_cast<double>(mallinfo2().uordblks);
    for (auto _ : state)
    {
        PlayTenSeconds();
    }
    const double kept = static_cast<double>(mallinfo2().uordblks) - before;
    state.counters["bytes_kept"] = benchmark::Counter(kept, benchmark::Counter::kAvgIterations);
}
BENCHMARK(FightTenSeconds)->Unit(benchmark::kMillisecond)->Iterations(50);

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
    const Client client;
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
