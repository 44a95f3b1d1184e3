/*
 * Builds and fills the rows of a daily task list. CellFor takes a cell from the list and gives it
 * the task at the same index in DailyActivityMgr; SetData writes its texts, names and rewards, and
 * ShowState decides which part of the state area is seen. Clicks go to DailyActivityLogic, which
 * reads the task and the destination back from the object names, so these names are data and not
 * mere labels.
 */
#include "welfare/tasks/DailyTaskItem.h"

#include "protocol/TaskService/TaskService.pb.h"
#include "ui/GameUtil.h"
#include "ui/ListView.h"
#include "ui/UIExtensions.h"
#include "ui/UIPoolManager.h"
#include "ui/UIUtility.h"
#include "welfare/tasks/DailyActivityCfg.h"
#include "welfare/tasks/DailyActivityLogic.h"
#include "welfare/tasks/DailyActivityMgr.h"

COMPONENT_TYPE(DailyTaskItem) {}

using UIUtility::Find;

std::shared_ptr<Cell> DailyTaskItem::CellFor(ListView& list, int32_t row, ViewID view)
{
    auto cell = list.GetCell("Part_Daily",
                             [view] {
                                 return UIPoolManager::Instance().GetUITemplate(
                                     "Assets/Prefab/UI/MainCity/Daily/PART_taskItem.prefab", view);
                             });
    if (cell)
    {
        // at() throws for a row past the end, so the list's row count must come from the same
        // AllTask.
        const auto& task = DailyActivityMgr::Instance().AllTask().at(static_cast<size_t>(row));
        // A cell that already has the component is refilled and doesn't get a second one.
        cell->Content()->GetOrAdd<DailyTaskItem>()->SetData(DailyActivityCfgHelper::GetTaskCfgById(task->taskid()),
                                                            task);
    }
    return cell;
}

void DailyTaskItem::OnWake()
{
    // Has to run before the first SetData, which renames the button to a number and so breaks this
    // path.
    m_goButton = Find(*Owner(), "TaskState/button_goto/Button");
    UIUtility::SetClick(*Owner(), "", [this] { DailyActivityLogic::OnBtnTaskItemClick(*Owner()); });
    UIUtility::SetClick(*m_goButton, "", [this] { DailyActivityLogic::OnBtnGoClick(*m_goButton); });
}

void DailyTaskItem::SetData(const std::shared_ptr<const DailyActivityCfg>& cfg,
                            const std::shared_ptr<const TaskService::TaskInfo>& task)
{
    if (!cfg || !task)
    {
        return;
    }
    GameUtil::LoadHeadIcon(Find(*Owner(), "task_icon"), cfg->taskIcon);
    UIUtility::SetText(*Owner(), "Label_title", cfg->title);
    UIUtility::SetText(*Owner(), "Label_des", cfg->description);
    m_goButton->SetName(std::to_string(cfg->gotoType));
    // Written anew with each fill, since a reused cell would otherwise claim the task it showed
    // before.
    Owner()->SetName(std::to_string(cfg->id) + "_" + std::to_string(task->cangetreward()));
    DailyActivityLogic::ShowReward(cfg, *Find(*Owner(), "rewardList"));
    ShowState(*cfg, *task);
}

void DailyTaskItem::ShowState(const DailyActivityCfg& cfg, const TaskService::TaskInfo& task) const
{
    constexpr int32_t WithText = 1;
    constexpr int32_t WithProgress = 2;
    const bool isDone = task.cangetreward() == 1;
    const auto show = [this](const char* path, bool isShown) { Find(*Owner(), path)->SetActive(isShown); };
    show("TaskState/Sprite_finish", isDone);
    // A done task hides this and the next part; an undone one shows the part of its class, or
    // neither for a class other than 1 and 2.
    show("TaskState/state_des", !isDone && cfg.taskClassify == WithText);
    show("TaskState/button_goto", !isDone && cfg.taskClassify == WithProgress);
    // The condition is appended as the table has it: progress 2 and "5" give "2/5".
    UIUtility::SetText(*Owner(), "TaskState/button_goto/goto_des",
                       std::to_string(task.currentprogress()) + "/" + cfg.finishCondition);
    // Only the button goes, not the group around it, so a task that leads nowhere still shows its
    // progress.
    m_goButton->SetActive(cfg.gotoType != 0);
}
