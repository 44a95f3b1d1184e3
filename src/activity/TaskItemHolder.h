#pragma once

#include "core/PSingleton.h"
#include "net/SynMapHolder.h"

#include <cstdint>
#include <string>

/// One of the main tasks and how far the player has come with it.
struct TaskItem
{
    std::string id;
    std::string userId;
    int32_t taskId = 0;     // its row in the task table
    int32_t finishType = 0; // what completes it
    int32_t superType = 0;
    int32_t drawState = 0; // 0 not done, 1 with its reward to be taken, 2 taken
    int32_t curProgress = 0;
    int32_t totalProgress = 0;
};
RECORD_FIELDS(TaskItem, id, userId, taskId, finishType, superType, drawState, curProgress, totalProgress)

class TaskItemHolder : public SynMapHolder<TaskItem>, public PSingleton<TaskItemHolder>
{
public:
    TaskItemHolder() : SynMapHolder("taskId") {}
};
