// The guide looks at all its conditions whenever something has changed: one with two queries has to cost less than 3
// µs.

#include "engine/scene/Scene.h"
#include "guide/AllPlayData.h"
#include "guide/GuidanceMgr.h"
#include "guide/GuidanceNet.h"
#include "guide/InterpreterUtil.h"
#include "protocol/GuidanceService/GuidanceService.pb.h"
#include "support/PlayerTest.h"
#include "tables/Guidance/GuidanceTables.h"

#include <benchmark/benchmark.h>

namespace
{

/// The main role with two heroes and a few items.
class GuidedPlayer : public PlayerTest
{
public:
    GuidedPlayer()
    {
        Sync({{DataSyn::USER_GAME_DATA, R"({"userId":"me"})"},
              Base("me", 100001, 19),
              Base("h1", 201001, 12),
              Base("h2", 202001, 5),
              Stack(801001, 3),
              Stack(704001, 9)});
    }
    void TestBody() override {}
};

/// A player on the main screen with 150 guides that he hasn't finished, of which none can go on: a third of them wait
/// there for a button that is hidden, the others for other screens.
class ManyGuides : public PlayerTest
{
public:
    ManyGuides()
    {
        std::string guides = "key,Remarks,actionList,priority,guideTypeField,savingMode,breakable\n";
        std::string steps =
            "key,Remarks,target,guideActType,extraParam,openConditionalID,skipConditionalID,offsetX,offsetY,"
            "handDirection,viewID,suspressDarkLayer,skipable,delayTime,checkTarget,jumpNext,isFadeIn,"
            "targetPosition,autoClickTime\n";
        for (int32_t i = 1; i <= 150; ++i)
        {
            guides += fmt::format("{0},,{0},{0},Force,DoNotSave,false\n", i);
            steps += fmt::format("{},,BtnHidden{},Hand,,-1,-2,0,0,Left,{},,,0,0,0,,,0\n", i, i,
                                 i % 3 == 0 ? "UI_MainViewNew" : "RoleList");
        }
        CONFIG_Guidance::Guidance::UnLoad();
        CONFIG_Guidance::Guidance::Load(guides);
        CONFIG_Guidance::Actions::UnLoad();
        CONFIG_Guidance::Actions::Load(steps);
        Sync({Base("me", 100001, 1)});
        GuidanceNet::SetProgress({});
        engine::Scene::Load("MainCitynew");
        StepFor(1);
    }
    void TestBody() override {}
};

} // namespace

static void Condition(benchmark::State& state, const std::string& text)
{
    const GuidedPlayer player;
    const GuideExp::Interpreter conditions = InterpreterUtil::CreateGuideIntp();
    const GuideExp::Closure isMet = conditions.interprete(text);
    for (auto _ : state)
    {
        if (!GuideExp::Given(isMet(&AllPlayData::Instance())).getBool())
        {
            state.SkipWithError("the condition isn't met");
        }
    }
}
BENCHMARK_CAPTURE(Condition, OneQuery, "player.level > 10");
BENCHMARK_CAPTURE(Condition, TwoQueries, R"(hasItem("801001") & getHeroLevel("201001") >= 12)");
BENCHMARK_CAPTURE(Condition, TwoLevels, R"(!isCheckpointComplete("110101") & isCurrentCheckpoint("110101", "0"))");

static void Compiling(benchmark::State& state)
{
    const GuidedPlayer player;
    const GuideExp::Interpreter conditions = InterpreterUtil::CreateGuideIntp();
    int64_t number = 0;
    for (auto _ : state)
    {
        benchmark::DoNotOptimize(
            conditions.interprete(R"(hasItem("801001") & getItemCount("1") < )" + std::to_string(++number)));
    }
}
BENCHMARK(Compiling)->Iterations(10000);

/// Must stay under 1 ms.
static void LookAtTheMainScreen(benchmark::State& state)
{
    const ManyGuides player;
    if (!GuideSupporter::Instance().CheckClickableView(ViewID::UI_MainViewNew))
    {
        state.SkipWithError("something lies over the main screen");
    }
    for (auto _ : state)
    {
        GuidanceMgr::Instance().LookAgain();
    }
}
BENCHMARK(LookAtTheMainScreen)->Unit(benchmark::kMicrosecond);

BENCHMARK_MAIN();
