/*
 * Sends a gift code to the server and shows the text that comes back. The answer can arrive as the
 * reply to the request, or as a separate message that the listener registered in Init receives.
 * Both ways end in the same two helpers, one for a result and one for a failure.
 */
#include "social/settings/NetMsg_GiftCode.h"

#include "net/MessageMonitor.h"
#include "net/RequestSender.h"
#include "protocol/GiftCode/GiftCode.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "ui/UIMsgTips.h"

using namespace GiftCode;

namespace
{

void ShowGiftCodeFailure()
{
    UIMsgTips::Show(TextKey::GiftCodeFailed);
}

void ShowGiftCodeResult(const UseGiftCodeRspMsg& result)
{
    // WAIT stays silent because the outcome is still to come.
    if (result.resulttype() != WAIT && !result.tipmsg().empty())
    {
        UIMsgTips::Show(result.tipmsg());
    }
}

} // namespace

void NetMsg_GiftCode::Init()
{
    MessageMonitor::AddMessageEvent(MsgDef::MSG_GIFT_CODE, OnGiftCodeMessageData);
}

void NetMsg_GiftCode::SendGiftCodeReqMsg(const std::string& code)
{
    UseGiftCodeReqMsg request;
    request.set_reqtype(USE_CODE);
    request.set_code(code);
    RequestSender::SendMessage<UseGiftCodeRspMsg>(
        MsgDef::MSG_GIFT_CODE, request,
        [](const std::shared_ptr<UseGiftCodeRspMsg>& reply)
        { reply ? ShowGiftCodeResult(*reply) : ShowGiftCodeFailure(); },
        [](int32_t, const std::string&) { ShowGiftCodeFailure(); });
}

void NetMsg_GiftCode::OnGiftCodeMessageData(int32_t, std::string_view message)
{
    const auto result = ProtobufHelper::DeSerialize<UseGiftCodeRspMsg>(message);
    if (!result)
    {
        ShowGiftCodeFailure();
    }
    else if (result->reqtype() == HAS_RESULT)
    {
        // Messages with another request type are dropped without a tip.
        ShowGiftCodeResult(*result);
    }
}
