/*
 * Builds and sends the requests about daily goals. getCommonReqMsg sets the request type alone, so
 * the caller fills in whatever else the request needs before giving it to Send, which adds the
 * message id and the reply type.
 */
#include "activity/daily/NetMsg_ActivityDailyType.h"

#include "activity/centre/ActivityRequest.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/activityDailyType/activityDailyType.pb.h"

NetMsg_ActivityDailyType::Request NetMsg_ActivityDailyType::getCommonReqMsg(int32_t reqType)
{
    Request request;
    request.set_reqtype(reqType);
    return request;
}

void NetMsg_ActivityDailyType::Send(const Request& msgToSend, std::function<void(const Reply&)> succeCallBack,
                                    std::function<void(int32_t, const std::string&)> failedCallBack)
{
    SendActivityRequest<Reply>(MsgDef::MSG_ACTIVITY_DAILY_TYPE, msgToSend, std::move(succeCallBack),
                               std::move(failedCallBack));
}
