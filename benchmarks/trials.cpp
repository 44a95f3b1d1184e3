// The lists of the daily trials, from the server's answer to the frame that lays them out: under 20 ms.

#include "campaign/CopyCfg.h"
#include "core/AssetManager.h"
#include "engine/assets/Assets.h"
#include "protocol/CopyTrialService/CopyTrialService.pb.h"
#include "pve/trials/PVETrialLogic.h"
#include "pve/trials/PVETrialScLogic.h"
#include "support/ForegroundRequests.h"
#include "support/PlayerTest.h"

#include <benchmark/benchmark.h>

namespace
{

// Stands ready for either list of trials, with no window open.
class PlayerBeforeTheTrials : public PlayerTest
{
public:
    PlayerBeforeTheTrials()
    {
        Sync({{DataSyn::USER_DATA, R"({"userId":"me"})"}, Base("me", 100001, 60)});
        // The type is chosen up front, because the lists are shown directly and not by way of a
        // menu.
        PVETrialLogic::Instance().showType = CopyType::COPY_TYPE_TRIAL;
    }
    void TestBody() override {}
    using PlayerTest::Step;

private:
    // Built before the constructor's body runs and kept as long as the player, so it is already in
    // place for the first Sync. Its callback does nothing.
    const ForegroundRequests m_requests{[] {}};
};

/// With the records of these trials.
template <class Show>
void OpenList(benchmark::State& state, ViewID view, std::initializer_list<int32_t> trials, Show show)
{
    const PlayerBeforeTheTrials player;
    TrialRecords records;
    for (const int32_t trial : trials)
    {
        records.push_back(std::make_shared<CopyTrialService::TrialData>());
        records.back()->set_infoid(trial);
        // This count is what the label must read in the check at the end, so the two have to be
        // changed together.
        records.back()->set_copycount(2);
    }
    for (auto _ : state)
    {
        state.PauseTiming();
        // The order matters. The view goes first and a frame passes, so that it no longer holds
        // its assets when they are recycled and swept. Another frame then takes up what that
        // leaves to do, all before the clock runs.
        UIManager::Instance().DestroyView(view); // the first opening takes longest, with template and pictures
        PlayerBeforeTheTrials::Step();
        AssetManager::RecycleMemory();
        engine::Assets::Sweep();
        PlayerBeforeTheTrials::Step();
        state.ResumeTiming();
        // The records stand in for the server's answer and are the same in each pass.
        show(records);
        PlayerBeforeTheTrials::Step();
    }
    // The text comes from the records, so this fails for a window that opened without its list.
    if (UiDriver::Text("offset/LblCount") != "2")
    {
        state.SkipWithError("the list shows nothing");
    }
}

} // namespace

static void OpenTheTrials(benchmark::State& state)
{
    OpenList(state, ViewID::UIPVETrial2, {1, 2}, PVETrialLogic::show);
}
BENCHMARK(OpenTheTrials)->Unit(benchmark::kMillisecond);

static void OpenTheCelestialTrials(benchmark::State& state)
{
    // The celestial trials have a view and a logic of their own, but the same label for the count,
    // so the same check serves both.
    OpenList(state, ViewID::UIPVETrial, {3, 4}, [](const TrialRecords& records) { PVETrialScLogic::show(records); });
}
BENCHMARK(OpenTheCelestialTrials)->Unit(benchmark::kMillisecond);

BENCHMARK_MAIN();
