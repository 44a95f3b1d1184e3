/*
 * Routes the server's FIX_NORM_EQUIP data into the holder singleton, through the wrapper that
 * DataSynHelper makes for it.
 */
#include "equipment/NetMsg_FixEquip.h"

#include "equipment/FixNormEquipDataItemHolder.h"
#include "net/DataSynHelper.h"
#include "net/NetMsg_Data_Syn.h"
#include "protocol/DataSyn/DataSyn.pb.h"

void NetMsg_FixEquip::Init()
{
    NetMsg_Data_Syn::AddDataSyn(DataSyn::FIX_NORM_EQUIP, DataSynHelper::WrapSynFunc<FixNormEquipDataItemHolder>());
}
