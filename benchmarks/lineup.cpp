// With 60 heroes the lineup opens in under 40 ms. A tap on one whose model has been made takes under 2 ms and makes no
// object.

#include "SixtyHeroes.h"
#include "lineup/EmbattleView.h"
#include "lineup/MainViewEmbattleLogic.h"

#include <benchmark/benchmark.h>

static void OpenTheLineup(benchmark::State& state)
{
    const SixtyHeroes heroes;
    MainViewEmbattleLogic::ShowView(); // loads its templates
    for (auto _ : state)
    {
        state.PauseTiming();
        UIManager::Instance().CloseView<EmbattleView>();
        SixtyHeroes::Step();
        state.ResumeTiming();
        MainViewEmbattleLogic::ShowView();
    }
}
BENCHMARK(OpenTheLineup)->Unit(benchmark::kMillisecond);

static void TapAHero(benchmark::State& state)
{
    const SixtyHeroes heroes;
    MainViewEmbattleLogic::ShowView();
    auto& logic = MainViewEmbattleLogic::Instance();
    const auto hero = GameData::Instance().GetHeroByUUId("h7");
    logic.TouchHeroCallback(hero); // makes his model
    const size_t before = ObjectCount("UI_Embattle");
    for (auto _ : state)
    {
        logic.TouchHeroCallback(hero);
    }
    if (ObjectCount("UI_Embattle") != before)
    {
        state.SkipWithError("objects were made");
    }
}
BENCHMARK(TapAHero)->Unit(benchmark::kMillisecond);

BENCHMARK_MAIN();
