/*
 * Shows daily and main tasks in one window, with m_isDaily choosing the source of the rows, the
 * badge-like state of the fast-get button and the kind of reward request. Each change of tab ends
 * in UpdateList, which settles the tab, takes the main tasks anew, redraws the buttons and then
 * refreshes the list. The list calls back into CountOfRows and CellForRow, which read the same
 * m_isDaily and m_mainTasks, so both must be set before the refresh. Daily tasks aren't held here
 * but read from DailyActivityMgr each time.
 */
#include "welfare/tasks/TaskView.h"

#include "core/ScriptOverride.h"
#include "engine/ui/Button.h"
#include "maincity/MainViewDataMgr.h"
#include "navigation/RedPointManager.h"
#include "playerdata/OpenLevelLimitHelper.h"
#include "protocol/Task/Task.pb.h"
#include "tables/PublicData/PublicDataCfgHelper.h"
#include "tables/task/taskCfg.h"
#include "ui/UIManager.h"
#include "ui/UIMsgTips.h"
#include "ui/UIPoolManager.h"
#include "welfare/tasks/DailyActivityMgr.h"
#include "welfare/tasks/DailyTaskItem.h"
#include "welfare/tasks/NetMsg_DailyActivity.h"
#include "welfare/tasks/NetMsg_OneKeyReward.h"
#include "welfare/tasks/OneKeyButton.h"
#include "welfare/tasks/PartTaskItem.h"
#include "welfare/tasks/TaskItemHolder.h"
#include "welfare/tasks/TaskRewards.h"
#include "welfare/tasks/TaskToCopyEffetController.h"

#include <algorithm>

COMPONENT_TYPE(TaskView) {}

// --- for others

TaskView* TaskView::Show()
{
    SCRIPT_OVERRIDE_RESULT("TaskView", "Show");
    UIManager& views = UIManager::Instance();
    // A window already on screen is used as it is, so its chosen tab stays.
    TaskView* const view = views.IsOnShowing(Id) ? views.GetView<TaskView>() : views.ShowView<TaskView>();
    // The window is up before this request goes out, so it first draws the daily tasks already
    // held.
    NetMsg_DailyActivity::SendGetTaskList();
    return view;
}

void TaskView::UpdateView(Task::OneKeyRewardType tab)
{
    const bool isAnyWindow = tab == Task::DAILY; // for scripts: not only one that TaskView::Show has opened
    SCRIPT_OVERRIDE("TaskView", "UpdateView", tab, isAnyWindow);
    UIManager& views = UIManager::Instance();
    if (views.IsOnShowing(Id))
    {
        views.GetView<TaskView>()->SetViewTypeAndUpdate(tab);
    }
}

void TaskView::RewardSucceed(int32_t taskId)
{
    SCRIPT_OVERRIDE("TaskView", "RewardSucceed", taskId);
    const auto row = CONFIG_task::taskCfg::GetByKey(std::to_string(taskId));
    // The reward is shown only while there is a TaskView to go with it; an unknown task id shows
    // nothing.
    if (row && UIManager::Instance().GetView<TaskView>())
    {
        ShowRewardLogic::ShowRewardView(
            ShowRewardLogic::RewardID::Task, TaskRewards::Of(*row),
            {.isButtonShow = true, .clickShowTip = true, .titleArr = {row->title}, .showTip = true});
    }
}

// --- the window

void TaskView::InitViewProperty()
{
    SetNormalViewProperty();
    Property().mutexViewList = UIMainView::MainViewDataMgr::MainSlideMutexViewIds();
}

void TaskView::OnBindViewElements()
{
    Find<ListView>("ListView")->Init(*this);
    OnClick("BtnBack",
            [this]
            {
                // Puts the tab back to its default, so that this window starts on the daily tasks
                // if it is shown again.
                m_isDaily = true;
                Close();
            });
    OnClick("BtnFastGet", [this] { ClickFastGet(); });
    OnClick("BtnTask", [this] { ClickTab(Task::TASK); });
    OnClick("BtnDaily", [this] { ClickTab(Task::DAILY); });
}

void TaskView::OnShowView()
{
    // Once the player is back at his tasks, the map needs no mark for the level he was sent to.
    TaskToCopyEffetController::Instance().FinishEffect();
    ShowRedPoints();
    UpdateList();
}

