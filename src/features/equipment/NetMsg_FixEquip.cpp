/*
 * Registers the two holders of fixed equipment for data sync and sends the requests of that
 * service. Callers get a request from getCommonReqMsg, add their own fields and pass it to one of
 * the Send overloads, the shorter of which wraps its callback for the longer.
 */
#include "equipment/NetMsg_FixEquip.h"

#include "engine/base/Log.h"
#include "equipment/FixNormEquipDataItemHolder.h"
#include "net/DataSynHelper.h"
#include "net/NetMsg_Data_Syn.h"
#include "net/RequestSender.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/fixEquip/fixEquip.pb.h"
#include "ui/UIMsgTips.h"

using fixEquip::CommonReqMsg;
using fixEquip::CommonRspMsg;

void NetMsg_FixEquip::Init()
{
    // Each kind has its own sync type and its own holder, so a type must stay paired with the
    // holder of its records.
    NetMsg_Data_Syn::AddDataSyn(DataSyn::FIX_NORM_EQUIP, DataSynHelper::WrapSynFunc<FixNormEquipDataItemHolder>(),
                                "FixNormEquipDataItemHolder[SynData]");
    NetMsg_Data_Syn::AddDataSyn(DataSyn::FIX_EXP_EQUIP, DataSynHelper::WrapSynFunc<FixExpEquipDataItemHolder>(),
                                "FixExpEquipDataItemHolder[SynData]");
}

CommonReqMsg NetMsg_FixEquip::getCommonReqMsg(fixEquip::RequestType type)
{
    CommonReqMsg request;
    request.set_reqtype(type);
    return request;
}

void NetMsg_FixEquip::Send(const CommonReqMsg& request, const std::function<void()>& whenDone)
{
    // Captured by value, because the reply comes after this call has returned.
    Send(request, [whenDone](const CommonRspMsg&) { whenDone(); });
}

// whenFailed goes to the RequestSender alone. A reply that arrives but refuses doesn't call it:
// that is logged and its tip shown.
void NetMsg_FixEquip::Send(const CommonReqMsg& request, std::function<void(const CommonRspMsg&)> whenDone,
                           std::function<void(int32_t, const std::string&)> whenFailed)
{
    RequestSender::SendMessage<CommonRspMsg>(
        MsgDef::MSG_FIX_EQUIP, request,
        [whenDone = std::move(whenDone)](const std::shared_ptr<CommonRspMsg>& reply)
        {
            // Without a reply neither branch runs.
            if (reply && reply->issuccess() && whenDone)
            {
                whenDone(*reply);
            }
            else if (reply)
            {
                engine::Log::Warning("<color=red>[NetMsg_FixEquip] recieve req error, reqType:{}, msg:{}</color>",
                                     reply->reqtype(), reply->tipmsg());
                UIMsgTips::ShowText(reply->tipmsg());
            }
        },
        std::move(whenFailed));
}
