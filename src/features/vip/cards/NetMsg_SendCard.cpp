/*
 * Ties the friends' month card records to the server's data sync and requests them as a charge
 * message. The callback gets no data; whoever needs the records reads them from
 * FriendMonthCardInfoHolder.
 */
#include "vip/cards/NetMsg_SendCard.h"

#include "net/NetMsg_Data_Syn.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/chargeProto/chargeProto.pb.h"
#include "startup/charge/NetMsg_Charge.h"
#include "vip/cards/FriendMonthCardInfo.h"

void NetMsg_SendCard::Init()
{
    NetMsg_Data_Syn::AddDataSyn(DataSyn::FriendMonthCardInfo, DataSynHelper::WrapSynFunc<FriendMonthCardInfoHolder>());
}

void NetMsg_SendCard::SendGetFriendList(std::function<void()> success)
{
    NetMsg_Charge::Request request;
    request.set_reqtype(chargeProto::GetFriendMonthCardInfo);
    NetMsg_Charge::Send(request, std::move(success));
}
