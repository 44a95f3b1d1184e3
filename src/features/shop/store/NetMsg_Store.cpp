/*
 * Sends the store requests and turns replies and server pushes into toasts and StoreEvents. The
 * request helpers fill the message, Ask sends it and hands a reply that exists to its callback,
 * and Send adds the refusal check, the toast and the event. SendNotice raises its event without
 * that check. Pushes arrive through OnMsgData, which Init registers, and end in the same Tell as
 * the replies, so listeners needn't know which of the two it was.
 */
#include "shop/store/NetMsg_Store.h"

#include "core/GameDebug.h"
#include "core/UIEventMgr.h"
#include "net/MessageMonitor.h"
#include "net/NetMsg_Data_Syn.h"
#include "net/RequestSender.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/Store/Store.pb.h"
#include "shop/store/StoreEvents.h"
#include "shop/store/StoreItemHolder.h"
#include "shop/store/StoreMgr.h"
#include "shop/store/UISecretTipLogic.h"
#include "ui/UIMsgTips.h"

#include <optional>

using Store::StoreRequest;
using Store::StoreResponse;

namespace
{

using Reply = std::shared_ptr<StoreResponse>;

/// Shows why the server refuses; true unless it does.
bool CheckSuccess(const StoreResponse& reply)
{
    // Only FAIL counts as a refusal; any other result passes, HasTip among them, which ProbStore
    // looks at later. A refusal without a reason text is silent, but still returns false.
    if (reply.resluttype() != Store::FAIL)
    {
        return true;
    }
    if (reply.has_reslutvalue())
    {
        UIMsgTips::Show(reply.reslutvalue());
    }
    return false;
}

/// Toast and event of what has succeeded.
void Tell(const Reply& reply, StoreEvents event, std::optional<TextKey> text)
{
    // Without a text only the event goes out, as for the awakening draw.
    if (text)
    {
        UIMsgTips::Show(*text);
    }
    UIEventMgr::Raise(event, reply);
}

StoreRequest Request(Store::eStoreRequestType type)
{
    StoreRequest request;
    request.set_requesttype(type);
    return request;
}

StoreRequest RequestFor(Store::eStoreRequestType type, eStoreType store)
{
    StoreRequest request = Request(type);
    request.set_storetype(static_cast<int32_t>(store));
    return request;
}

StoreRequest RequestFor(Store::eStoreRequestType type, int32_t commodity, int32_t count)
{
    StoreRequest request = Request(type);
    request.mutable_commodity()->set_id(commodity);
    request.mutable_commodity()->set_count(count);
    return request;
}

void Ask(const StoreRequest& request, std::function<void(const Reply&)> take, NetworkTask::FailCallback failure = {})
{
    // A missing reply is logged as an empty string and goes no further, so the callbacks handed to
    // Ask may dereference theirs without a check. The log text speaks of BuyCommodity for every
    // request that passes here.
    RequestSender::SendMessage<StoreResponse>(
        MsgDef::MSG_STORE, request,
        [take = std::move(take)](int32_t command, int32_t seqId, const Reply& reply)
        {
            GameDebug::LogWithFormat(engine::LogKind::Information,
                                     "BuyCommodity request success,cmd={0},seqID={1},response={2}", command, seqId,
                                     reply ? reply->ShortDebugString() : "");
            if (reply)
            {
                take(reply);
            }
        },
        std::move(failure));
}

void Send(const StoreRequest& request, StoreEvents event, std::optional<TextKey> text = std::nullopt)
{
    Ask(request,
        [event, text](const Reply& reply)
        {
            // A refused request ends with the server's text: neither the toast nor the event
            // follows, so listeners of these events may take the reply as a success.
            if (CheckSuccess(*reply))
            {
                Tell(reply, event, text);
            }
        });
}

/// The event comes also when the server had nothing to do.
void SendNotice(const StoreRequest& request, StoreEvents event)
{
    // There is no CheckSuccess here, so a FAIL reply raises the event as well and its reason isn't
    // shown. Listeners must not read the event as proof that something changed.
    Ask(request, [event](const Reply& reply) { UIEventMgr::Raise(event, reply); });
}

/// A merchant comes or goes.
void ProbStore(const StoreResponse& push)
{
    const auto store = static_cast<eStoreType>(push.storetype());
    // Both branches raise their event with the store's type, not with the reply as Tell does. A
    // probtype other than Close and Open is ignored.
    if (push.probtype() == Store::Close)
    {
        UIEventMgr::Raise(StoreEvents::CloseStore, store);
    }
    else if (push.probtype() == Store::Open)
    {
        // The tip is opened before TriggerStore is raised, so listeners of that event run when the
        // tip has already been asked for.
        if (push.resluttype() == Store::HasTip)
        {
            UISecretTipLogic::Instance().ShowView(store);
        }
        UIEventMgr::Raise(StoreEvents::TriggerStore, store);
    }
}

void OnMsgData(int32_t, std::string_view message)
{
    const Reply push = ProtobufHelper::DeSerialize<StoreResponse>(message);
    // The null test must come first, as CheckSuccess takes a reference. A refused push shows its
    // reason here and is then dropped, whatever its type.
    if (!push || !CheckSuccess(*push))
    {
        return;
    }
    switch (push->requesttype())
    {
    case Store::ProbStore:
        return ProbStore(*push);
    case Store::RefreshStore:
        return Tell(push, StoreEvents::RefreshStore, TextKey::StoreRefreshed);
    case Store::BuyCommodity:
        return Tell(push, StoreEvents::BuyCommodity, TextKey::GoodsBought);
    default:
        return;
    }
}

} // namespace

