// The activity centre with 40 activities of 20 goals each. It opens in under 20 ms, and a tab that was seen before
// shows in under 10 ms, each with the frame that lays it out. The question whether anything is open takes under 0.1 ms,
// the open window under 2 ms a frame, and under 15 ms with its drawing.

#include "activity/centre/ActivityLeftBtn.h"
#include "activity/centre/ActivityMainLogic.h"
#include "activity/centre/ActivityMainView.h"
#include "activity/count/ActivityCountTypeItem.h"
#include "core/UIEventMgr.h"
#include "engine/render/Display.h"
#include "support/PlayerTest.h"
#include "support/TableFiles.h"

#include <benchmark/benchmark.h>

namespace
{

constexpr int32_t Activities = 40;
constexpr int32_t Goals = 20;

// Two tables and the matching records are built side by side, so that each activity id and goal id
// in a record has its row. The static helpers work on the client's singletons, and therefore need
// a living BusyServer.
class BusyServer : public PlayerTest
{
public:
    BusyServer()
    {
        std::string rows = "key,Remarks,id,icon,title,titleBG,startTimeStr,endTimeStr,bg,bgTitle\n";
        std::string goals = "key,Remarks,parentCfg,id,subTitle,awardCount,awardGift\n";
        std::vector<Record> records{Base("me", 100001, 90, 7)};
        for (int32_t i = 0; i < Activities; ++i)
        {
            const int32_t id = 2000 + i;
            rows += fmt::format("{0},,{0},star,活动{0},说明,202001010000,209901010000,Activity/head_red,活动\n", id);
            std::string list;
            // The goal ids follow from the activity id: activity 2003 owns 200300 to 200319. With
            // more than 100 goals the ranges of neighbours would overlap.
            for (int32_t goal = id * 100; goal < id * 100 + Goals; ++goal)
            {
                // The doubled braces leave a literal {0} in the subtitle. The gift varies with the
                // goal: 200000 % 3 is 2, which gives activity_13.
                goals += fmt::format("{0},,{1},{0},目标{{0}},10,activity_{2}\n", goal, id, 11 + goal % 3);
                list += fmt::format(R"({}{{"cfgId":"{}"}})", list.empty() ? "" : ",", goal);
            }
            records.push_back(
                {DataSyn::ActivityCountType,
                 fmt::format(R"({{"id":"{0}","cfgId":"{0}","count":{1},"subItemList":[{2}]}})", id, i, list), 1,
                 DataSyn::ADD_SINGLE});
        }
        // Both tables go in before the records whose cfgId refers to them.
        PushTable("ActivityCountTypeCfg.csv", rows);
        PushTable("ActivityCountTypeSubCfg.csv", goals);
        Sync(records);
    }
    void TestBody() override {}
    using PlayerTest::Step;

    static void Open()
    {
        ActivityMainLogic::Show("2003");
        Step();
    }
    static void Choose(size_t place)
    {
        // The item is taken by its place in the holder's list; at() throws when there is no such
        // place.
        const std::shared_ptr<IActivityItem> item = ActivityCountTypeItemHolder::Instance().GetItemList().at(place);
        UIEventMgr::Raise(ActivitySelectEvent::Select, item);
        Step();
    }
    /// What isn't shown costs nothing, and would look fast.
    static void CheckGoals(benchmark::State& state)
    {
        const auto* const list = engine::SceneObject::Find("Part_SubItemContainer(Clone)/offset/ScrollView/Grid");
        // The list may be missing altogether, so that is tested before its children are counted.
        if (!list || list->Children().size() < Goals)
        {
            state.SkipWithError("the centre shows no goals");
        }
    }
};

} // namespace

static void OpenTheCentre(benchmark::State& state)
{
    const BusyServer server;
    for (auto _ : state)
    {
        state.PauseTiming();
        UIManager::Instance().DestroyView(ActivityMainView::Id); // the first opening takes longest
        // The frame after the destruction runs while the timer is stopped, so only the opening and
        // its own frame are measured.
        BusyServer::Step();
        state.ResumeTiming();
        BusyServer::Open();
    }
    BusyServer::CheckGoals(state);
}
BENCHMARK(OpenTheCentre)->Unit(benchmark::kMillisecond);

static void ShowATabAgain(benchmark::State& state)
{
    const BusyServer server;
    BusyServer::Open();
    size_t place = 0;
    for (auto _ : state)
    {
        // Alternates between 1 and 0, so each iteration really changes the tab; choosing the same
        // one again would measure something else.
        place = 1 - place;
        BusyServer::Choose(place);
    }
    BusyServer::CheckGoals(state);
}
BENCHMARK(ShowATabAgain)->Unit(benchmark::kMillisecond);

static void AskWhetherAnythingIsOpen(benchmark::State& state)
{
    const BusyServer server;
    for (auto _ : state)
    {
        // The answer is used for nothing else, so without this the compiler might drop the work.
        benchmark::DoNotOptimize(ActivityMainLogic::CheckHasActivityOpen());
    }
}
BENCHMARK(AskWhetherAnythingIsOpen)->Unit(benchmark::kMicrosecond);

static void AFrameOfTheCentre(benchmark::State& state, bool isDrawn)
{
    const BusyServer server;
    BusyServer::Open();
    engine::Display::Picture(); // opens what it draws on
    for (auto _ : state)
    {
        BusyServer::Step();
        // The step is measured in both variants, so the difference between their times is the cost
        // of the picture.
        if (isDrawn)
        {
            benchmark::DoNotOptimize(engine::Display::Picture());
        }
    }
    // Checked once after the loop, outside the measured time.
    BusyServer::CheckGoals(state);
}
BENCHMARK_CAPTURE(AFrameOfTheCentre, WithoutDrawing, false)->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(AFrameOfTheCentre, WithDrawing, true)->Unit(benchmark::kMillisecond);

BENCHMARK_MAIN();
