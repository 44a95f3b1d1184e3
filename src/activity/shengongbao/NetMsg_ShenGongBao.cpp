/*
 * Connects the ladder of rewards with the network. Init routes the synchronised records into
 * ShenGongBaoHolder. A request starts in getCommonReqMsg, which sets its type alone, gets its
 * other fields from the caller and leaves through Send, which adds message id and reply type.
 */
#include "activity/shengongbao/NetMsg_ShenGongBao.h"

#include "activity/centre/ActivityRequest.h"
#include "activity/shengongbao/ShenGongBaoItem.h"
#include "net/NetMsg_Data_Syn.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/activityEvilBaoArrive/activityEvilBaoArrive.pb.h"

void NetMsg_ShenGongBao::Init()
{
    NetMsg_Data_Syn::AddDataSyn(DataSyn::ActivityEvilBaoArrive, DataSynHelper::WrapSynFunc<ShenGongBaoHolder>());
}

NetMsg_ShenGongBao::Request NetMsg_ShenGongBao::getCommonReqMsg(int32_t reqType)
{
    Request request;
    request.set_reqtype(reqType);
    return request;
}

void NetMsg_ShenGongBao::Send(const Request& msg, std::function<void(const Reply&)> success,
                              std::function<void(int32_t, const std::string&)> failed)
{
    SendActivityRequest<Reply>(MsgDef::MSG_ACTIVITY_EVILBAO, msg, std::move(success), std::move(failed));
}
