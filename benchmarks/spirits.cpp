// The spirit screen of a player with 150 heroes opens in under 20 ms, and goes on to another hero in under 5 ms. A held
// stone is picked again and again: each step has to cost less than 1 ms with its redraw.

#include "core/UIEventMgr.h"
#include "growth/spirits/SpriteAttachHolder.h"
#include "growth/spirits/SpriteAttachMainLogic.h"
#include "growth/spirits/SpriteAttachMainView.h"
#include "growth/spirits/SpriteAttachUpgradeLogic.h"
#include "support/PlayerTest.h"

#include <benchmark/benchmark.h>
#include <fmt/format.h>

namespace
{

// The one item the roster owns a stack of, and the one the stone benchmark picks.
constexpr int32_t Stone = 804001;

/// Each hero has unlocked four spirits.
class SpiritedRoster : public PlayerTest
{
public:
    // The synced records hold 150 heroes: "me" and h0 to h148. They are gathered first and handed
    // over in one Sync, and the view is shown once before any measuring, so that its template is
    // already loaded.
    SpiritedRoster()
    {
        std::vector<Record> records{Base("me", 100001, 90, 7), Stack(Stone, 100'000)};
        // The hero ids cycle through five values 1000 apart: hero 7 gets 201001 + 7 % 5 * 1000 =
        // 203001, and hero 10 gets 201001 again.
        for (int32_t hero = 0; hero < 149; ++hero)
        {
            const std::string id = "h" + std::to_string(hero);
            records.push_back(Base(id, 201001 + hero % 5 * 1000, 90, 7));
            std::string spirits;
            for (int32_t spirit = 1; spirit <= 4; ++spirit)
            {
                // The comma goes before every spirit but the first, which keeps the JSON array
                // valid. Doubled braces are literal ones for fmt.
                spirits +=
                    fmt::format(R"({}{{"spriteAttachId":{},"level":30,"exp":5}})", spirit > 1 ? "," : "", spirit);
            }
            records.push_back(
                {DataSyn::SPRITE_ATTACH_SYN, fmt::format(R"({{"ownerId":"{}","items":[{}]}})", id, spirits)});
        }
        Sync(records);
        // The result is dropped: the call is there so that the logic exists before the first
        // SelectHero event is raised.
        SpriteAttachMainLogic::Instance();
        UIEventMgr::Raise(SpriteAttachToLogicEvent::SelectHero, "h0");
        Views().ShowView<SpriteAttachMainView>(); // loads its template
        Step();
    }
    void TestBody() override {}
    using PlayerTest::Step;
    using PlayerTest::Views;
};

} // namespace

static void OpenTheSpirits(benchmark::State& state)
{
    const SpiritedRoster roster;
    for (auto _ : state)
    {
        // Closing stays outside the measured time, and no frame is stepped, so a pass times
        // ShowView alone.
        state.PauseTiming();
        SpiritedRoster::Views().CloseViewOnly(ViewID::UI_SpriteAttach);
        state.ResumeTiming();
        SpiritedRoster::Views().ShowView<SpriteAttachMainView>();
    }
}
BENCHMARK(OpenTheSpirits)->Unit(benchmark::kMillisecond);

static void ShowAnotherHerosSpirits(benchmark::State& state)
{
    const SpiritedRoster roster;
    int32_t hero = 0;
    for (auto _ : state)
    {
        // Starts at h1, because the roster has already chosen h0, and comes back to h0 after h148.
        // Each pass therefore moves to a different hero.
        UIEventMgr::Raise(SpriteAttachToLogicEvent::SelectHero, "h" + std::to_string(++hero % 149));
        SpiritedRoster::Step();
    }
}
BENCHMARK(ShowAnotherHerosSpirits)->Unit(benchmark::kMillisecond);

static void PickAndPutBackAStone(benchmark::State& state)
{
    const SpiritedRoster roster;
    SpriteAttachUpgradeLogic::ShowView(1, "h0");
    SpiritedRoster::Step();
    for (auto _ : state)
    {
        // The stone goes back at the end of the pass, so the count starts from 0 again and the
        // stack never runs out. A stone that stayed behind would make the next count 2 and fail
        // the check too.
        UIEventMgr::Raise(SpriteAttachToLogicEvent::AddOne, Stone);
        if (SpriteAttachUpgradeLogic::Instance().GetCount(Stone) != 1)
        {
            state.SkipWithError("nothing was picked");
        }
        UIEventMgr::Raise(SpriteAttachToLogicEvent::MinusOne, Stone);
    }
    // A pass has two steps, one pick and one return, so the rate of items is per step: 100 passes
    // count as 200.
    state.SetItemsProcessed(2 * state.iterations());
}
BENCHMARK(PickAndPutBackAStone)->Unit(benchmark::kMillisecond);

BENCHMARK_MAIN();
