/*
 * Registers the holders that receive synchronised data about power and the user's global hero
 * data, each under its own DataSyn type.
 */
#include "shop/NetMsg_Main.h"

#include "net/NetMsg_Data_Syn.h"
#include "playerdata/PowerInfoHolder.h"
#include "playerdata/QVUserHeroGlobalDataHolder.h"
#include "protocol/DataSyn/DataSyn.pb.h"

void NetMsg_Main::Init()
{
    NetMsg_Data_Syn::AddDataSyn(DataSyn::POWER_INFO, DataSynHelper::WrapSynFunc<PowerInfoHolder>());
    NetMsg_Data_Syn::AddDataSyn(DataSyn::USER_GLOBAL_DATA_SYN,
                                DataSynHelper::WrapSynFunc<QVUserHeroGlobalDataHolder>());
}
