/*
 * Sends the trial requests and turns what comes back into an opened list or a refreshed record.
 * Requests go through SendTrialRequest, which logs each reply and drops null ones; pushes come in
 * through OnMsgTrialData, which picks a handler by trial type. Both paths end in ShowTrials or
 * HandleReset. PVETrialLogic's showType, read when the answer arrives, decides which list opens.
 */
#include "pve/hub/NetMsg_Trial.h"

#include "core/GameDebug.h"
#include "engine/base/Log.h"
#include "net/MessageMonitor.h"
#include "net/RequestSender.h"
#include "protocol/CopyTrialService/CopyTrialService.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "pve/trials/PVETrialLogic.h"
#include "pve/trials/PVETrialScLogic.h"

#include <string_view>
#include <utility>

using namespace CopyTrialService;

namespace
{

using Reply = std::shared_ptr<MsgTrialResponse>;

// Compared with showType, which PVEEntryLogic::sendMsgByCopyType fills with a CopyType number, so
// the two must agree.
constexpr int32_t CelestialTrials = 4;

TrialRecords RecordsOf(const Reply& reply)
{
    TrialRecords records;
    for (TrialData& record : *reply->mutable_trialdata())
    {
        // The record points into the reply and shares its ownership: it may outlive this call, and
        // a write to it changes the reply.
        records.emplace_back(reply, &record);
    }
    return records;
}

/// Opens the list that the player wants to see now, whatever was asked for.
void ShowTrials(const Reply& reply, const TrialTarget& target = {})
{
    if (reply->trialresulttype() != SUCCESS)
    {
        engine::Log::Error("...Trial fail...");
        return;
    }
    const TrialRecords records = RecordsOf(reply);
    if (records.empty())
    {
        engine::Log::Error("...Trial data is null...");
        return;
    }
    // If showType changes between request and reply, the later value wins. Only the celestial list
    // takes the target.
    PVETrialLogic::Instance().showType == CelestialTrials ? PVETrialScLogic::show(records, target)
                                                          : PVETrialLogic::show(records);
}

void HandleReset(const Reply& reply)
{
    if (reply->trialresulttype() != SUCCESS)
    {
        engine::Log::Error("...Reset fail...");
        return;
    }
    const TrialRecords records = RecordsOf(reply);
    if (!records.empty())
    {
        // Just the first record counts, and both logics get it, whatever showType says.
        PVETrialScLogic::UpdateData(records.front());
        PVETrialLogic::UpdateData(records.front());
    }
}

void OnMsgTrialData(int32_t, std::string_view message)
{
    const Reply push = ProtobufHelper::DeSerialize<MsgTrialResponse>(message);
    if (!push)
    {
        return;
    }
    switch (push->trialtype())
    {
    case TRIAL_TYPE_TRIAL:
    case TRIAL_TYPE_CELESTIAL:
        return ShowTrials(push);
    case TRIAL_RESET_COUNT:
        return HandleReset(push);
    default: // only ever asked for
        return;
    }
}

void SendTrialRequest(const char* name, const MsgTrialRequest& request, std::function<void(const Reply&)> handle)
{
    // The name is kept as a bare pointer until the reply comes, so pass a string literal.
    const auto onReply = [name, handle = std::move(handle)](int32_t command, int32_t seqId, const Reply& reply)
    {
        GameDebug::LogWithFormat(engine::LogKind::Information, "{} request success,cmd={},seqID={},response={}", name,
                                 command, seqId, reply ? reply->ShortDebugString() : "");
        // The handlers dereference the reply at once, so a null one must stop here.
        if (reply)
        {
            handle(reply);
        }
    };
    RequestSender::SendMessage<MsgTrialResponse>(MsgDef::MSG_TRIAL, request, onReply);
}

void AskForTrials(eTrialType type, const TrialTarget& target = {})
{
    MsgTrialRequest request;
    request.set_trialtype(type);
    const char* const name = type == TRIAL_TYPE_CELESTIAL ? "CelestialData" : "TrialData";
    // Replies bypass the switch in OnMsgTrialData, so TRAIL_VALLEY is shown here while a push of
    // that type is ignored. The target is copied because the reply comes later.
    SendTrialRequest(name, request, [target](const Reply& reply) { ShowTrials(reply, target); });
}

} // namespace

void NetMsg_Trial::Init()
{
    MessageMonitor::AddMessageEvent(MsgDef::MSG_TRIAL, OnMsgTrialData);
}

void NetMsg_Trial::SendMsgOfTrialData()
{
    AskForTrials(TRIAL_TYPE_TRIAL);
}

void NetMsg_Trial::SendTrailValley()
{
    AskForTrials(TRAIL_VALLEY);
}

void NetMsg_Trial::SendMsgOfCelestialData(const TrialTarget& target)
{
    AskForTrials(TRIAL_TYPE_CELESTIAL, target);
}

void NetMsg_Trial::SendMsgResetTrialData(int32_t infoId)
{
    MsgTrialRequest request;
    request.set_trialtype(TRIAL_RESET_COUNT);
    request.set_infoid(infoId);
    SendTrialRequest("ResetTrialData", request, HandleReset);
}
