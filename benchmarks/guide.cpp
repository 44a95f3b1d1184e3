// The guide looks at all its conditions whenever something has changed: one with two queries has to cost less than 3
// µs.

#include "guide/AllPlayData.h"
#include "guide/InterpreterUtil.h"
#include "support/PlayerTest.h"

#include <benchmark/benchmark.h>

namespace
{

/// The main role with two heroes and a few items.
class GuidedPlayer : public PlayerTest
{
public:
    GuidedPlayer()
    {
        Sync({{DataSyn::USER_GAME_DATA, R"({"userId":"me"})"},
              Base("me", 100001, 19),
              Base("h1", 201001, 12),
              Base("h2", 202001, 5),
              Stack(801001, 3),
              Stack(704001, 9)});
    }
    void TestBody() override {}
};

} // namespace

static void Condition(benchmark::State& state, const std::string& text)
{
    const GuidedPlayer player;
    const GuideExp::Interpreter conditions = InterpreterUtil::CreateGuideIntp();
    const GuideExp::Closure isMet = conditions.interprete(text);
    for (auto _ : state)
    {
        if (!GuideExp::Given(isMet(&AllPlayData::Instance())).getBool())
        {
            state.SkipWithError("the condition isn't met");
        }
    }
}
BENCHMARK_CAPTURE(Condition, OneQuery, "player.level > 10");
BENCHMARK_CAPTURE(Condition, TwoQueries, R"(hasItem("801001") & getHeroLevel("201001") >= 12)");
BENCHMARK_CAPTURE(Condition, TwoLevels, R"(!isCheckpointComplete("110101") & isCurrentCheckpoint("110101", "0"))");

static void Compiling(benchmark::State& state)
{
    const GuidedPlayer player;
    const GuideExp::Interpreter conditions = InterpreterUtil::CreateGuideIntp();
    int64_t number = 0;
    for (auto _ : state)
    {
        benchmark::DoNotOptimize(
            conditions.interprete(R"(hasItem("801001") & getItemCount("1") < )" + std::to_string(++number)));
    }
}
BENCHMARK(Compiling)->Iterations(10000);

BENCHMARK_MAIN();
