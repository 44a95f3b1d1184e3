/*
 * Tells whether a main task, named by its id as text, is done, with its reward taken or not.
 */
#include "welfare/tasks/TaskMgr.h"

#include "util/Numbers.h"
#include "welfare/tasks/TaskItemHolder.h"

bool TaskMgr::isTaskComplete(const std::string& task)
{
    const std::optional<int32_t> id = TryParseInt(task);
    const std::shared_ptr<TaskItem> found = id ? TaskItemHolder::Instance().Find(*id) : nullptr;
    // Text that isn't a number and a task that isn't held both count as not complete.
    return found && found->drawState != TaskState::Undone;
}
