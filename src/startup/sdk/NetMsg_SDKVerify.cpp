/*
 * Sends the SDK's login data to the login server and turns the answer into a platform login. While
 * the request is out, g_waiting holds the mask and the time-out listener; reply, error and
 * time-out each run it first and then go on. OnVerified records the account and finishes the
 * login, a refusal leads to an SDK logout, and a time-out offers another try.
 */
#include "startup/sdk/NetMsg_SDKVerify.h"

#include "core/GameMainEvent.h"
#include "core/UIEventMgr.h"
#include "net/RequestSender.h"
#include "platform/ClientInfo.h"
#include "platform/log/DeviceLog.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/SDKVerify/SDKVerify.pb.h"
#include "startup/NetMsg_Login.h"
#include "startup/ZoneListMgr.h"
#include "startup/sdk/SDKMgr.h"
#include "startup/tagAccountData.h"
#include "ui/UIMsgBox.h"
#include "ui/UIMsgTips.h"
#include "ui/UIWaiting.h"
#include "util/CodeText.h"
#include "util/JsonRecord.h"

using SDKVerify::SDKVerifyRequest;
using SDKVerify::SDKVerifyResponse;

namespace
{

/// Ends what waits for a verification: the listener for time-outs, and the mask, without which an impatient player
/// would have the SDK change the account meanwhile.
RemovalAction g_waiting;

// The box leads to NotifyLoginFinish, which connects and verifies again with the uid and token
// SDKMgr still holds, so a retry needs no new SDK login.
void WhenTimedOut()
{
    g_waiting();
    UIMsgBox::Show(Text(TextKey::CheckNetwork), Text(TextKey::TryAgain), eMsgBoxType::MB_OK,
                   [](eMsgBoxType) { SDKMgr::Instance().NotifyLoginFinish(); });
}

// The logout waits until the box is answered. It clears IsLogin and CheckSDKPass, so the next
// attempt begins with the SDK's login.
void ShowRefusal(const std::string& text)
{
    UIMsgBox::Show(text, {}, eMsgBoxType::MB_OK, [](eMsgBoxType) { SDKMgr::Instance().Logout(); });
}

void OnVerified(const SDKVerifyResponse& reply)
{
    if (reply.resulttype() != SDKVerify::SUCCESS)
    {
        return ShowRefusal(reply.msg());
    }
    if (!reply.has_accountinfo()) // nobody to log in the game with
    {
        return ShowRefusal(Text(TextKey::VerificationFailed));
    }
    // Set before the platform login is tried: should that fail, CheckLoginPlatformSuccess repeats
    // the verification instead of asking the SDK for a login again.
    SDKMgr::Instance().CheckSDKPass = true;
    const tagAccountData account{.accountId = reply.accountinfo().accountid(),
                                 .password = reply.accountinfo().password()};
    SDKMgr::InitClientInfoAccount(account.accountId);
    NetMsg_Login::FinishPlatformLogin(account, reply.has_lastzone() ? std::optional(tagZoneInfo::From(reply.lastzone()))
                                                                    : std::nullopt);
}

} // namespace

void NetMsg_SDKVerify::sendSDKVerifyAndLoginPlatform(eSDKType kind, const SDKVerifyInfo& info)
{
    SDKMgr& sdk = SDKMgr::Instance();
    RegLog device;
    device.init();
    // The account is still unknown, so its id is left empty until OnVerified fills it in. This has
    // to come before parseToJson below, which sends the ClientInfo written here.
    sdk.InitClientInfo(device, "");

    SDKVerifyRequest request;
    request.set_sdktype(static_cast<int32_t>(kind));
    request.set_verifyinfo(JsonUtil::ToJson(info));
    SDKVerify::AccountInfo& account = *request.mutable_accountinfo();
    account.set_logtype(1);
    account.set_phoneinfo(device.getLogValue());
    account.set_clientinfojson(ClientInfo::Instance().parseToJson());

    sdk.IsLoginPlatformSuccess = false;
    // Ends the wait of an earlier request before its action is overwritten, or the old listener
    // would stay registered. It must also precede Show, since the old action would close the new
    // mask.
    g_waiting();
    UIWaiting::Show();
    g_waiting = UIEventMgr::Register(GameMainEvent::LoginServerConnectTimeOut, WhenTimedOut) +
                RemovalAction([] { UIWaiting::Close(); });
    RequestSender::SendMessageWithoutRetry<SDKVerifyResponse>(
        MsgDef::MSG_SDK_VERIFY, request,
        [](const std::shared_ptr<SDKVerifyResponse>& reply)
        {
            g_waiting();
            if (reply)
            {
                OnVerified(*reply);
            }
        },
        [](int32_t, const std::string& text)
        {
            g_waiting();
            UIMsgTips::Show(text);
            ShowRefusal(Text(TextKey::VerificationFailed));
        });
}
