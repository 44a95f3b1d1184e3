/*
 * Sends lobby requests and sorts their replies. Init ties the two kinds of pushed lobby data,
 * players and positions, to their holders, and is apart from the requests. getCommonReqMsg makes a
 * message with its two basic fields, to which a caller can add more before passing it to Send or
 * SendOnly.
 */
#include "lobby/NetMsg_Saloon.h"

#include "core/GameDebug.h"
#include "lobby/SaloonDataHolder.h"
#include "net/DataSynHelper.h"
#include "net/NetMsg_Data_Syn.h"
#include "net/RequestSender.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/saloonService/saloonService.pb.h"
#include "ui/UIMsgTips.h"

#include <memory>

using saloonService::CommonReqMsg;
using saloonService::CommonRspMsg;

void NetMsg_Saloon::Init()
{
    NetMsg_Data_Syn::AddDataSyn(DataSyn::SaloonPlayer, DataSynHelper::WrapSynFunc<SaloonPlayerHolder>());
    NetMsg_Data_Syn::AddDataSyn(DataSyn::SaloonPosition, DataSynHelper::WrapSynFunc<SaloonPositionHolder>());
}

CommonReqMsg NetMsg_Saloon::getCommonReqMsg(saloonService::RequestType request, saloonService::SaloonType lobby)
{
    CommonReqMsg message;
    message.set_reqtype(request);
    message.set_saloontype(lobby);
    return message;
}

void NetMsg_Saloon::Send(const CommonReqMsg& message, std::function<void(const CommonRspMsg&)> onSuccess,
                         std::function<void(int32_t, const std::string&)> onFailure)
{
    // A reply has three outcomes: success runs the callback if there is one, a refusal is logged
    // and shown, and a null reply is passed over in silence.
    const auto handle = [onSuccess = std::move(onSuccess)](const std::shared_ptr<CommonRspMsg>& reply)
    {
        if (reply && reply->success())
        {
            if (onSuccess)
            {
                onSuccess(*reply);
            }
        }
        else if (reply)
        {
            // The reply carries the type as a number; the cast is there to get its name for the
            // log.
            const auto request = static_cast<saloonService::RequestType>(reply->reqtype());
            GameDebug::LogWithFormat(engine::LogKind::Warning,
                                     "<color=red>[NetMsg_Saloon] recieve req error, reqType:{0}, msg:{1}</color>",
                                     saloonService::RequestType_Name(request), reply->tipmsg());
            UIMsgTips::ShowText(reply->tipmsg());
        }
    };
    // onFailure goes to the sender alone. A reply that refuses the request does not call it, so a
    // caller who waits for one of the two callbacks may hear neither.
    RequestSender::SendMessage<CommonRspMsg>(MsgDef::MSG_SALOON, message, handle, std::move(onFailure));
}

void NetMsg_Saloon::SendOnly(const CommonReqMsg& message)
{
    RequestSender::SendSingleMessage(MsgDef::MSG_SALOON, message);
}
