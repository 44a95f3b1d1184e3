#pragma once

#include "core/PSingleton.h"

#include <cstdint>
#include <memory>
#include <vector>

namespace TaskService
{
class TaskInfo;
}

/// The tasks of the day that the player hasn't been paid for yet, as the server listed them last.
class DailyActivityMgr : public PSingleton<DailyActivityMgr>
{
public:
    using Tasks = std::vector<std::shared_ptr<const TaskService::TaskInfo>>;

    /// Rewards to be taken come first.
    const Tasks& AllTask() const { return m_taskList; }
    void SetAllTask(Tasks tasks);

    /// Of all kinds, whichever is asked for.
    int32_t getTaskNum(int32_t kind) const;
    /// There is a reward to be taken.
    bool isRed() const;

private:
    Tasks m_taskList;
};