void TaskView::ShowRedPoints() const
{
    const std::pair<RedPointType, const char*> points[] = {{RedPointType::HOME_WINDOW_DAILY, "BtnDaily/HotPoint"},
                                                           {RedPointType::HOME_WINDOW_TASK, "BtnTask/HotPoint"}};
    for (const auto& [type, path] : points)
    {
        SceneObject* const badge = Find(path);
        // The badge is captured by value, because the loop variable is gone by the time a red
        // point event calls this.
        RedPointManager::Instance().AddRedPointEvent(
            type, badge, [badge](const RedPointNode& node) { badge->SetActive(node.IsShow()); });
    }
}

Task::OneKeyRewardType TaskView::Tab() const
{
    return m_isDaily ? Task::DAILY : Task::TASK;
}

void TaskView::ClickTab(Task::OneKeyRewardType tab)
{
    // A click on the tab already shown does nothing. For a closed daily tab the check with true
    // also tells the player why, and the current tab stays.
    if (tab != Tab() && (tab != Task::DAILY || OpenLevelLimitHelper::CheckOpenIsTips(eOpenLevelType::DAILY, true)))
    {
        SetViewTypeAndUpdate(tab);
    }
}

void TaskView::SetViewTypeAndUpdate(Task::OneKeyRewardType tab)
{
    m_isDaily = tab == Task::DAILY;
    UpdateList();
}

void TaskView::UpdateList()
{
    // Falls back to the main tasks while the daily ones are closed, this time without a tip, since
    // the player may not have asked for them. It has to come first, as all the steps below read
    // m_isDaily.
    m_isDaily = m_isDaily && OpenLevelLimitHelper::CheckOpenIsTips(eOpenLevelType::DAILY, false);
    // Rows are looked up by index in this copy, so the order stays fixed between refreshes even if
    // the holder's list changes.
    m_mainTasks = TaskItemHolder::Instance().getItemList();
    Find("Finished")->SetActive(m_isDaily && DailyActivityMgr::Instance().AllTask().empty());
    for (const auto& [button, isChosen] : {std::pair("BtnDaily", m_isDaily), std::pair("BtnTask", !m_isDaily)})
    {
        Find(std::string(button) + "/Light")->SetActive(isChosen);
        Find(std::string(button) + "/Normal")->SetActive(!isChosen);
    }
    OneKeyButton::Show(*Find<Button>("BtnFastGet"),
                       m_isDaily ? PublicData::ONEKEYREWARD_DAILY : PublicData::ONEKEYREWARD_TASK, HasReward());
    // Comes last: the list asks for its count and cells from the state set above.
    Find<ListView>("ListView")->Refresh(true);
}

bool TaskView::HasReward() const
{
    // Follows the tab: main tasks are searched for one in state CanAward, daily ones are answered
    // by their manager.
    return m_isDaily ? DailyActivityMgr::Instance().isRed()
                     : std::ranges::any_of(m_mainTasks,
                                           [](const auto& each) { return each->drawState == TaskState::CanAward; });
}

void TaskView::ClickFastGet()
{
    if (!HasReward())
    {
        return UIMsgTips::Show(TextKey::NoTaskRewards);
    }
    // The request covers the current tab only. The reply may come after the window has gone, so
    // the callback holds a Ref and tests it instead of keeping a bare this.
    NetMsg_OneKeyReward::SendOneKeyRewardMsg(Tab(),
                                             [view = Ref<TaskView>(this)]
                                             {
                                                 if (view)
                                                 {
                                                     view->UpdateList();
                                                 }
                                             });
}

// --- the list

uint32_t TaskView::CountOfRows(ListView&)
{
    return static_cast<uint32_t>(m_isDaily ? DailyActivityMgr::Instance().AllTask().size() : m_mainTasks.size());
}

float TaskView::SpacingForRow(ListView&, int32_t)
{
    // One height serves both tabs, so main task rows have to fit the height of a daily row.
    return DailyTaskItem::RowHeight;
}

std::shared_ptr<Cell> TaskView::CellForRow(ListView& list, int32_t row)
{
    if (m_isDaily)
    {
        return DailyTaskItem::CellFor(list, row, Id);
    }
    auto cell =
        list.GetCell("Part_Task", [] { return UIPoolManager::Instance().GetUITemplate(PartTaskItem::Path, Id); });
    if (cell)
    {
        // The cast needs a row from 0 up to, but not including, CountOfRows. GetOrAdd keeps one
        // PartTaskItem on a cell that is used again, and SetData gives it the new task.
        cell->Content()->GetOrAdd<PartTaskItem>()->SetData(m_mainTasks[static_cast<size_t>(row)]);
    }
    return cell;
}
