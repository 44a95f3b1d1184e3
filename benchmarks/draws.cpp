// The draws by the lake: the idle window has to stay below 2 ms a frame, and no frame of ten draws, from the cast to
// the last reward, may take over 15 ms with its drawing.

#include "engine/render/Display.h"
#include "engine/scene/Scene.h"
#include "protocol/GambleService/GambleService.pb.h"
#include "shop/draws/GambleCity.h"
#include "shop/draws/UIGamble.h"
#include "shop/draws/UIGambleReward.h"
#include "support/PlayerTest.h"

#include <benchmark/benchmark.h>
#include <ctime>

using namespace GambleService;

namespace
{

class ByTheLake : public PlayerTest
{
public:
    ByTheLake()
    {
        Sync({Base("me", 100001, 30)});
        engine::Scene::Load("MainCitynew");
        StepFor(0.5f);
        UIGamble::Show();
        StepFor(1);
    }
    void TestBody() override {}
    using PlayerTest::Step;
};

/// Processor time of this thread in milliseconds: what else the machine does has no part in it.
double Now()
{
    timespec time{};
    clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
    return static_cast<double>(time.tv_sec) * 1e3 + static_cast<double>(time.tv_nsec) / 1e6;
}

UIGambleReward::Draw TenItems()
{
    const auto draw = std::make_shared<GambleResponse>();
    draw->mutable_request()->set_gambletype(MIDDLE);
    draw->mutable_request()->set_lotterytype(TEN);
    for (const char* const item :
         {"801001", "801002", "202001_1", "800001", "800002", "704001", "205001_1", "702001", "804001", "805001"})
    {
        GambleRewardData& reward = *draw->add_itemlist();
        reward.set_itemid(item);
        reward.set_itemnum(2);
    }
    return draw;
}

} // namespace

static void IdleWindow(benchmark::State& state)
{
    const ByTheLake lake;
    for (auto _ : state)
    {
        ByTheLake::Step();
    }
}
BENCHMARK(IdleWindow)->Unit(benchmark::kMillisecond);

static void TenDraws(benchmark::State& state)
{
    const ByTheLake lake;
    engine::Display::Picture(); // opens what it draws on
    ByTheLake::Step();
    engine::Display::Picture();
    const UIGambleReward::Draw draw = TenItems();
    double longest = 0;
    for (auto _ : state)
    {
        UIGamble::HideCards();
        GambleCity::Instance().PlayAnimation(eGambleAction::FishingLarge, [&] { UIGambleReward::Show(draw); });
        while (!engine::SceneObject::Find("UI_GambleReward/PrayTen/ConfirmBtn"))
        {
            const double start = Now();
            ByTheLake::Step();
            benchmark::DoNotOptimize(engine::Display::Picture());
            longest = std::max(longest, Now() - start);
        }
        UIGambleReward::Hide();
    }
    state.counters["longest frame, ms"] = longest;
}
BENCHMARK(TenDraws)->Unit(benchmark::kMillisecond)->Iterations(3);

BENCHMARK_MAIN();
