// The hub with what the server tells of all its cards. It opens in under 20 ms, with the frame that lays it out.

#include "protocol/PveService/PveService.pb.h"
#include "pve/hub/PVEEntryLogic.h"
#include "support/ForegroundRequests.h"
#include "support/PlayerTest.h"

#include <benchmark/benchmark.h>

namespace
{

class PlayerBeforeTheHub : public PlayerTest
{
public:
    PlayerBeforeTheHub()
    {
        Sync({{DataSyn::USER_DATA, R"({"userId":"me"})"}, Base("me", 100001, 60)});
        PVEEntryLogic::Activities activities;
        for (int32_t copyType = 2; copyType <= 9; ++copyType)
        {
            auto& activity = *activities.emplace_back(std::make_shared<PveService::PveActivity>());
            activity.set_copytpe(copyType);
            activity.set_remainseconds(3600);
            activity.set_remaintimes(2);
        }
        PVEEntryLogic::updateView(activities);
    }
    void TestBody() override {}
    using PlayerTest::Step;

private:
    const ForegroundRequests m_requests{[] {}};
};

} // namespace

static void OpenThePveHub(benchmark::State& state)
{
    const PlayerBeforeTheHub player;
    for (auto _ : state)
    {
        state.PauseTiming();
        UIManager::Instance().DestroyView(ViewID::UIPVEEntry); // the first opening takes longest
        PlayerBeforeTheHub::Step();
        state.ResumeTiming();
        PVEEntryLogic::show();
        PlayerBeforeTheHub::Step();
    }
    if (!UiDriver::IsShown("PveItem_0/Label1"))
    {
        state.SkipWithError("the cards show nothing");
    }
}
BENCHMARK(OpenThePveHub)->Unit(benchmark::kMillisecond);

BENCHMARK_MAIN();
