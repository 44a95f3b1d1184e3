/*
 * Sends sign-in requests and acts on what comes back. Replies and pushes both arrive at
 * OnMsgSignData, which picks the action by the result type. The handlers put the response into
 * SignDataMgr and then open or refresh the windows.
 */
#include "welfare/sign/NetMsg_Sign.h"

#include "core/GameDebug.h"
#include "core/GameMainEvent.h"
#include "core/UIEventMgr.h"
#include "net/MessageMonitor.h"
#include "net/RequestSender.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/SignService/SignService.pb.h"
#include "ui/UIMsgTips.h"
#include "welfare/sign/SignDataMgr.h"
#include "welfare/sign/UISignLogic.h"

using namespace SignService;

namespace
{

void WhenSigned(const MsgSignResponse& response)
{
    SignDataMgr& data = SignDataMgr::Instance();
    // Read before the response is taken in, because it asks about the state in which the player
    // signed. A second gain passes false to the window, any other passes true.
    const bool wasSecondGain = data.IsState(UISignLogic::GetCurrentSignId(), SignState::SecondGain);
    data.DealWithSignData(response);
    data.setSignable(false);
    UISignGainItemLogic::ShowView(!wasSecondGain);
}

void ShowMonth(const MsgSignResponse& response)
{
    // The month opens only if the data could be taken in; otherwise the failure is just logged.
    if (SignDataMgr::Instance().DealWithSignData(response))
    {
        UISignLogic::ShowView();
    }
    else
    {
        engine::Log::Error("签到数据返回出错，具体签到数据请看Log");
    }
}

void WhenRewarded(const MsgSignResponse& response)
{
    SignDataMgr& data = SignDataMgr::Instance();
    // The reward just gained must be shown before SetNextReward, which moves the data on to the
    // following one.
    UISignGainItemLogic::ShowSignRewardView(data.currentSignRewardId());
    data.SetNextReward(response);
    UISignLogic::RefreshSignView();
}

} // namespace

void NetMsg_Sign::Init()
{
    MessageMonitor::AddMessageEvent(MsgDef::MSG_SIGN,
                                    [](int32_t, std::string_view message)
                                    {
                                        // A push that cannot be parsed is dropped without a
                                        // message.
                                        if (const auto push = ProtobufHelper::DeSerialize<MsgSignResponse>(message))
                                        {
                                            OnMsgSignData(*push);
                                        }
                                    });
}

void NetMsg_Sign::sendSignMsg(ERequestType requestType, const std::string& signId)
{
    MsgSignRequest request;
    request.set_requesttype(requestType);
    // With an empty id the field stays unset instead of being sent as an empty string.
    if (!signId.empty())
    {
        request.set_signid(signId);
    }
    RequestSender::SendMessage<MsgSignResponse>(
        MsgDef::MSG_SIGN, request,
        [](int32_t command, int32_t seqId, const std::shared_ptr<MsgSignResponse>& reply)
        {
            GameDebug::Log(fmt::format("sendSignMsg request success,cmd={},seqID={},response={}", command, seqId,
                                       reply ? reply->ShortDebugString() : ""));
            // A missing reply is logged above with empty text and goes no further.
            if (reply)
            {
                OnMsgSignData(*reply);
            }
        });
}

void NetMsg_Sign::OnMsgSignData(const MsgSignResponse& response)
{
    // Called for each response, not just for NULL_, since it is told both outcomes. Moved into
    // that case, it would no longer hear of the responses in between.
    const bool isRepeated = UISignLogic::IsEmptyAgain(response.resultype() == NULL_);
    switch (response.resultype())
    {
    case SUCCESS:
        return WhenSigned(response);
    case NOT_ENOUGH_DIAMOND:
        return UISignLogic::ShowNotEnoughDiamond();
    case INIT_DATA: // a new day, which opens nothing
        SignDataMgr::Instance().DealWithSignData(response);
        UISignLogic::RefreshSignView();
        // Raised last, so that listeners find the new day's data already in SignDataMgr.
        return UIEventMgr::Raise(GameMainEvent::NewDay);
    case NEED_REFRESH:
        return ShowMonth(response);
    case NULL_:
        // A repeated empty result gives a brief tip in place of the error display.
        return isRepeated ? UIMsgTips::Show(TextKey::SignFailed) : UISignLogic::ShowError();
    case FAIL:
        UIMsgTips::Show(response.resultmsg());
        return;
    case SIGN_REWARD_SUCCESS:
        return WhenRewarded(response);
    default:
        return UIMsgTips::Show(TextKey::SignFailed);
    }
}
