/*
 * Encodes outgoing envelopes for NetworkManager and routes incoming ones by sequence id. A task in
 * NetworkTaskMgr that has the id gets the response as success or failure; otherwise MessageMonitor
 * passes the content to the handlers of the command.
 */
#include "net/NetworkAgent.h"

#include "core/AppFacade.h"
#include "engine/base/Log.h"
#include "net/MessageMonitor.h"
#include "net/NetworkHooks.h"
#include "net/NetworkManager.h"
#include "net/NetworkSettings.h"
#include "net/NetworkTaskMgr.h"
#include "net/PayloadCodec.h"
#include "protocol/Commands.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/ProtobufHelper.h"
#include "protocol/response/response.pb.h"

#include <memory>

using GameFramework::AppFacade;

namespace
{
constexpr int32_t Success = 200;
constexpr int32_t NotOpen = 503;

/// For the server that the settings name now: something may have been sent into the void before they were read.
PayloadCodec& Codec()
{
    static uint8_t constant = 0;
    static auto codec = std::make_unique<PayloadCodec>(constant);
    // Another constant needs another codec. The returned reference therefore holds only until the
    // next call, which may replace it.
    if (constant != NetworkSettings::Instance().scrambleConstant)
    {
        constant = NetworkSettings::Instance().scrambleConstant;
        codec = std::make_unique<PayloadCodec>(constant);
    }
    return *codec;
}

void ReportFailure(const response::ResponseHeader& header)
{
    engine::Log::Error("<color=red>Receive Message Error, cmdId:{}, seqId:{}, code:{}, msg:{}</color>",
                       CommandName(header.command()), header.seqid(), header.statuscode(), header.errormsg());
    // Other codes are only logged here; this one also reaches the player, with a fixed text if the
    // server sent none.
    if (header.statuscode() == NotOpen)
    {
        const std::string& text = header.errormsg();
        AppFacade::Instance().SendMessageCommand("ShowFloatTips", text.empty() ? "功能暂未开放." : text);
    }
}
} // namespace

void NetworkAgent::Send(std::string_view envelope)
{
    NetworkManager* manager = NetworkManager::Instance();
    if (!manager || !manager->SendMessage(Codec().EncodeFrame(envelope)))
    {
        AppFacade::Instance().SendMessageCommand("SendMessageFail");
    }
}

void NetworkAgent::OnReceiveNetworkData(std::string_view payload)
{
    if (const auto envelope = Codec().Decode(payload))
    {
        HandleRecieveData(*envelope);
    }
}

bool NetworkAgent::HandleRecieveData(std::string_view envelope)
{
    const auto response = ProtobufHelper::DeSerialize<response::Response>(envelope);
    // Without a header there is neither a sequence id nor a command to route by.
    if (!response || !response->has_header())
    {
        return false;
    }
    const response::ResponseHeader& header = response->header();
    NetworkTaskMgr& tasks = NetworkTaskMgr::Instance();
    // An unknown id means a message sent unasked, or a reply whose task is gone; both go to the
    // handlers of the command.
    if (!tasks.ContainsTask(header.seqid()))
    {
        MessageMonitor::ExecuteMessageEvent(header.command(), response->serialized_content());
        return true;
    }

    // The mask stays while another request still needs it.
    if (!tasks.IsAnotherInForeground(header.seqid()))
    {
        NetworkHooks::Instance().closeWaiting();
    }
    if (header.statuscode() != Success)
    {
        ReportFailure(header);
        tasks.OnReceiveMessageFail(header.seqid(), *response);
        // True despite the failure, since the result only tells whether the envelope could be
        // read. Sync data of a failed reply isn't applied.
        return true;
    }
    // The request's callback already finds the player's data as the reply left it.
    if (header.has_syndata())
    {
        // Takes the same way as a sync list sent unasked, so the handler of MSG_DATA_SYN must be
        // registered by now.
        MessageMonitor::ExecuteMessageEvent(MsgDef::MSG_DATA_SYN, header.syndata());
    }
    tasks.OnReceiveMessageSuccess(header.seqid(), *response);
    return true;
}
