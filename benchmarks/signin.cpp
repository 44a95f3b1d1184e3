// A month with its rewards. The sign-in window opens in under 20 ms, and a day that is signed redraws it in under 3 ms,
// each with the frame that lays it out.

#include "protocol/SignService/SignService.pb.h"
#include "support/PlayerTest.h"
#include "welfare/sign/PartSignItem.h"
#include "welfare/sign/SignCfgHelper.h"
#include "welfare/sign/SignDataMgr.h"
#include "welfare/sign/UISign.h"
#include "welfare/sign/UISignLogic.h"

#include <benchmark/benchmark.h>

namespace
{

class AMonth : public PlayerTest
{
public:
    AMonth()
    {
        Sync({{DataSyn::USER_DATA, R"({"userId":"me","vip":1})"}, Base("me", 100001, 20)});
        Sign(0);
        UISignLogic::ShowView();
        Step();
    }
    void TestBody() override {}
    using PlayerTest::Step;
    using PlayerTest::Views;

    /// The player has signed in up to this day.
    static void Sign(int32_t last)
    {
        SignService::MsgSignResponse month;
        month.set_year(2028);
        month.set_month(1);
        month.set_currentsignrewardid("1");
        for (int32_t day = 1; day <= 31; ++day)
        {
            month.add_tagsigndata(SignCfgHelper::DayKey(2028, 1, day) + (day <= last ? ",0,0" : ",0,1"));
        }
        SignDataMgr::Instance().DealWithSignData(month);
    }

    /// What isn't shown costs nothing, and would look fast.
    static void CheckDays(benchmark::State& state)
    {
        const auto* const days = engine::SceneObject::Find("UI_Sign/offset/ScrollView/Grid");
        if (!days || days->GetAllInSubtree<PartSignItem>().size() != 31)
        {
            state.SkipWithError("the window shows no month");
        }
    }
};

} // namespace

static void OpenSignIn(benchmark::State& state)
{
    AMonth month;
    for (auto _ : state)
    {
        state.PauseTiming();
        AMonth::Views().DestroyView(UISign::Id); // the first opening takes longest
        AMonth::Step();
        state.ResumeTiming();
        UISignLogic::ShowView();
        AMonth::Step();
    }
    AMonth::CheckDays(state);
}
BENCHMARK(OpenSignIn)->Unit(benchmark::kMillisecond);

static void SignADay(benchmark::State& state)
{
    AMonth month;
    int32_t day = 0;
    for (auto _ : state)
    {
        AMonth::Sign(++day % 31);
        UISignLogic::RefreshSignView();
        AMonth::Step();
    }
    AMonth::CheckDays(state);
}
BENCHMARK(SignADay)->Unit(benchmark::kMillisecond);

BENCHMARK_MAIN();
