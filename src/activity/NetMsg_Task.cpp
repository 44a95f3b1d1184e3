/*
 * Routes the server's synchronised task data into TaskItemHolder, which keys it by taskId.
 */
#include "activity/NetMsg_Task.h"

#include "activity/TaskItemHolder.h"
#include "net/NetMsg_Data_Syn.h"
#include "protocol/DataSyn/DataSyn.pb.h"

void NetMsg_Task::Init()
{
    NetMsg_Data_Syn::AddDataSyn(DataSyn::TASK_DATA, DataSynHelper::WrapSynFunc<TaskItemHolder>());
}
