// The lobby's screen takes over a ranking of 50 who hurt the world boss: under 3 ms.

#include "support/PlayerTest.h"
#include "ui/UIManager.h"
#include "worldboss/WBBattleReadyView.h"

#include <benchmark/benchmark.h>
#include <fmt/format.h>

namespace
{

// Times how the boss's screen takes over a new ranking, from the server's message to the end of
// the next frame. The constructor brings the player and the boss and then opens the screen; each
// round syncs a ranking that differs from the last.
class PlayerBeforeTheBoss : public PlayerTest
{
public:
    PlayerBeforeTheBoss()
    {
        Sync({{DataSyn::USER_DATA, R"({"userId":"me"})"},
              {DataSyn::WB_DATA, R"({"id":"1","wbcfgId":"1","monsterCfgId":"3090015","state":2,"curLife":6000000,
                                     "maxLife":10000000})"}});
        UIManager::Instance().ShowView<WBBattleReadyView>();
        Step();
    }
    void TestBody() override {}
    using PlayerTest::Step;
    using PlayerTest::Sync;
};

/// Everybody has hurt him more than last time.
std::string RankingOfFifty(int32_t round)
{
    std::string rows;
    for (int32_t i = 0; i < 50; ++i)
    {
        // In round 1 the damage falls from 50,001 to 1,001. The round is added to everybody's, so
        // all numbers change while the order stays.
        rows += fmt::format(R"({}{{"userId":"{}","userName":"道友{}","totalHurt":{}}})", i == 0 ? "" : ",", i, i,
                            (50 - i) * 1000 + round);
    }
    return R"({"userRank":-1,"rankList":[)" + rows + "]}";
}

} // namespace

static void RankingRefreshes(benchmark::State& state)
{
    const PlayerBeforeTheBoss player;
    int32_t round = 0;
    for (auto _ : state)
    {
        state.PauseTiming();
        // Writing the message is the server's work and isn't measured.
        const std::string ranking = RankingOfFifty(++round);
        state.ResumeTiming();
        PlayerBeforeTheBoss::Sync({{DataSyn::WB_RANK_DATA, ranking}});
        PlayerBeforeTheBoss::Step();
    }
    // Rows count from 0: the last one must show rank 50.
    if (UiDriver::Text("PartWBRank_49/Ranking") != "50")
    {
        state.SkipWithError("somebody is missing");
    }
}
BENCHMARK(RankingRefreshes)->Unit(benchmark::kMillisecond);

BENCHMARK_MAIN();
