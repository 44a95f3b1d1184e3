/*
 * Connects two kinds of server message to their handlers: synchronised bond steps go to
 * MagicEquipFetterDataHolder, and activity notices to FetterActiveLogic.
 */
#include "hero/bonds/NetMsg_MagicEquipFetter.h"

#include "hero/bonds/FetterActiveLogic.h"
#include "hero/bonds/MagicEquipFetterDataHolder.h"
#include "net/MessageMonitor.h"
#include "net/NetMsg_Data_Syn.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"

void NetMsg_MagicEquipFetter::Init()
{
    NetMsg_Data_Syn::AddDataSyn(DataSyn::MAGICEQUIP_FETTER, DataSynHelper::WrapSynFunc<MagicEquipFetterDataHolder>());
    MessageMonitor::AddMessageEvent(MsgDef::MSG_FETTER_ACTIVITY_NOTIFY, FetterActiveLogic::ReceActiveDataFromeServer);
}
