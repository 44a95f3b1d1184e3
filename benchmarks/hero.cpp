// With a full roster and a full bag. The red mark on the way to the heroes asks all of them after each change of the
// bag: it has to stay below 2 ms. The roster opens in under 20 ms, and the hero panel goes on to the next hero in under
// 5 ms.

#include "engine/render/Display.h"
#include "hero/RoleMgr.h"
#include "hero/panel/RoleLogic.h"
#include "hero/roster/RoleListLogic.h"
#include "support/PlayerTest.h"

#include <benchmark/benchmark.h>

namespace
{

/// A full roster, whose places stay empty, and a full bag, where nothing fits.
class FullRoster : public PlayerTest
{
public:
    FullRoster()
    {
        std::vector<Record> records{Base("me", 100001, 90, 7)};
        for (int32_t hero = 0; hero < 149; ++hero)
        {
            records.push_back(Base("h" + std::to_string(hero), 201001 + hero % 5 * 1000, 90, 7));
        }
        for (int32_t stack = 0; stack < 2000; ++stack)
        {
            records.push_back(Stack(801001 + stack, 5));
        }
        Sync(records);
    }
    void TestBody() override {}
    using PlayerTest::Step;
};

} // namespace

static void CanAnyoneWearAnything(benchmark::State& state)
{
    const FullRoster roster;
    for (auto _ : state)
    {
        RoleMgr::Instance().CheckCanWear();
    }
    if (RoleMgr::Instance().isShowRed())
    {
        state.SkipWithError("the first hero was enough");
    }
}
BENCHMARK(CanAnyoneWearAnything)->Unit(benchmark::kMillisecond);

static void OpenTheRoster(benchmark::State& state)
{
    const FullRoster roster;
    RoleListLogic::Show(); // loads its template
    for (auto _ : state)
    {
        state.PauseTiming();
        UIManager::Instance().CloseViewOnly(ViewID::RoleList);
        state.ResumeTiming();
        RoleListLogic::Show();
    }
}
BENCHMARK(OpenTheRoster)->Unit(benchmark::kMillisecond);

static void ShowTheNextHero(benchmark::State& state)
{
    const FullRoster roster;
    RoleLogic::Show("201001_7");
    auto& heroes = RoleListLogic::Instance().curRoleList; // one for each model, so that it changes every time
    heroes.clear();
    for (const char* hero : {"h0", "h1", "h2", "h3", "h4"})
    {
        heroes.push_back(GameData::Instance().GetHeroByUUId(hero));
    }
    for (auto _ : state)
    {
        RoleLogic::Instance().WhichBtnOnClick(RoleLogic::WhichBtnEvent::Right);
        FullRoster::Step();
    }
    if (RoleLogic::GetCurRoleData()->ModelID() == 201001 && state.iterations() % 5 != 0)
    {
        state.SkipWithError("the same hero stays");
    }
}
BENCHMARK(ShowTheNextHero)->Unit(benchmark::kMillisecond);

/// A frame without its drawing: below 2 ms.
static void LeaveTheHeroPanelOpen(benchmark::State& state)
{
    const FullRoster roster;
    RoleLogic::Show("201001_7");
    for (auto _ : state)
    {
        FullRoster::Step();
    }
}
BENCHMARK(LeaveTheHeroPanelOpen)->Unit(benchmark::kMillisecond);

/// The same with its drawing: below 15 ms.
static void DrawTheHeroPanel(benchmark::State& state)
{
    constexpr int32_t FramesToWarmUp = 30;
    const FullRoster roster;
    RoleLogic::Show("201001_7");
    const auto drawFrame = []
    {
        FullRoster::Step();
        benchmark::DoNotOptimize(engine::Display::Picture());
    };
    for (int32_t frame = 0; frame < FramesToWarmUp; ++frame)
    {
        drawFrame();
    }
    for (auto _ : state)
    {
        drawFrame();
    }
}
BENCHMARK(DrawTheHeroPanel)->Unit(benchmark::kMillisecond);

BENCHMARK_MAIN();
