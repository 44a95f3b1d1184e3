/*
 * Sends the world boss requests and leads what the server pushes into the record holders. Init
 * ties four kinds of synced data to their holders and passes broadcasts on to WBFightHelper. A
 * request starts with GetCommonReqMsg, which stamps it with the versions held, and goes out by one
 * of the senders, which differ in how much of the outcome the caller and the player hear.
 */
#include "worldboss/NetMsg_WorldBoss.h"

#include "net/DataSynHelper.h"
#include "net/NetMsg_Data_Syn.h"
#include "net/RequestSender.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/WorldBoss/WorldBoss.pb.h"
#include "ui/UIMsgTips.h"
#include "worldboss/WBDataHolder.h"
#include "worldboss/WBFightHelper.h"

using WorldBoss::CommonReqMsg;
using WorldBoss::CommonRspMsg;

namespace
{

using Reply = std::shared_ptr<CommonRspMsg>;

/// The last call comes when no answer will.
void SendBossRequest(const CommonReqMsg& message, std::function<void(const Reply&)> handle,
                     const NetMsg_WorldBoss::Callback& onFailure)
{
    const auto fail = [onFailure](int32_t code, const std::string&)
    {
        // A time-out is not reported as a failure. The check for an empty callback is what lets
        // Send be used without onRefusal.
        if (code != NetworkTask::TimeOutCode && onFailure)
        {
            onFailure();
        }
    };
    RequestSender::SendMessage<CommonRspMsg>(MsgDef::MSG_WORLD_BOSS, message, std::move(handle), fail);
}

} // namespace

void NetMsg_WorldBoss::Init()
{
    NetMsg_Data_Syn::AddDataSyn(DataSyn::WB_DATA, DataSynHelper::WrapSynFunc<WBDataHolder>());
    NetMsg_Data_Syn::AddDataSyn(DataSyn::WB_RANK_DATA, DataSynHelper::WrapSynFunc<WBRankInfoHolder>());
    NetMsg_Data_Syn::AddDataSyn(DataSyn::WB_USER_DATA, DataSynHelper::WrapSynFunc<WBUserDataHolder>());
    NetMsg_Data_Syn::AddDataSyn(DataSyn::WB_Broatcast, DataSynHelper::WrapSynFunc<WBBroatCastDataHolder>());
    WBBroatCastDataHolder::Instance().RegisterBC([](const WBBroatCastData& news)
                                                 { WBFightHelper::Instance().HandlerServerBC(news); });
}

CommonReqMsg NetMsg_WorldBoss::GetCommonReqMsg(WorldBoss::RequestType request)
{
    CommonReqMsg message;
    message.set_reqtype(request);
    message.set_wbuserdataversion(WBUserDataHolder::Instance().GetVersion());
    message.set_wbdataversion(WBDataHolder::Instance().GetVersion());
    return message;
}

void NetMsg_WorldBoss::Send(const CommonReqMsg& message, SuccessCallback onSuccess, Callback onRefusal)
{
    // onRefusal is copied here and not moved, because the same callback is needed again below for
    // a request that gets no answer.
    const auto handle = [onSuccess = std::move(onSuccess), onRefusal](const Reply& reply)
    {
        // A missing reply counts as refused. A success goes to onSuccess without a tip; a success
        // that nobody listens for may still show its tip; a refusal shows its tip, if it has one,
        // and then calls onRefusal.
        const bool isDone = reply && reply->issuccess();
        if (isDone && onSuccess)
        {
            onSuccess(*reply);
        }
        else if (reply && !reply->tipmsg().empty())
        {
            UIMsgTips::Show(reply->tipmsg());
        }
        if (!isDone && onRefusal)
        {
            onRefusal();
        }
    };
    SendBossRequest(message, handle, onRefusal);
}

void NetMsg_WorldBoss::Report(const CommonReqMsg& message, Callback onEnd)
{
    // The reply's content is ignored. onEnd must not be empty, as the reply handler calls it
    // unchecked.
    SendBossRequest(
        message, [onEnd](const Reply&) { onEnd(); }, onEnd);
}

void NetMsg_WorldBoss::SendInBackgroud(const CommonReqMsg& message, SuccessCallback onSuccess)
{
    const auto handle = [onSuccess = std::move(onSuccess)](const Reply& reply)
    {
        if (reply && reply->issuccess() && onSuccess)
        {
            onSuccess(*reply);
        }
    };
    RequestSender::SendMessage<CommonRspMsg>(MsgDef::MSG_WORLD_BOSS, message, handle, {}, true);
}

void NetMsg_WorldBoss::SendWithoutReply(const CommonReqMsg& message)
{
    RequestSender::SendSingleMessage(MsgDef::MSG_WORLD_BOSS, message);
}

void NetMsg_WorldBoss::RequestUpdate(Callback onSuccess)
{
    const CommonReqMsg message = GetCommonReqMsg(WorldBoss::Enter);
    // The callback decides the way of sending: without one no reply is handled at all, with one it
    // runs after a successful reply and stays silent after a refusal.
    if (!onSuccess)
    {
        return SendWithoutReply(message);
    }
    SendInBackgroud(message, [onSuccess = std::move(onSuccess)](const CommonRspMsg&) { onSuccess(); });
}
