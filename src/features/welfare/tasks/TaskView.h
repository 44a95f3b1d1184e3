#pragma once

#include "ui/ListView.h"
#include "ui/UIBaseView.h"

#include <cstdint>
#include <memory>
#include <vector>

namespace Task
{
enum OneKeyRewardType : int;
}
struct TaskItem;

/// The window of all tasks: a tab with those of the day, and one with the main ones. Others open it by TaskView::Show.
class TaskView : public UIBaseView, public ListViewInterface
{
    COMPONENT(TaskView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::Task;

    /// Opens it, and asks the server for the tasks of the day.
    static TaskView* Show();
    /// Turns an open window to a tab, DAILY or TASK, and shows what is new there.
    static void UpdateView(Task::OneKeyRewardType tab);
    /// Shows what a main task has paid.
    static void RewardSucceed(int32_t taskId);

    void SetViewTypeAndUpdate(Task::OneKeyRewardType tab);

private:
    void InitViewProperty() override;
    void OnBindViewElements() override;
    void OnShowView() override;

    uint32_t CountOfRows(ListView& list) override;
    float SpacingForRow(ListView& list, int32_t row) override;
    std::shared_ptr<Cell> CellForRow(ListView& list, int32_t row) override;

    bool HasReward() const;
    void ClickTab(Task::OneKeyRewardType tab);
    Task::OneKeyRewardType Tab() const;
    void ClickFastGet();
    void UpdateList();
    void ShowRedPoints() const;

    bool m_isDaily = true;                              // the tab
    std::vector<std::shared_ptr<TaskItem>> m_mainTasks; // as they stand in the list
};
