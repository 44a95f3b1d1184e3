/*
 * Registers StoreItemHolder as the receiver of synchronised store data.
 */
#include "shop/NetMsg_Store.h"

#include "net/NetMsg_Data_Syn.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "shop/StoreItemHolder.h"

void NetMsg_Store::Init()
{
    NetMsg_Data_Syn::AddDataSyn(DataSyn::Store_Data, DataSynHelper::WrapSynFunc<StoreItemHolder>());
}
