#include "activity/vitality/NetMsg_ActivityVitalityType.h"

#include "activity/centre/ActivityRequest.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/activityVitalityType/activityVitalityType.pb.h"

NetMsg_ActivityVitalityType::Request NetMsg_ActivityVitalityType::getCommonReqMsg(int32_t reqType)
{
    Request request;
    request.set_reqtype(reqType);
    return request;
}

void NetMsg_ActivityVitalityType::Send(const Request& msgToSend, std::function<void(const Reply&)> succeCallBack,
                                       std::function<void(int32_t, const std::string&)> failedCallBack)
{
    SendActivityRequest<Reply>(MsgDef::MSG_ACTIVITY_VITALITY_TYPE, msgToSend, std::move(succeCallBack),
                               std::move(failedCallBack));
}
