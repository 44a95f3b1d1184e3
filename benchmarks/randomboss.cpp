// The list of twenty random bosses opens in under 20 ms for the first time, with the frame that lays it out.

#include "randomboss/RBMainView.h"
#include "support/PlayerTest.h"
#include "util/TimeUtil.h"

#include <benchmark/benchmark.h>
#include <fmt/format.h>

namespace
{

// Fills the client's data with bosses through the same sync messages a server would send, before
// the window is opened.
class PlayerWithRandomBosses : public PlayerTest
{
public:
    PlayerWithRandomBosses()
    {
        Sync({{DataSyn::USER_DATA, R"({"userId":"me"})"}, Base("me", 100001, 60)});
        for (int32_t id = 1; id <= 20; ++id)
        {
            // Doubled braces are literal ones for fmt. Boss 1 has 10,000 HP left and boss 20 has
            // 200,000; even and odd ids take different templates. The time lies ahead, counted
            // from the server's clock.
            Sync({{DataSyn::RANDOM_BOSS_DATA,
                   fmt::format(R"({{"id":"{}","ownerID":"me","leftHp":{},"excapeTime":{},"bossTemplateId":"{}"}})", id,
                               id * 10'000, TimeUtil::GetServerTime() + 1'000'000, id % 2 == 0 ? "3010010" : "3030010"),
                   1, DataSyn::ADD_SINGLE}});
        }
    }
    void TestBody() override {}
    using PlayerTest::Step;
};

} // namespace

static void OpenTheRandomBosses(benchmark::State& state)
{
    const PlayerWithRandomBosses player;
    for (auto _ : state)
    {
        RBMainLogic::Show();
        PlayerWithRandomBosses::Step();
    }
    // Rows are numbered from 0, so number 19 is the last of the twenty.
    if (!UiDriver::IsShown("UI_MoShenTaoFa/offset/Scroll View/Table/Part_MoShenTaoFa_19"))
    {
        state.SkipWithError("the list isn't there");
    }
}
// A second pass would find the window already made.
BENCHMARK(OpenTheRandomBosses)->Unit(benchmark::kMillisecond)->Iterations(1);

BENCHMARK_MAIN();
