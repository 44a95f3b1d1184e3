/*
 * Routes synchronised TASK_DATA to TaskItemHolder, through the function that WrapSynFunc makes for
 * it.
 */
#include "welfare/tasks/NetMsg_Task.h"

#include "net/NetMsg_Data_Syn.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "welfare/tasks/TaskItemHolder.h"

void NetMsg_Task::Init()
{
    NetMsg_Data_Syn::AddDataSyn(DataSyn::TASK_DATA, DataSynHelper::WrapSynFunc<TaskItemHolder>());
}
