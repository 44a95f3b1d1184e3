/*
 * Asks the praise service for a player's praise or gives him some, and passes on successful
 * answers only. Both requests put their reply through IsPraiseDone, which shows the server's text
 * and says whether the request succeeded. Init ties PRAISE_SYN records to PraiseDataHolder.
 */
#include "social/friends/NetMsg_Praise.h"

#include "net/NetMsg_Data_Syn.h"
#include "net/RequestSender.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/PraiseService/PraiseService.pb.h"
#include "social/friends/PraiseDataHolder.h"
#include "ui/UIMsgTips.h"

using namespace PraiseService;

namespace
{

using Reply = std::shared_ptr<PraiseCommonRspMsg>;

/// Shows what the server says of it.
bool IsPraiseDone(const Reply& reply)
{
    // The text is shown whether or not the request succeeded. A null reply shows nothing and
    // counts as not done.
    if (reply && !reply->tipmsg().empty())
    {
        UIMsgTips::Show(reply->tipmsg());
    }
    return reply && reply->issuccess();
}

} // namespace

void NetMsg_Praise::Init()
{
    NetMsg_Data_Syn::AddDataSyn(DataSyn::PRAISE_SYN, DataSynHelper::WrapSynFunc<PraiseDataHolder>());
}

void NetMsg_Praise::SendGetPraiseDataMsg(const std::string& userId,
                                         std::function<void(const GetPraiseRspMsg&)> onRspReceive)
{
    PraiseCommonReqMsg request;
    request.set_reqtype(GET_PRAISE_TYPE);
    request.mutable_getpraisereqmsg()->set_userid(userId);
    RequestSender::SendMessage<PraiseCommonRspMsg>(
        MsgDef::MSG_PRAISE, request,
        [onRspReceive = std::move(onRspReceive)](const Reply& reply)
        {
            // Success alone is not enough, as the reply may still lack the part with the numbers;
            // the caller then hears nothing.
            if (IsPraiseDone(reply) && reply->has_getpraiserspmsg())
            {
                onRspReceive(reply->getpraiserspmsg());
            }
        },
        {}, true);
}

void NetMsg_Praise::SendPraiseToSomeoneMsg(const std::string& userId, std::function<void()> onRspSuccessReceive)
{
    PraiseCommonReqMsg request;
    request.set_reqtype(PRAISE_SOMEONE_TYPE);
    request.mutable_praisesomeonereqmsg()->set_userid(userId);
    RequestSender::SendMessage<PraiseCommonRspMsg>(
        MsgDef::MSG_PRAISE, request,
        [userId, onRspSuccessReceive = std::move(onRspSuccessReceive)](const Reply& reply)
        {
            if (IsPraiseDone(reply))
            {
                onRspSuccessReceive();
                // Added here so that HasPraiseSomeone knows of it without waiting for a synced
                // record.
                PraiseDataHolder::Instance().AddPraise(userId);
            }
        });
}
