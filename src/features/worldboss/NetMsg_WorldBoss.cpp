#include "worldboss/NetMsg_WorldBoss.h"

#include "net/DataSynHelper.h"
#include "net/NetMsg_Data_Syn.h"
#include "net/RequestSender.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/WorldBoss/WorldBoss.pb.h"
#include "ui/UIMsgTips.h"
#include "worldboss/WBDataHolder.h"

using WorldBoss::CommonReqMsg;
using WorldBoss::CommonRspMsg;

namespace
{

using Reply = std::shared_ptr<CommonRspMsg>;

void SendBossRequest(const CommonReqMsg& message, std::function<void(const Reply&)> handle,
                     NetMsg_WorldBoss::FailCallback onFailure, bool background = false)
{
    RequestSender::SendMessage<CommonRspMsg>(MsgDef::MSG_WORLD_BOSS, message, std::move(handle), std::move(onFailure),
                                             background);
}

} // namespace

void NetMsg_WorldBoss::Init()
{
    NetMsg_Data_Syn::AddDataSyn(DataSyn::WB_DATA, DataSynHelper::WrapSynFunc<WBDataHolder>());
    NetMsg_Data_Syn::AddDataSyn(DataSyn::WB_RANK_DATA, DataSynHelper::WrapSynFunc<WBRankInfoHolder>());
    NetMsg_Data_Syn::AddDataSyn(DataSyn::WB_USER_DATA, DataSynHelper::WrapSynFunc<WBUserDataHolder>());
    NetMsg_Data_Syn::AddDataSyn(DataSyn::WB_Broatcast, DataSynHelper::WrapSynFunc<WBBroatCastDataHolder>());
}

CommonReqMsg NetMsg_WorldBoss::GetCommonReqMsg(WorldBoss::RequestType request)
{
    CommonReqMsg message;
    message.set_reqtype(request);
    message.set_wbuserdataversion(WBUserDataHolder::Instance().GetVersion());
    message.set_wbdataversion(WBDataHolder::Instance().GetVersion());
    return message;
}

void NetMsg_WorldBoss::Send(const CommonReqMsg& message, SuccessCallback onSuccess, FailCallback onFailure)
{
    const auto handle = [onSuccess = std::move(onSuccess)](const CommonRspMsg& reply)
    {
        if (reply.issuccess() && onSuccess)
        {
            onSuccess(reply);
        }
        else if (!reply.tipmsg().empty())
        {
            UIMsgTips::Show(reply.tipmsg());
        }
    };
    SendForAnyReply(message, handle, std::move(onFailure));
}

void NetMsg_WorldBoss::SendForAnyReply(const CommonReqMsg& message, SuccessCallback onReply, FailCallback onFailure)
{
    const auto handle = [onReply = std::move(onReply)](const Reply& reply)
    {
        if (reply)
        {
            onReply(*reply);
        }
    };
    SendBossRequest(message, handle, std::move(onFailure));
}

void NetMsg_WorldBoss::SendInBackgroud(const CommonReqMsg& message, SuccessCallback onSuccess, FailCallback onFailure)
{
    const auto handle = [onSuccess = std::move(onSuccess)](const Reply& reply)
    {
        if (reply && reply->issuccess() && onSuccess)
        {
            onSuccess(*reply);
        }
    };
    SendBossRequest(message, handle, std::move(onFailure), true);
}

void NetMsg_WorldBoss::SendWithoutReply(const CommonReqMsg& message)
{
    RequestSender::SendSingleMessage(MsgDef::MSG_WORLD_BOSS, message);
}

void NetMsg_WorldBoss::RequestUpdate(std::function<void()> onUpdated)
{
    const CommonReqMsg message = GetCommonReqMsg(WorldBoss::Enter);
    if (onUpdated)
    {
        SendInBackgroud(message, [onUpdated = std::move(onUpdated)](const auto&) { onUpdated(); });
    }
    else
    {
        SendWithoutReply(message);
    }
}
