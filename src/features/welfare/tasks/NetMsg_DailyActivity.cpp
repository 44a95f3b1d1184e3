/*
 * Exchanges the daily tasks with the server under a single message id, for the list as well as for
 * claims. A direct reply and a push end in the same functions: the list in DailyActivityMgr is
 * replaced and the open views are refreshed, and after a claim the reward or a failure tip
 * follows. Pushes are heard only once Init has run, while replies to the two Send methods don't
 * depend on it.
 */
#include "welfare/tasks/NetMsg_DailyActivity.h"

#include "net/MessageMonitor.h"
#include "net/RequestSender.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/Task/Task.pb.h"
#include "protocol/TaskService/TaskService.pb.h"
#include "ui/UIMsgTips.h"
#include "welfare/tasks/DailyActivityCfg.h"
#include "welfare/tasks/DailyActivityLogic.h"
#include "welfare/tasks/DailyActivityMgr.h"
#include "welfare/tasks/TaskRewards.h"
#include "welfare/tasks/TaskView.h"

using namespace TaskService;

namespace
{

void TakeList(const MsgTaskResponse& message)
{
    NetMsg_DailyActivity::OnTaskList(message);
}

// The list is taken whatever the result, so the reply to a refused claim must carry the tasks as
// well. It goes first, so that the rows are up to date when the reward is shown.
void TakeClaim(const MsgTaskResponse& message)
{
    NetMsg_DailyActivity::OnTaskList(message);
    NetMsg_DailyActivity::OnTaskFinish(message);
}

void Send(const MsgTaskRequest& request, void (*take)(const MsgTaskResponse&))
{
    RequestSender::SendMessage<MsgTaskResponse>(MsgDef::MSG_DAILY_ACTIVITY, request,
                                                [take](const std::shared_ptr<MsgTaskResponse>& reply)
                                                {
                                                    // Without a reply nothing changes: the old list
                                                    // stays and no tip appears.
                                                    if (reply)
                                                    {
                                                        take(*reply);
                                                    }
                                                });
}

void OnDailyPush(int32_t, std::string_view message)
{
    if (const auto push = ProtobufHelper::DeSerialize<MsgTaskResponse>(message))
    {
        // Any type but Task_Finish is treated as a plain list, so no reward or failure is shown
        // for it.
        push->responsetype() == Task_Finish ? TakeClaim(*push) : TakeList(*push);
    }
}

} // namespace

void NetMsg_DailyActivity::Init()
{
    MessageMonitor::AddMessageEvent(MsgDef::MSG_DAILY_ACTIVITY, OnDailyPush);
}

void NetMsg_DailyActivity::SendGetTaskList()
{
    MsgTaskRequest request;
    request.set_requesttype(Task_List);
    Send(request, TakeList);
}

void NetMsg_DailyActivity::SendTaskFinish(int32_t taskId)
{
    MsgTaskRequest request;
    request.set_requesttype(Task_Finish);
    request.set_taskid(taskId);
    Send(request, TakeClaim);
}

void NetMsg_DailyActivity::OnTaskList(const MsgTaskResponse& reply)
{
    DailyActivityMgr::Tasks tasks;
    for (const TaskInfo& task : reply.tasklist())
    {
        // Each task is copied, so the list stays valid after the reply is gone.
        tasks.push_back(std::make_shared<const TaskInfo>(task));
    }
    // Must come before the two refreshes below, since rows read their tasks from the manager.
    DailyActivityMgr::Instance().SetAllTask(std::move(tasks));
    TaskView::UpdateView(Task::DAILY);
    DailyActivityLogic::ShowTaskList();
}

void NetMsg_DailyActivity::OnTaskFinish(const MsgTaskResponse& reply)
{
    if (reply.resulttype() != SUCCESS)
    {
        return UIMsgTips::Show(TextKey::TaskRewardFailed);
    }
    // The reply names the task by its id alone, and the reward shown is read from the table. If
    // the table lacks the task, no reward view opens.
    if (const auto row = DailyActivityCfgHelper::GetTaskCfgById(reply.taskid()))
    {
        ShowRewardLogic::ShowRewardView(ShowRewardLogic::RewardID::Daily, TaskRewards::Of(*row),
                                        {.isButtonShow = true,
                                         .clickShowTip = true,
                                         .titleArr = {row->title},
                                         .showTip = true,
                                         .showAtOnce = false});
    }
}
