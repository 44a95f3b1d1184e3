#pragma once

#include "core/PSingleton.h"

#include <cstdint>

struct TaskItem;

/// The level of the campaign to which a task has sent the player; the map marks it.
class TaskToCopyEffetController : public PSingleton<TaskToCopyEffetController>
{
public:
    /// For a task that asks for a level; others change nothing.
    void ShowEffect(const TaskItem& task);
    void FinishEffect() { m_targetCopyId = 0; }
    bool ShouldShowEffect(int32_t levelId) const { return m_targetCopyId != 0 && m_targetCopyId == levelId; }

private:
    int32_t m_targetCopyId = 0; // 0: none
};
