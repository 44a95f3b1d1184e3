/*
 * Claims the rewards of main tasks and keeps the task view in step with their state. The answer to
 * a claim may come as a direct reply or as a push, and both end in TakeTaskReply. The state itself
 * travels apart from that, as sync data for TaskItemHolder, after which the view is updated. Init
 * connects the push and the sync.
 */
#include "welfare/tasks/NetMsg_Task.h"

#include "items/rewards/UIGetReward.h"
#include "net/MessageMonitor.h"
#include "net/NetMsg_Data_Syn.h"
#include "net/RequestSender.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/Task/Task.pb.h"
#include "ui/UIManager.h"
#include "ui/UIMsgTips.h"
#include "ui/UIWaiting.h"
#include "welfare/tasks/TaskItemHolder.h"
#include "welfare/tasks/TaskView.h"

using Task::TaskResponse;

namespace
{

void TakeTaskReply(const TaskResponse& message)
{
    // A failure without a text of its own passes silently. Any other result counts as success, but
    // only a GetReward answer has an effect.
    if (message.resluttype() == Task::FAIL)
    {
        if (message.has_reslutvalue())
        {
            UIMsgTips::Show(message.reslutvalue());
        }
    }
    else if (message.responsetype() == Task::GetReward)
    {
        TaskView::RewardSucceed(message.id());
    }
}

RemovalAction s_toWindow; // of this login

void OnTaskPush(int32_t, std::string_view message)
{
    // Both are closed before the message is read, so they go away even when it can't be parsed.
    UIWaiting::Close();
    UIManager::Instance().CloseView<UIGetReward>();
    if (const auto push = ProtobufHelper::DeSerialize<TaskResponse>(message))
    {
        TakeTaskReply(*push);
    }
}

} // namespace

void NetMsg_Task::Init()
{
    MessageMonitor::AddMessageEvent(MsgDef::MSG_TASK, OnTaskPush);
    NetMsg_Data_Syn::AddDataSyn(DataSyn::TASK_DATA, DataSynHelper::WrapSynFunc<TaskItemHolder>(),
                                "TaskItemHolder[SynTaskItem]");
    // Takes off the listener of the login before; otherwise each further login would add one more
    // update per sync. At the first login the action is still empty.
    s_toWindow();
    s_toWindow = DataSynHelper::WhenSynced<TaskItemHolder>([] { TaskView::UpdateView(Task::TASK); });
}

void NetMsg_Task::SendGetReward(int32_t taskId)
{
    Task::TaskRequest request;
    request.set_requesttype(Task::GetReward);
    request.set_id(taskId);
    RequestSender::SendMessage<TaskResponse>(MsgDef::MSG_TASK, request,
                                             [](const std::shared_ptr<TaskResponse>& reply)
                                             {
                                                 if (reply)
                                                 {
                                                     TakeTaskReply(*reply);
                                                 }
                                             });
}
