#include "engine/scene/Scene.h"
#include "guide/AllPlayData.h"
#include "guide/GuidanceMgr.h"
#include "guide/GuidanceNet.h"
#include "guide/Guides.h"
#include "guide/InterpreterUtil.h"
#include "protocol/GuidanceService/GuidanceService.pb.h"
#include "support/PlayerTest.h"

#include <benchmark/benchmark.h>

namespace
{

/// A player on the main screen with 150 guides that he hasn't finished, of which none can go on: a third of them wait
/// there for a button that is hidden, the others for other screens.
class ManyGuides : public PlayerTest
{
public:
    ManyGuides()
    {
        std::string guides = "key,Remarks,actionList,priority,guideTypeField,savingMode,breakable\n";
        std::string steps = "key,Remarks,target,guideActType,extraParam,openConditionalID,skipConditionalID,offsetX,offsetY,"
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

void LookAtTheMainScreen(benchmark::State& state)
{
    ManyGuides player;
    for (auto _ : state)
    {
        GuidanceMgr::Instance().LookAgain();
    }
    state.counters["guides"] = static_cast<double>(Guides::Instance().All().size());
    state.counters["on the screen"] =
        GuideSupporter::Instance().CheckClickableView(ViewID::UI_MainViewNew) ? 50 : 0;
}
BENCHMARK(LookAtTheMainScreen)->Unit(benchmark::kMicrosecond);

} // namespace

BENCHMARK_MAIN();
