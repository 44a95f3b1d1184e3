#pragma once

#include "engine/scene/Component.h"

#include <memory>

struct TaskItem;

/// The row of a main task.
class PartTaskItem : public engine::Component
{
    COMPONENT(PartTaskItem, engine::Component)

public:
    static constexpr const char* Path = "Assets/Prefab/UI/MainCity/Task/Part_TaskItem.prefab";

    /// What the row shows stays when the table lacks the task.
    void SetData(const std::shared_ptr<TaskItem>& task);

private:
    void OnWake() override;
    void ShowState() const;
    void TakeReward() const;
    /// To the level of the campaign that the task asks for.
    void GoToLevel() const;

    std::shared_ptr<TaskItem> m_task;
};
