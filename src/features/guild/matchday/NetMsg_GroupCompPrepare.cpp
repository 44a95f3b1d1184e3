/*
 * Sends the requests of MSG_GROUP_COMPETITION and sorts each reply into one of two outcomes:
 * SUCCESS goes to the caller with its reply, anything else shows the server's tip and then runs
 * the refusal function. The two short overloads end in the long one, in the foreground and without
 * failure or refusal handlers. Positions which the server syncs by itself take another way: Init
 * hands them to GroupPrepareHolder.
 */
#include "guild/matchday/NetMsg_GroupCompPrepare.h"

#include "guild/matchday/GroupPrepareData.h"
#include "net/DataSynHelper.h"
#include "net/NetMsg_Data_Syn.h"
#include "net/RequestSender.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/groupCompetition/groupCompetition.pb.h"
#include "ui/UIMsgTips.h"

using groupCompetition::CommonReqMsg;

void NetMsg_GroupCompPrepare::Init()
{
    NetMsg_Data_Syn::AddDataSyn(DataSyn::GC_PREPARE_POSITION, DataSynHelper::WrapSynFunc<GroupPrepareHolder>());
}

CommonReqMsg NetMsg_GroupCompPrepare::getCommonReqMsg(groupCompetition::GCRequestType request)
{
    CommonReqMsg message;
    message.set_reqtype(request);
    return message;
}

void NetMsg_GroupCompPrepare::Send(const CommonReqMsg& message, std::function<void(const Reply&)> onSuccess,
                                   std::function<void(int32_t, const std::string&)> onFailure, bool isInBackground,
                                   std::function<void()> onRefusal)
{
    const auto receive =
        [onSuccess = std::move(onSuccess), onRefusal = std::move(onRefusal)](const std::shared_ptr<Reply>& reply)
    {
        if (reply && reply->rsttype() == groupCompetition::SUCCESS)
        {
            if (onSuccess)
            {
                onSuccess(*reply);
            }
            return;
        }
        // A missing reply counts as a refusal as well: there is no tip to show then, but onRefusal
        // still runs.
        if (reply)
        {
            UIMsgTips::ShowText(reply->tipmsg());
        }
        if (onRefusal)
        {
            onRefusal();
        }
    };
    RequestSender::SendMessage<Reply>(MsgDef::MSG_GROUP_COMPETITION, message, receive, std::move(onFailure),
                                      isInBackground);
}

void NetMsg_GroupCompPrepare::Send(const CommonReqMsg& message, std::function<void(const Reply&)> onSuccess)
{
    Send(message, std::move(onSuccess), {}, false);
}

void NetMsg_GroupCompPrepare::Send(const CommonReqMsg& message, std::function<void()> onSuccess)
{
    // The lambda takes a Reply, which picks the overload above and not this one again. onSuccess
    // must not be empty here, as the check in the long Send sees only the lambda around it.
    Send(message, [onSuccess = std::move(onSuccess)](const Reply&) { onSuccess(); });
}
