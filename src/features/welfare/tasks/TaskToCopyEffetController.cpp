/*
 * Remembers the target level of a copy or elite copy task until FinishEffect clears it.
 */
#include "welfare/tasks/TaskToCopyEffetController.h"

#include "tables/task/taskCfg.h"
#include "util/Numbers.h"
#include "welfare/tasks/TaskItemHolder.h"

void TaskToCopyEffetController::ShowEffect(const TaskItem& task)
{
    const auto row = task.cfg();
    // A missing row gives None, so finishParam below is read only from a row that exists.
    const eTaskFinishDef finish = row ? static_cast<eTaskFinishDef>(row->finishType) : eTaskFinishDef::None;
    if (finish == eTaskFinishDef::Finish_Copy || finish == eTaskFinishDef::Finish_Elite_Copy)
    {
        m_targetCopyId = ParseInt(row->finishParam);
    }
}
