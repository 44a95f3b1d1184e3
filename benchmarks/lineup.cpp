// With 60 heroes the lineup opens in under 40 ms. A tap on one whose model has been made takes under 2 ms and makes no
// object.

#include "engine/scene/SceneObject.h"
#include "lineup/EmbattleView.h"
#include "lineup/MainViewEmbattleLogic.h"
#include "support/PlayerTest.h"

#include <benchmark/benchmark.h>

namespace
{

/// Each hero has a head of its own in the list.
class SixtyHeroes : public PlayerTest
{
public:
    SixtyHeroes()
    {
        std::vector<Record> records{{DataSyn::USER_HEROS, R"({"userId":"me","heroIds":["me"]})"},
                                    Base("me", 100001, 90, 7)};
        constexpr int32_t models[] = {201001, 202001, 203001, 204001, 205001, 101001,
                                      101002, 101003, 101004, 101005, 100002, 100003};
        for (int32_t hero = 0; hero < 60; ++hero)
        {
            const std::string id = "h" + std::to_string(hero);
            records.push_back(Base(id, models[hero % 12], 90, hero / 12 + 1));
            records.push_back(Power(id, 5000 + hero * 37 % 60));
        }
        Sync(records);
    }
    void TestBody() override {}
    using PlayerTest::Step;
};

size_t ObjectCount()
{
    size_t count = 0;
    for (const char* root : {"UI_Embattle", "UI3DLayerRoot"})
    {
        count += engine::SceneObject::Find(root)->Subtree().size();
    }
    return count;
}

} // namespace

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
    const size_t before = ObjectCount();
    for (auto _ : state)
    {
        logic.TouchHeroCallback(hero);
    }
    if (ObjectCount() != before)
    {
        state.SkipWithError("objects were made");
    }
}
BENCHMARK(TapAHero)->Unit(benchmark::kMillisecond);

BENCHMARK_MAIN();