void NetMsg_Store::Init()
{
    // Handler and sync function are registered before StoreMgr listens. Init must have run before
    // pushes and store records can have any effect through this code.
    MessageMonitor::AddMessageEvent(MsgDef::MSG_STORE, OnMsgData);
    NetMsg_Data_Syn::AddDataSyn(DataSyn::Store_Data, DataSynHelper::WrapSynFunc<&StoreItemHolder::SynItem>(),
                                "StoreItemHolder[StoreData]");
    StoreMgr::Listen();
}

void NetMsg_Store::SendBuyCommodity(int32_t commodity)
{
    Send(RequestFor(Store::BuyCommodity, commodity, 1), StoreEvents::BuyCommodity, TextKey::GoodsBought);
}

void NetMsg_Store::SendRefreshStore(eStoreType store)
{
    Send(RequestFor(Store::RefreshStore, store), StoreEvents::RefreshStore, TextKey::StoreRefreshed);
}

void NetMsg_Store::SendOpenStore(eStoreType store)
{
    // Goes round Ask: no handler is passed along, so no toast, refusal or event is tied to the
    // answer here.
    RequestSender::SendMessage<StoreResponse>(MsgDef::MSG_STORE, RequestFor(Store::OpenStore, store));
}

void NetMsg_Store::SendViewStoreNotify(eStoreType store)
{
    SendNotice(RequestFor(Store::ViewStore, store), StoreEvents::ViewStore);
}

void NetMsg_Store::WakenDraw(Store::eWakenRewardDrawType draw, int32_t currency, std::function<void()> whenAnswered)
{
    StoreRequest request = Request(Store::WakenRewardDraw);
    request.set_drawtype(draw);
    request.set_consumetype(currency);
    // Success and failure each hold their own copy of whenAnswered, because either may be the one
    // to run. It is called without a test, so the caller must pass a real function: an empty
    // std::function throws when called.
    Ask(
        request,
        [whenAnswered](const Reply& reply)
        {
            // Called before the result is checked, so the caller hears of a refusal too and can
            // end its waiting.
            whenAnswered();
            if (CheckSuccess(*reply))
            {
                Tell(reply, StoreEvents::WakenRewardDraw, std::nullopt);
            }
        },
        [whenAnswered](int32_t code, const std::string&)
        {
            // A timeout isn't the end of the request, so the caller goes on waiting; any other
            // failure code counts as an answer.
            if (code != NetworkTask::TimeOutCode) // else it is sent again
            {
                whenAnswered();
            }
        });
}

void NetMsg_Store::SendExchangeCommodity(int32_t commodity, int32_t count)
{
    Send(RequestFor(Store::WakenExchange, commodity, count), StoreEvents::ExchangeCommodity, TextKey::GoodsExchanged);
}

void NetMsg_Store::RefreshExchangeItem(eStoreType store)
{
    SendNotice(RequestFor(Store::RefreshExchangeItem, store), StoreEvents::RefreshExchangeItem);
}
