/*
 * Carries the activity list from the server to PVEEntryLogic::updateView by two paths: the push
 * handler that Init registers, and the reply to SendMsgPveInfo. Both carry the same message type
 * under the same command and meet in UpdateHub.
 */
#include "pve/hub/NetMsg_Pve.h"

#include "net/MessageMonitor.h"
#include "net/RequestSender.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/PveService/PveService.pb.h"
#include "pve/hub/PVEEntryLogic.h"

#include <string_view>
#include <utility>

using PveService::PveServiceResponse;

namespace
{

void UpdateHub(const std::shared_ptr<PveServiceResponse>& message)
{
    PVEEntryLogic::Activities activities;
    for (PveService::PveActivity& activity : *message->mutable_pveactivitylist())
    {
        // Each entry points into the message and shares its ownership, so the message lives as
        // long as one entry is held.
        activities.emplace_back(message, &activity);
    }
    PVEEntryLogic::updateView(activities);
}

void OnMsgTaskData(int32_t, std::string_view message)
{
    if (const auto push = ProtobufHelper::DeSerialize<PveServiceResponse>(message))
    {
        UpdateHub(push);
    }
}

} // namespace

void NetMsg_Pve::Init()
{
    MessageMonitor::AddMessageEvent(MsgDef::MSG_PVE_INFO, OnMsgTaskData);
}

void NetMsg_Pve::SendMsgPveInfo(std::function<void()> onUpdated)
{
    const auto handle = [onUpdated = std::move(onUpdated)](const std::shared_ptr<PveServiceResponse>& reply)
    {
        if (!reply)
        {
            // Without a reply the hub keeps its old list, and onUpdated is not called.
            return;
        }
        UpdateHub(reply);
        if (onUpdated)
        {
            onUpdated();
        }
    };
    RequestSender::SendMessage<PveServiceResponse>(MsgDef::MSG_PVE_INFO, PveServiceResponse(), handle);
}

void NetMsg_Pve::RefreshData()
{
    SendMsgPveInfo();
}
