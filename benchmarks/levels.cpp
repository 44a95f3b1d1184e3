// Experience items that a hold feeds to a hero, one after the other: each step has to cost less than 1 ms with its
// redraw. 150 heroes are in the list.

#include "growth/levels/FastUpgradeLogic.h"
#include "growth/levels/FastUpgradeView.h"
#include "growth/levels/HeroExpConsumeLogic.h"
#include "growth/levels/UIHeroExpConsume.h"
#include "support/PlayerTest.h"

#include <benchmark/benchmark.h>

namespace
{

constexpr int32_t Pill = 801001;
constexpr int32_t Steps = 400; // before the hero is full

class HungryRoster : public PlayerTest
{
public:
    HungryRoster()
    {
        std::vector<Record> records{{DataSyn::USER_DATA, R"({"userId":"me","userName":"阿福","sex":1})"},
                                    Base("me", 100001, 90, 7),
                                    Stack(Pill, 100'000)};
        for (int32_t hero = 0; hero < 149; ++hero)
        {
            records.push_back(Base("h" + std::to_string(hero), 201001 + hero % 5 * 1000, 1));
        }
        Sync(records);
    }
    void TestBody() override {}
    using PlayerTest::Step;
};

} // namespace

static void FeedInTheHeroPanel(benchmark::State& state)
{
    constexpr float SecondsOfStep = 0.11f; // a pill every 0.1 s
    const HungryRoster roster;
    FastUpgradeLogic::Show("h0");
    HungryRoster::Step();
    FastUpgradeLogic& logic = FastUpgradeLogic::Instance();
    logic.ExpItemOnPress(true, Pill);
    for (auto _ : state)
    {
        HungryRoster::Step(SecondsOfStep);
    }
    if (logic.Eaten(Pill) < Steps - 3) // the first one takes longer
    {
        state.SkipWithError("the hold has ended");
    }
}
BENCHMARK(FeedInTheHeroPanel)->Unit(benchmark::kMillisecond)->Iterations(Steps);

static void FeedInThePopup(benchmark::State& state)
{
    constexpr float SecondsOfStep = 0.05f; // a pill every other frame
    const HungryRoster roster;
    HeroExpConsumeLogic::Show(Pill);
    HungryRoster::Step();
    HeroExpConsumeLogic::Instance().OnPress("h0", true);
    for (auto _ : state)
    {
        HungryRoster::Step(SecondsOfStep);
    }
    if (HeroExpConsumeLogic::Instance().Eaten() < Steps / 3)
    {
        state.SkipWithError("the hold has ended");
    }
}
BENCHMARK(FeedInThePopup)->Unit(benchmark::kMillisecond)->Iterations(Steps);

BENCHMARK_MAIN();
