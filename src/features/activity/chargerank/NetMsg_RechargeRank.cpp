/*
 * Connects the ranking by charged gold to the network. The player's own records come through the
 * data sync into their holder, while the ranking itself is asked for in a request and goes
 * straight to the caller's action.
 */
#include "activity/chargerank/NetMsg_RechargeRank.h"

#include "activity/chargerank/ActivityChargeRankItem.h"
#include "net/NetMsg_Data_Syn.h"
#include "net/RequestSender.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/activityChargeRank/activityChargeRank.pb.h"
#include "ui/UIMsgBox.h"

#include <fmt/format.h>

using activityChargeRank::RequestType;
using activityChargeRank::RequestType_Name;

void NetMsg_RechargeRank::init()
{
    NetMsg_Data_Syn::AddDataSyn(DataSyn::ActivityChargeRank,
                                DataSynHelper::WrapSynFunc<ActivityChargeRankItemHolder>());
}

std::shared_ptr<BaseTask> NetMsg_RechargeRank::RequestRechargeRank(std::function<void(const Reply&)> action,
                                                                   int32_t type, int32_t fromRank, int32_t toRank)
{
    activityChargeRank::ActivityCommonReqMsg request;
    request.set_reqtype(type);
    request.set_fromrank(fromRank);
    request.set_torank(toRank);
    // The action runs just for a reply that reports success, so it may use the reply without a
    // check of its own. A refusal becomes a message box, and an empty reply ends here without a
    // word. The type is captured because the message names it.
    const auto receive = [action = std::move(action), type](const Reply& reply)
    {
        if (reply && reply->issuccess())
        {
            action(reply);
        }
        else if (reply)
        {
            UIMsgBox::Show(fmt::format("请求排行榜失败！type:{},Msg{}",
                                       RequestType_Name(static_cast<RequestType>(type)), reply->tipmsg()));
        }
    };
    return RequestSender::SendMessage<activityChargeRank::ActivityCommonRspMsg>(MsgDef::MSG_ACTIVITY_CHARGE_RANK,
                                                                                request, receive);
}
