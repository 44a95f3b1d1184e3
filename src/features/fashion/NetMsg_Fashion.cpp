/*
 * Talks to the server's fashion service: builds requests, sends them through SendReq, and passes
 * what comes back to two shared streams, one for the worn set and one for the prices. Pushed
 * messages enter at SynFashionData and replies at SendReq's callback; both end in
 * HandleCommonSynData, so subscribers needn't know which way the data came. Init must have run for
 * pushes to arrive, and registerEvents for the logout to clear the worn set.
 */
#include "fashion/NetMsg_Fashion.h"

#include "core/GameDebug.h"
#include "core/GameMainEvent.h"
#include "core/PSingleton.h"
#include "core/UIEventMgr.h"
#include "fashion/FashionDataHolder.h"
#include "net/DataSynHelper.h"
#include "net/MessageMonitor.h"
#include "net/NetMsg_Data_Syn.h"
#include "net/RequestSender.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/FashionService/FashionPlans.h"
#include "protocol/FashionService/FashionService.pb.h"
#include "protocol/FashionService/FashionUsed.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "ui/UIMsgTips.h"

#include <fmt/format.h>

using FashionService::FashionRequest;
using FashionService::FashionResponse;

namespace
{

// Pooled, so that those who fire and those who subscribe share the same two streams.
struct FashionStreams
{
    FRP::EventStream<std::shared_ptr<FashionUsed>> usage;
    FRP::EventStream<NetMsg_Fashion::Plans> plans;
};

const FashionStreams& Streams()
{
    return DefaultSingletonPool::Get<FashionStreams>();
}

FashionRequest RequestOf(FashionService::FashionEventType type, int32_t fashionId)
{
    FashionRequest request;
    request.set_eventtype(type);
    request.set_fashionid(fashionId);
    return request;
}

void Call(const NetMsg_Fashion::Action& action)
{
    if (action)
    {
        action();
    }
}

/// Runs one of the two actions, and tells the player of a refusal.
NetMsg_Fashion::ReplyHandler Either(NetMsg_Fashion::Action success, NetMsg_Fashion::Action refused = {})
{
    // Error 0 means success. Another code, say 7, shows its tip first and then runs the refusal
    // action; Call skips an empty one.
    return [success = std::move(success), refused = std::move(refused)](const FashionResponse& reply)
    {
        if (reply.error() == 0)
        {
            return Call(success);
        }
        UIMsgTips::Show(reply.error());
        Call(refused);
    };
}

NetMsg_Fashion::Failure Failed(NetMsg_Fashion::Action action)
{
    // For the sender's failure callback. Refusals don't come this way: they are replies with an
    // error code, which Either handles.
    return [action = std::move(action)](int32_t code, const std::string& text)
    {
        GameDebug::LogError(fmt::format("request error: code={},msg={}", code, text));
        Call(action);
    };
}

} // namespace

void NetMsg_Fashion::Init()
{
    NetMsg_Data_Syn::AddDataSyn(DataSyn::FASHION_ITEM,
                                DataSynHelper::WrapSynFunc<&FashionDataHolder::SynFashionItem>());
    MessageMonitor::AddMessageEvent(MsgDef::MSG_FASHION, SynFashionData);
}

void NetMsg_Fashion::registerEvents()
{
    UIEventMgr::Register(GameMainEvent::OnLogout, Clear);
}

void NetMsg_Fashion::Clear()
{
    // A null set stands for nobody being logged in; the prices are left as they are.
    Streams().usage.Fire(nullptr);
}

FRP::IEventStream<std::shared_ptr<FashionUsed>> NetMsg_Fashion::FashionUsage()
{
    return Streams().usage;
}

FRP::IEventStream<NetMsg_Fashion::Plans> NetMsg_Fashion::BuyRenewConfig()
{
    return Streams().plans;
}

void NetMsg_Fashion::SynFashionData(int32_t command, std::string_view message)
{
    if (command != MsgDef::MSG_FASHION)
    {
        return;
    }
    const auto response = ProtobufHelper::DeSerialize<FashionResponse>(message);
    if (response && response->has_fashioncommon())
    {
        HandleCommonSynData(&response->fashioncommon());
    }
}

void NetMsg_Fashion::HandleCommonSynData(const FashionService::FashionCommon* common)
{
    // The two parts are optional and handled apart: a message with prices but no worn set fires
    // the plans stream alone.
    if (common && common->has_usedfashion())
    {
        Streams().usage.Fire(std::make_shared<FashionUsed>(common->usedfashion()));
    }
    if (common && common->has_buyrenewcfg())
    {
        auto plans = std::make_shared<FashionService::FashionBuyRenewCfg>(common->buyrenewcfg());
        // Sorted while still private to this call; from Fire on, the plans are shared as const.
        FashionService::Sort(*plans);
        Streams().plans.Fire(std::move(plans));
    }
}

void NetMsg_Fashion::SendReq(const FashionRequest& request, ReplyHandler handler, Action success, Failure failure,
                             bool background)
{
    RequestSender::SendMessage<FashionResponse>(
        MsgDef::MSG_FASHION, request,
        [handler = std::move(handler), success = std::move(success)](const std::shared_ptr<FashionResponse>& reply)
        {
            if (!reply)
            {
                return;
            }
            // The streams fire before the handler, so that its action comes after the new worn set
            // and prices are out.
            if (reply->has_fashioncommon())
            {
                HandleCommonSynData(&reply->fashioncommon());
            }
            if (handler)
            {
                handler(*reply);
            }
            // Runs whatever the error code is. An action meant for accepted requests belongs in
            // the handler, wrapped by Either, as in Renew, SendOn and SendOff.
            Call(success);
            if (!reply->tips().empty())
            {
                GameDebug::LogWarning(reply->tips());
            }
        },
        std::move(failure), background);
}

void NetMsg_Fashion::SendWithoutUIWaitting(const FashionRequest& request)
{
    // Even without a handler the reply goes through HandleCommonSynData, which is how
    // GetFashionData fills the streams.
    SendReq(request, {}, {}, {}, true);
}

void NetMsg_Fashion::GetFashionData()
{
    FashionRequest request;
    request.set_eventtype(FashionService::getFashiondata);
    SendWithoutUIWaitting(request);
}

void NetMsg_Fashion::SendBuy(int32_t fashionId, const std::string& planId, Action success, bool wearNow)
{
    FashionRequest request = RequestOf(FashionService::buy, fashionId);
    request.set_buyrenewplanid(planId);
    request.set_wearnow(wearNow);
    // The caller's action is SendReq's success and not part of Either: error 0 shows the purchase
    // tip and then runs it, error 7 shows the refusal and runs it as well.
    SendReq(request, Either([] { UIMsgTips::Show(TextKey::PurchaseSucceeded); }), std::move(success));
}

void NetMsg_Fashion::Renew(int32_t fashionId, const std::string& planId, Action success)
{
    FashionRequest request = RequestOf(FashionService::renew, fashionId);
    request.set_buyrenewplanid(planId);
    SendReq(request, Either(std::move(success)));
}

void NetMsg_Fashion::SendOn(int32_t fashionId, Action success, Action failure)
{
    // The failure action is copied, not moved, since both the refusal and the failed request need
    // it.
    SendReq(RequestOf(FashionService::on, fashionId), Either(std::move(success), failure), {}, Failed(failure));
}

void NetMsg_Fashion::SendOff(int32_t fashionId, Action success, Action failure)
{
    SendReq(RequestOf(FashionService::off, fashionId), Either(std::move(success), failure), {}, Failed(failure));
}
