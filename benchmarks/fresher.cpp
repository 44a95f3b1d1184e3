// Sixty goals for new roles: their window opens in under 20 ms, and a claim redraws it in under 3 ms. A rise of
// fighting power by 100,000 counts up in under 0.5 ms a frame.

#include "protocol/DataSyn/DataSyn.pb.h"
#include "support/PlayerTest.h"
#include "support/TableFiles.h"
#include "ui/ListView.h"
#include "util/TimeUtil.h"
#include "welfare/fresher/FrshActLoigc.h"
#include "welfare/growth/FightUpTipView.h"

#include <benchmark/benchmark.h>
#include <fmt/format.h>

namespace
{

constexpr int32_t GoalCount = 60;

// A player with a goal table of its own and one record for each row, from which the three
// benchmarks start.
class ManyGoals : public PlayerTest
{
public:
    ManyGoals()
    {
        std::string rows = "key,Remarks,cfgId,activityType,typeDesc,tabType,startTime,endTime,condition,reward,"
                           "activityDesc,gotoEnum\n";
        for (int32_t i = 1; i <= GoalCount; ++i)
        {
            // The values have to keep the order of the header's twelve columns, the empty second
            // one included. Goal 3 becomes "3,,3,0,等级,0,0,7,3,1:5000;801001:5,达到3级,RoleList".
            rows += fmt::format("{},,{},0,等级,0,0,7,{},1:5000;801001:5,达到{}级,RoleList\n", i, i, i, i);
        }
        // The table comes before the records, which refer to its rows by cfgId.
        PushTable("FresherActivityCfg.csv", rows);
        for (int32_t i = 1; i <= GoalCount; ++i)
        {
            // Statuses 1, 2 and 0 take turns, so each is held by twenty goals.
            Change(i, i % 3);
        }
    }
    void TestBody() override {}
    using PlayerTest::Step;

    // Sends the record of a single goal, both for the setup and for the claims measured later.
    static void Change(int32_t goal, int32_t status)
    {
        // Ends a day after the server's present time, so that no goal runs out during the
        // benchmark.
        const int64_t end = TimeUtil::GetServerTime() + TimeUtil::ONE_DAY_MILLIS;
        Sync({{DataSyn::FRESHER_ATIVITY_DATA,
               fmt::format(R"({{"id":"{}","type":0,"cfgId":{},"status":{},"endTime":{},"currentValue":"1/2"}})", goal,
                           goal, status, end)}});
    }
    /// What isn't shown costs nothing, and would look fast.
    static void CheckRows(benchmark::State& state)
    {
        const auto* const list = engine::SceneObject::Find("UI_FrshAct/offset/ListView");
        if (!list || list->Get<ListView>()->ShownCells().empty())
        {
            state.SkipWithError("the window shows no goals");
        }
    }
};

} // namespace

static void OpenTheGoals(benchmark::State& state)
{
    const ManyGoals player;
    for (auto _ : state)
    {
        state.PauseTiming();
        UIManager::Instance().DestroyView(ViewID::FrshAct); // the first opening takes longest
        // Lets the destruction finish in a frame that isn't measured.
        ManyGoals::Step();
        state.ResumeTiming();
        FrshActLoigc::Show();
        ManyGoals::Step();
    }
    ManyGoals::CheckRows(state);
}
BENCHMARK(OpenTheGoals)->Unit(benchmark::kMillisecond);

static void RedrawAfterAClaim(benchmark::State& state)
{
    const ManyGoals player;
    FrshActLoigc::Show();
    ManyGoals::Step();
    int32_t status = 1;
    for (auto _ : state)
    {
        // Swaps 1 and 3: the first pass sends 3, the next 1. Goal 1 starts with status 1 from the
        // setup, so already the first pass is a real change.
        status = 4 - status;
        ManyGoals::Change(1, status);
        ManyGoals::Step();
    }
    ManyGoals::CheckRows(state);
}
BENCHMARK(RedrawAfterAClaim)->Unit(benchmark::kMillisecond);

static void CountPowerUp(benchmark::State& state)
{
    const ManyGoals player;
    for (auto _ : state)
    {
        // One tip counts over several frames, and a pass measures one of them. When the tip has
        // gone, the next is brought up with the clock stopped, so only counting frames are timed.
        if (!UIManager::Instance().IsOnShowing(FightUpTipView::Id))
        {
            state.PauseTiming();
            FightUpTipView::Show({1'100'000, 100'000});
            UIManager::Instance().ExecutePopupEvent(UISeqPopupExecuteEvent::ToShow);
            if (!UIManager::Instance().IsOnShowing(FightUpTipView::Id))
            {
                state.SkipWithError("nothing counts");
                // Reporting an error doesn't leave a running loop by itself, so the break has to
                // do it.
                break;
            }
            state.ResumeTiming();
        }
        ManyGoals::Step();
    }
}
BENCHMARK(CountPowerUp)->Unit(benchmark::kMillisecond);

BENCHMARK_MAIN();
