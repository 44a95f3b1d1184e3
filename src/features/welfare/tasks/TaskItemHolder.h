#pragma once

#include "core/PSingleton.h"
#include "net/SynMapHolder.h"

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

namespace CONFIG_task
{
struct taskCfg;
}

enum class TaskState : int32_t
{
    Undone,
    CanAward, // done, with its reward to be taken
    Awarded,
};
ENUM_NAMES(TaskState, Undone, CanAward, Awarded)

/// One of the main tasks and how far the player has come with it.
struct TaskItem
{
    std::string id;
    std::string userId;
    int32_t taskId = 0;     // its row in the task table
    int32_t finishType = 0; // eTaskFinishDef
    int32_t superType = 0;
    TaskState drawState{};
    int32_t curProgress = 0;
    int32_t totalProgress = 0;

    /// Its row; none when the table lacks it.
    std::shared_ptr<const CONFIG_task::taskCfg> cfg() const;
};
RECORD_FIELDS(TaskItem, id, userId, taskId, finishType, superType, drawState, curProgress, totalProgress)

/// The player's main tasks, those too whose reward he has taken.
class TaskItemHolder : public SynMapHolder<TaskItem>, public PSingleton<TaskItemHolder>
{
public:
    TaskItemHolder() : SynMapHolder("taskId") {}

    /// As the task window shows them: rewards to be taken first, then what is to be done, and what is over last.
    std::vector<std::shared_ptr<TaskItem>> getItemList() const;
};
