/*
 * Keeps the daily tasks sorted from the moment they arrive, so that readers can take them by
 * index.
 */
#include "welfare/tasks/DailyActivityMgr.h"

#include "protocol/TaskService/TaskService.pb.h"
#include "welfare/tasks/DailyActivityCfg.h"

#include <algorithm>
#include <tuple>

namespace
{

bool IsDone(const std::shared_ptr<const TaskService::TaskInfo>& task)
{
    return task->cangetreward() == 1;
}

} // namespace

void DailyActivityMgr::SetAllTask(Tasks tasks)
{
    const auto place = [](const auto& task)
    {
        const auto row = DailyActivityCfgHelper::GetTaskCfgById(task->taskid());
        // False sorts before true, so a done task with sortNum 9 still precedes an undone one with
        // 1.
        return std::tuple(!IsDone(task), !row, row ? row->sortNum : 0); // one that the table lacks comes last
    };
    // Stable, so tasks with equal places keep the server's order.
    std::ranges::stable_sort(tasks, {}, place);
    m_taskList = std::move(tasks);
}

int32_t DailyActivityMgr::getTaskNum(int32_t) const
{
    return static_cast<int32_t>(m_taskList.size());
}

bool DailyActivityMgr::isRed() const
{
    return std::ranges::any_of(m_taskList, IsDone);
}
