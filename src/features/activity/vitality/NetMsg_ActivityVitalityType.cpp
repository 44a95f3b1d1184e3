/*
 * Ties the activity's message number to its command and, through Init, has synchronised data of
 * its type passed on to ActivityVitalityTypeItemHolder.
 */
#include "activity/vitality/NetMsg_ActivityVitalityType.h"

#include "activity/vitality/ActivityVitalityTypeItem.h"
#include "net/NetMsg_Data_Syn.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"

const int32_t NetMsg_ActivityVitalityType::command = MsgDef::MSG_ACTIVITY_VITALITY_TYPE;

void NetMsg_ActivityVitalityType::Init()
{
    NetMsg_Data_Syn::AddDataSyn(DataSyn::ActivityVitalityType,
                                DataSynHelper::WrapSynFunc<ActivityVitalityTypeItemHolder>());
}
