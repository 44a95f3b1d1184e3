/*
 * Sends a single background request that names the red point and the activity, with no handler for
 * the reply, so callers can report and carry on.
 */
#include "activity/centre/ActivitySeen.h"

#include "net/RequestSender.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/RedPointService/RedPointService.pb.h"

void ReportActivitySeen(RedPointType redPoint, const std::string& activityId)
{
    RedPointService::RedPointServiceRequest request;
    request.set_reqtype(RedPointService::RT_ONE);
    request.set_id(CONFIG_RedPoint::RedPointMap::GetRedPointTypeByIndex(static_cast<int32_t>(redPoint)));
    request.set_extrainfo(activityId);
    constexpr bool InBackground = true; // the player has nothing to wait for
    const auto task = RequestSender::SendMessage<RedPointService::RedPointServiceResponse>(
        MsgDef::MSG_RED_POINT_SERVICE, request, nullptr, {}, InBackground);
    // SendMessage may give no task, and then there is no popup order to set.
    if (task)
    {
        task->SenderSeqPopupEvent = UISeqPopupExecuteEvent::Wait; // what was won may be shown next
    }
}
