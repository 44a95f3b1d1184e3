/*
 * Fills the row of a main task and answers the clicks on it. SetData keeps the task, and later
 * clicks read their state from that object. A click on the row claims the reward through
 * NetMsg_Task, and one on the skip button leads to a level of the campaign if that is open.
 */
#include "welfare/tasks/PartTaskItem.h"

#include "campaign/CopyDataMgr.h"
#include "campaign/MainCopyLogic.h"
#include "engine/ui/Pictures.h"
#include "tables/CellParsers.h"
#include "tables/chineseString/ChineseString.h"
#include "tables/task/taskCfg.h"
#include "ui/GameUtil.h"
#include "ui/SpriteUtil.h"
#include "ui/UIExtensions.h"
#include "ui/UIMsgTips.h"
#include "ui/UIUtility.h"
#include "util/Numbers.h"
#include "welfare/tasks/NetMsg_Task.h"
#include "welfare/tasks/TaskItemHolder.h"
#include "welfare/tasks/TaskRewards.h"
#include "welfare/tasks/TaskToCopyEffetController.h"

COMPONENT_TYPE(PartTaskItem) {}

using UIUtility::Find;

void PartTaskItem::OnWake()
{
    UIUtility::SetClick(*Owner(), "", [this] { TakeReward(); });
    UIUtility::SetClick(*Owner(), "TaskState/skipBtn", [this] { GoToLevel(); });
}

void PartTaskItem::SetData(const std::shared_ptr<TaskItem>& task)
{
    // Kept before the table is asked, because claiming needs the task alone. GoToLevel looks the
    // table row up again and does nothing without it.
    m_task = task;
    const auto row = task->cfg();
    if (!row)
    {
        return;
    }
    UIUtility::SetText(*Owner(), "title", row->title);
    UIUtility::SetText(*Owner(), "desc", row->desc);
    GameUtil::LoadHeadIcon(Find(*Owner(), "icon"), row->icon);
    Find<engine::Sprite>(*Owner(), "gezi")->SetSpriteName(SpriteUtil::GetGoodsQuality(row->quality));
    ShowState();
    TaskRewards::Show(*Find(*Owner(), "rewardList"), TaskRewards::Of(*row),
                      "Assets/Prefab/UI/MainCity/Task/Part_TaskItemReward.prefab", "count");
}

// Needs a task that the table knows, since cfg() is dereferenced below; SetData calls this only
// after it has checked that.
void PartTaskItem::ShowState() const
{
    const bool isUndone = m_task->drawState == TaskState::Undone;
    const bool isLevel = m_task->finishType == static_cast<int32_t>(eTaskFinishDef::Player_Level);
    UIUtility::SetText(*Owner(), "TaskState/curProgress",
                       std::to_string(m_task->curProgress) + "/" + std::to_string(m_task->totalProgress));
    // A task that asks for a player level shows no count, even while it's undone.
    Find(*Owner(), "TaskState/curProgress")->SetActive(isUndone && !isLevel);
    // Only an empty skip text hides the button; one that GoToLevel can't use still shows it.
    Find(*Owner(), "TaskState/skipBtn")->SetActive(isUndone && !m_task->cfg()->skip.empty());
    Find(*Owner(), "TaskState/finish")->SetActive(m_task->drawState == TaskState::CanAward);
    Find(*Owner(), "TaskState/taken")->SetActive(m_task->drawState == TaskState::Awarded);
}

void PartTaskItem::TakeReward() const
{
    // The whole row is clickable in every state, so clicks on undone or already rewarded tasks
    // have to be dropped here.
    if (m_task && m_task->drawState == TaskState::CanAward)
    {
        NetMsg_Task::SendGetReward(m_task->taskId);
    }
}

void PartTaskItem::GoToLevel() const
{
    constexpr int32_t ToCampaign = 1;
    const auto row = m_task ? m_task->cfg() : nullptr;
    const auto skip = row ? SplitCell(row->skip, '_') : std::vector<std::string_view>();
    // The text is a kind and a target: "1_205" leads to level 205. Another kind, or a text that
    // doesn't split into two parts, is ignored.
    if (skip.size() != 2 || ParseInt(skip[0]) != ToCampaign)
    {
        return;
    }
    const int32_t level = ParseInt(skip[1]);
    // Checked before the effect and the view, so a closed level gives a tip and the player stays
    // where he is.
    if (!CopyDataMgr::Instance().IsOpenLevel(level))
    {
        UIMsgTips::Show(ChineseCfgHelper::Instance().GetString("COPY_NOT_OPEN"));
        return;
    }
    TaskToCopyEffetController::Instance().ShowEffect(*m_task);
    MainCopyLogic::ShowViewWithID(level);
}
