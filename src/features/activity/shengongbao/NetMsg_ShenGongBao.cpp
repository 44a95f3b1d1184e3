/*
 * Sets the command number for the ladder's messages and hands its synced records to
 * ShenGongBaoHolder.
 */
#include "activity/shengongbao/NetMsg_ShenGongBao.h"

#include "activity/shengongbao/ShenGongBaoItem.h"
#include "net/NetMsg_Data_Syn.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"

const int32_t NetMsg_ShenGongBao::command = MsgDef::MSG_ACTIVITY_EVILBAO;

void NetMsg_ShenGongBao::Init()
{
    NetMsg_Data_Syn::AddDataSyn(DataSyn::ActivityEvilBaoArrive, DataSynHelper::WrapSynFunc<ShenGongBaoHolder>());
}
