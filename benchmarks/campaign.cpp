// Going to another chapter redraws the whole map, with the boss as a model. It has to show in less than 10 ms.

#include "campaign/MainCopyLogic.h"
#include "campaign/WorldMapCfgHelper.h"
#include "engine/scene/SceneObject.h"
#include "support/PlayerTest.h"

#include <benchmark/benchmark.h>
#include <fmt/format.h>

namespace
{

/// Has won the first chapter, and is at the map.
class Traveller : public PlayerTest
{
public:
    Traveller()
    {
        Sync({{DataSyn::USER_GAME_DATA, R"({"userId":"me"})"}, Base("me", 100001, 20)});
        for (int32_t level = 110101; level <= 110105; ++level)
        {
            Sync({{.type = DataSyn::COPY_LEVEL_RECORD,
                   .json = fmt::format(R"({{"levelId":{},"passStar":3}})", level),
                   .operation = DataSyn::ADD_SINGLE}});
        }
        MainCopyLogic::ShowNormalCopyView();
        StepFor(1);
    }
    void TestBody() override {}
    using PlayerTest::Step;
};

} // namespace

static void AnotherChapter(benchmark::State& state)
{
    const Traveller player;
    const WorldMapCfgHelper& chapters = WorldMapCfgHelper::Instance();
    int32_t chapter = 1001;
    for (auto _ : state)
    {
        MainCopyLogic::ClickChapterSelect(chapters.GetCfg(chapter));
        Traveller::Step();
        if (!engine::SceneObject::Find(chapter == 1001 ? "StagePart_110101" : "StagePart_110201"))
        {
            state.SkipWithError("the map shows another chapter");
        }
        chapter = 1001 + 1002 - chapter;
    }
}
BENCHMARK(AnotherChapter)->Unit(benchmark::kMillisecond);

BENCHMARK_MAIN();
