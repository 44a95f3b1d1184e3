/*
 * Registers QuestionListDataHolder as the receiver of the player's synchronised question list.
 */
#include "social/NetMsg_QuestionList.h"

#include "net/NetMsg_Data_Syn.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "social/QuestionListDataHolder.h"

void NetMsg_QuestionList::Init()
{
    NetMsg_Data_Syn::AddDataSyn(DataSyn::QuestionList, DataSynHelper::WrapSynFunc<QuestionListDataHolder>());
}
