// 50 records of the peak arena open in under 20 ms, with the frame that lays them out.

#include "peakarena/PeakArenaBattlefieldLogic.h"
#include "peakarena/PeakArenaBattlefieldView.h"
#include "protocol/PeakArenaService/PeakArenaService.pb.h"
#include "support/PlayerTest.h"
#include "ui/UIManager.h"

#include <benchmark/benchmark.h>

namespace
{

/// He has taken part in 50 series.
class PlayerWithRecords : public PlayerTest
{
public:
    PlayerWithRecords()
    {
        Sync({{DataSyn::USER_DATA, R"({"userId":"me"})"}, Base("me", 100001, 60)});
        PeakArenaBattlefieldLogic::List records;
        for (uint32_t id = 1; id <= 50; ++id)
        {
            const auto record = std::make_shared<PeakArenaService::ArenaRecord>();
            record->set_userid(std::to_string(id));
            record->set_name("对手");
            record->set_recordid(id);
            record->set_headimage("head_1_1");
            record->set_placeup(3);
            record->set_viplv(5);
            records.push_back(record);
        }
        PeakArenaBattlefieldLogic::Instance().SetViewData(std::move(records));
    }
    void TestBody() override {}
    using PlayerTest::Step;
};

} // namespace

static void OpenPeakArenaRecords(benchmark::State& state)
{
    const PlayerWithRecords player;
    for (auto _ : state)
    {
        UIManager::Instance().ShowView<PeakArenaBattlefieldView>();
        PlayerWithRecords::Step();
    }
    if (!UIManager::Instance().IsOnShowing(PeakArenaBattlefieldView::Id))
    {
        state.SkipWithError("the window isn't there");
    }
}
BENCHMARK(OpenPeakArenaRecords)->Unit(benchmark::kMillisecond)->Iterations(1);

BENCHMARK_MAIN();
