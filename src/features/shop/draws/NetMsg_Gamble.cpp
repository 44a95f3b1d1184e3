/*
 * Handles what the server sends about draws without being asked, and catches up after a lost
 * connection. A pushed message is parsed, sorted by its result and, on success, stored in
 * UIGambleDataMgr before a window reads it. NotifyServer asks for the same data itself once the
 * connection is back, and handles the answer in its own callback. Init has to run first, as it
 * registers both ways in.
 */
#include "shop/draws/NetMsg_Gamble.h"

#include "core/GameDebug.h"
#include "core/GameMainEvent.h"
#include "core/UIEventMgr.h"
#include "functional/AsynUITask.h"
#include "net/MessageMonitor.h"
#include "net/RequestSender.h"
#include "protocol/GambleService/GambleService.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "shop/draws/UIGamble.h"
#include "shop/draws/UIGambleDataMgr.h"
#include "shop/draws/UIGambleUtils.h"
#include "ui/UIManager.h"

using namespace GambleService;

namespace
{

// Gives the name of a protobuf enum value for the log; a number that the enum does not know, say
// 99, comes out as "99".
template <class Enum>
std::string NameOf(int32_t value)
{
    const auto* const name = google::protobuf::GetEnumDescriptor<Enum>()->FindValueByNumber(value);
    return name ? name->name() : std::to_string(value);
}

void RefreshCards()
{
    // Without an open window there is nothing to redraw; the data are stored already and serve the
    // next opening.
    if (auto* const window = UIManager::Instance().GetView<UIGamble>())
    {
        window->UpdateGambleData();
    }
}

void TakeSuccess(const GambleResponse& reply, const std::string& description)
{
    // A push may lack the request; 0 then takes its place and goes through the same test.
    const int32_t asked = reply.has_request() ? reply.request().requesttype() : 0;
    if (asked != GAMBLE_DATA && asked != GAMBLE_GET)
    {
        GameDebug::LogError("BUG! requestType not handled," + description);
        return UIGamble::ShowCards();
    }
    UIGambleDataMgr::Instance().Update(reply);
    // GAMBLE_GET opens the window, whereas GAMBLE_DATA only redraws one that is open.
    if (asked == GAMBLE_GET)
    {
        UIGamble::Show();
    }
    else
    {
        RefreshCards();
    }
}

} // namespace

void NetMsg_Gamble::Init()
{
    MessageMonitor::AddMessageEvent(MsgDef::MSG_GAMBLE, OnMsgGambleResponseData);
    // The broken connection may have cost a push. In the next frame, as what is sent now would be sent again with all
    // that is still unanswered.
    UIEventMgr::Register(GameMainEvent::Reconnected, [] { MultiTasks::AsynUITask::Run(NotifyServer); });
}

void NetMsg_Gamble::OnMsgGambleResponseData(int32_t command, std::string_view message)
{
    const auto reply = ProtobufHelper::DeSerialize<GambleResponse>(message);
    if (!reply)
    {
        return;
    }
    switch (reply->resulttype())
    {
    case SUCCESS:
        // The description is built for each success, though TakeSuccess logs it only for a request
        // type it does not handle.
        return TakeSuccess(*reply, CheckResponse(reply.get(), command, message));
    case FAIL:
        return UIGambleUtils::ShowFailure();
    default:
        GameDebug::LogError("BUG! resultType out of control," + CheckResponse(reply.get(), command, message));
        // Unlike a plain FAIL, an unknown result also brings the cards back before the failure is
        // shown.
        UIGamble::ShowCards();
        UIGambleUtils::ShowFailure();
    }
}

void NetMsg_Gamble::NotifyServer()
{
    GambleRequest request;
    request.set_requesttype(GAMBLE_GET);
    request.set_gambletype(PRIMARY);
    request.set_lotterytype(ONE);
    RequestSender::SendMessage<GambleResponse>(
        MsgDef::MSG_GAMBLE, request,
        [](const std::shared_ptr<GambleResponse>& reply)
        {
            // A failure stays silent, as the player has not asked for anything; the old data
            // remain.
            if (reply && reply->resulttype() == SUCCESS)
            {
                // Only the draws' data and the list of heroes are taken over, not the whole reply
                // as in TakeSuccess. An open window is redrawn, a closed one stays closed.
                UIGambleDataMgr::Instance().UpdateGambleData(reply->gambledata());
                UIGambleDataMgr::Instance().UpdateHotPointList({reply->herolist().begin(), reply->herolist().end()});
                RefreshCards();
            }
        },
        {}, true);
}

// Sums up a reply in one line for the log: result, request, command and the message's size in
// bytes. It copes with a null reply and with one that lacks its request.
std::string NetMsg_Gamble::CheckResponse(const GambleResponse* reply, int32_t command, std::string_view message)
{
    if (!reply)
    {
        return "null";
    }
    const std::string request = reply->has_request()
                                    ? "requestType=" + NameOf<EGambleRequestType>(reply->request().requesttype())
                                    : "request=null";
    return fmt::format("esultType={},{},nMsgId={},MsgData.Length={}", NameOf<EGambleResultType>(reply->resulttype()),
                       request, command, message.size());
}
