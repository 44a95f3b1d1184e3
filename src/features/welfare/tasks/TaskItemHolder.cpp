/*
 * Puts the main tasks in the order of the task window and finds their table rows. getItemList
 * gives each task a sort key, sorts by it and returns the tasks alone in a new vector.
 */
#include "welfare/tasks/TaskItemHolder.h"

#include "core/GameDebug.h"
#include "tables/task/taskCfg.h"

#include <algorithm>
#include <tuple>

namespace
{

int32_t PlaceOf(TaskState state)
{
    switch (state)
    {
    case TaskState::CanAward:
        return 0;
    case TaskState::Undone:
        return 1;
    // Takes Awarded, and any state unknown here, to the end.
    default:
        return 2;
    }
}

struct Placed
{
    /// What is smaller stands further up; of equal states those that the table lacks come first.
    using Place = std::tuple<int32_t, bool, int64_t, int32_t>;
    Place place;
    std::shared_ptr<TaskItem> task;
};

Placed Place(const std::shared_ptr<TaskItem>& task)
{
    const auto row = task->cfg();
    if (!row)
    {
        GameDebug::LogError("任务排序，找不到目标任务配置内容！任务id" + std::to_string(task->taskId));
    }
    // sortId is negated so that the larger stands first: 50 and 20 become -50 and -20. Widening it
    // beforehand keeps the negation from overflowing. Equal ones go by rising taskId.
    return {{PlaceOf(task->drawState), row != nullptr, row ? -int64_t{row->sortId} : 0, task->taskId}, task};
}

} // namespace

std::shared_ptr<const CONFIG_task::taskCfg> TaskItem::cfg() const
{
    return CONFIG_task::taskCfg::GetByKey(std::to_string(taskId));
}

std::vector<std::shared_ptr<TaskItem>> TaskItemHolder::getItemList() const
{
    std::vector<Placed> placed;
    for (const auto& task : All())
    {
        // The key is built once per task, so the table lookup and its error line aren't repeated
        // for each comparison.
        placed.push_back(Place(task));
    }
    std::ranges::sort(placed, {}, &Placed::place);
    std::vector<std::shared_ptr<TaskItem>> tasks;
    for (Placed& each : placed)
    {
        tasks.push_back(std::move(each.task));
    }
    return tasks;
}
