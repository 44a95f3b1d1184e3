// 200 main tasks and 40 of the day. The window opens in under 20 ms, and a claim redraws it in under 3 ms, each with
// the frame that lays it out.

#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/TaskService/TaskService.pb.h"
#include "support/PlayerTest.h"
#include "tables/task/taskCfg.h"
#include "ui/ListView.h"
#include "welfare/tasks/NetMsg_DailyActivity.h"
#include "welfare/tasks/TaskView.h"

#include <benchmark/benchmark.h>
#include <fmt/format.h>

namespace
{

// Replaces the task table with one of its own, and takes it away again when destroyed.
class ManyTasks : public PlayerTest
{
public:
    ManyTasks()
    {
        // The header names sixteen columns, and each row below must fill as many.
        std::string table = "key,remark,id,title,icon,desc,sortId,quality,preTask,openLevel,superType,finishType,"
                            "finishParam,reward,achievementPoint,skip\n";
        std::vector<Record> records{Base("me", 100001, 90, 7)};
        for (int32_t id = 1; id <= 200; ++id)
        {
            // The sort id mixes the order: task 15 gets 105 % 100 = 5 and so sorts before task 1
            // with 7. Tasks 100 apart share a sort id. The reward is quoted because it contains a
            // comma.
            table +=
                fmt::format("{0},,{0},任务{0},Item/sword,通关,{1},1,0,1,1,10,110101,\"2_50,801001_3\",10,1_110101\n",
                            id, id * 7 % 100);
            records.push_back(MainTask(id, 0));
        }
        // The table is loaded before the records arrive, since they refer to its rows by id.
        CONFIG_task::taskCfg::Load(table);
        Sync(records);
        for (int32_t i = 0; i < 40; ++i)
        {
            auto& task = *daily.add_tasklist();
            // Ids run from 1 to 12 and then repeat, so place 12 is task 1 again. Every third place
            // can be claimed, 14 of the 40. As 12 is divisible by 3, these are always tasks 1, 4,
            // 7 and 10.
            task.set_taskid(i % 12 + 1); // the table has no more
            task.set_cangetreward(i % 3 == 0);
        }
        NetMsg_DailyActivity::OnTaskList(daily);
    }
    // The table is shared by the whole program and would otherwise outlive this object.
    ~ManyTasks() override { CONFIG_task::taskCfg::UnLoad(); }
    void TestBody() override {}
    using PlayerTest::Step;
    using PlayerTest::Sync;

    // One task as the server would sync it. Sending the same id with another state is how the
    // claim benchmark changes a row.
    static Record MainTask(int32_t id, int32_t state)
    {
        return {DataSyn::TASK_DATA, fmt::format(R"({{"taskId":{},"drawState":{},"totalProgress":5}})", id, state)};
    }
    static void CheckRows(benchmark::State& state)
    {
        // Looks at the cells the list shows, not at its data, so a window that drew nothing fails.
        const auto* const list = engine::SceneObject::Find("UI_Task/ListView");
        if (!list || list->Get<ListView>()->ShownCells().size() < 4)
        {
            state.SkipWithError("the window shows no tasks");
        }
    }

    // Kept after the constructor so that the daily benchmark can send the same list again.
    TaskService::MsgTaskResponse daily;
};

} // namespace

static void OpenTheTasks(benchmark::State& state)
{
    const ManyTasks tasks;
    for (auto _ : state)
    {
        state.PauseTiming();
        // Destroying the view and the frame after it stay outside the measured time.
        UIManager::Instance().DestroyView(ViewID::Task); // the first opening takes longest
        ManyTasks::Step();
        state.ResumeTiming();
        UIManager::Instance().ShowView<TaskView>();
        ManyTasks::Step();
    }
    ManyTasks::CheckRows(state);
}
BENCHMARK(OpenTheTasks)->Unit(benchmark::kMillisecond);

static void ClaimAMainTask(benchmark::State& state)
{
    const ManyTasks tasks;
    UIManager::Instance().ShowView<TaskView>();
    int32_t claims = 0;
    for (auto _ : state)
    {
        ++claims;
        // Goes round the 200 tasks and changes the state sent with each round, so no pass repeats
        // what a task already has. Passes 1 to 199 send 2 to tasks 2 to 200. Passes 200 to 399
        // send 1 to tasks 1 to 200, and pass 400 begins with 2 again.
        ManyTasks::Sync({ManyTasks::MainTask(claims % 200 + 1, claims / 200 % 2 == 0 ? 2 : 1)});
        ManyTasks::Step();
    }
    ManyTasks::CheckRows(state);
}
BENCHMARK(ClaimAMainTask)->Unit(benchmark::kMillisecond);

static void ClaimADailyTask(benchmark::State& state)
{
    const ManyTasks tasks;
    UIManager::Instance().ShowView<TaskView>();
    for (auto _ : state)
    {
        // The list is the same each time, so a pass costs the handling of a whole answer and the
        // frame after it, with no growth from pass to pass.
        NetMsg_DailyActivity::OnTaskList(tasks.daily);
        ManyTasks::Step();
    }
    ManyTasks::CheckRows(state);
}
BENCHMARK(ClaimADailyTask)->Unit(benchmark::kMillisecond);

BENCHMARK_MAIN();
