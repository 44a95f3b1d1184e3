// A step of a hold on the Taoist arts, with all that it redraws and the frames until the next one: below 1 ms.

#include "growth/taoist/TaoistDataMgr.h"
#include "growth/taoist/TaoistLogic.h"
#include "growth/taoist/TaoistView.h"
#include "support/ServerTest.h"

#include <benchmark/benchmark.h>

namespace
{

class RichPlayer : public ServerTest
{
public:
    RichPlayer()
    {
        constexpr int64_t Coins = 1'000'000'000'000;
        AtServer([](LocalServer::Player& player) { player.Give(1, Coins); });
        StepUntil([] { return Player().Coin() >= Coins; });
        TaoistLogic::ShowTaoistView();
        StepUntil([] { return Views().IsOnShowing(TaoistView::Id); });
        Step(); // its first frame chooses the page
    }
    void TestBody() override {}
    using ServerTest::Step;
};

} // namespace

static void HoldStep(benchmark::State& state)
{
    constexpr int32_t MostFrames = 6; // of 0.1 s: a step comes every 0.5 s
    const RichPlayer player;
    const auto art = TaoistDataMgr::Instance().CurTaoist();
    UIManager::Instance().GetView<TaoistView>()->ConfirmBtnPress.Fire(true);
    for (auto _ : state)
    {
        art->level = 1;
        for (int32_t frame = 0; art->level == 1 && frame < MostFrames; ++frame)
        {
            RichPlayer::Step(0.1f);
        }
        if (art->level == 1)
        {
            state.SkipWithError("the hold has ended");
            break;
        }
    }
}
BENCHMARK(HoldStep)->Unit(benchmark::kMillisecond);

BENCHMARK_MAIN();
