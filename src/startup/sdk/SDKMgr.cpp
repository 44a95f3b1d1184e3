/*
 * Leads the player from the SDK's login to the platform login and carries payments and role
 * reports to the handler. The path runs from LoginSDK through the SDK to NotifyLoginFinish, which
 * connects to the login server and has Verify send the identity fields. Public flags record how
 * far this got, and CheckLoginPlatformSuccess picks the step to resume at from them. ClearLogin
 * takes them back except IsLogin, which stands for the SDK's own login. Role reports need
 * CreateGameInfo first, since SubmitGameInfo drops a report with gaps.
 */
#include "startup/sdk/SDKMgr.h"

#include "core/AppConst.h"
#include "core/GameController.h"
#include "core/LoadSceneLogic.h"
#include "core/UIEventMgr.h"
#include "engine/App.h"
#include "engine/base/Device.h"
#include "engine/base/Log.h"
#include "engine/phone/Phone.h"
#include "engine/scene/Scene.h"
#include "engine/time/Clock.h"
#include "functional/AsynUITask.h"
#include "platform/ClientInfo.h"
#include "platform/PhoneInfoObject.h"
#include "platform/PlatformHooks.h"
#include "platform/log/DeviceLog.h"
#include "platform/log/LogService.h"
#include "playerdata/GameData.h"
#include "playerdata/PlayerEvents.h"
#include "playerdata/tagPlayerData.h"
#include "social/feedback/FeedbackLogic.h"
#include "startup/ConnectFail.h"
#include "startup/LoginBackGoundLogic.h"
#include "startup/LoginServerAddressInfo.h"
#include "startup/NetMsg_Login.h"
#include "startup/ResLink.h"
#include "startup/charge/NetMsg_Charge.h"
#include "startup/sdk/NetMsg_SDKVerify.h"
#include "startup/sdk/SDKHandlerFactory.h"
#include "ui/UIManager.h"
#include "ui/UIMsgBox.h"
#include "ui/UIMsgTips.h"
#include "util/CodeText.h"
#include "util/JsonRecord.h"
#include "util/TimeUtil.h"

using InterLayer::LoadSceneLogic;
using MultiTasks::AsynUITask;

namespace
{

constexpr float LoginPause = 3; // seconds between two requests to the SDK

bool IsAtLogin()
{
    const std::string& scene = engine::Scene::ActiveName();
    return scene == SceneType::Start || scene == SceneType::Login;
}

/// Nobody can be logged out in the middle of a scene load; tells the player so.
bool IsLoadingScene()
{
    const bool isLoading = UIManager::Instance().IsOnShowing(ViewID::UI_loading);
    if (isLoading)
    {
        UIMsgTips::Show(TextKey::StillLoading);
    }
    return isLoading;
}

// The phone's side gets a JSON snapshot, so a change to ClientInfo has to be followed by another
// call, as both methods that write it do.
void TellPhoneLogger(const ClientInfo& info)
{
    engine::Phone::Call("com.quillmere.qelv.log.LogMgr", "initClientInfo", {info.parseToJson()});
}

} // namespace

SDKMgr& SDKMgr::Instance()
{
    static SDKMgr manager;
    return manager;
}

void SDKMgr::InitSDK()
{
    // Removes the listener of an earlier call before adding a new one, so InitSDK can run
    // repeatedly without piling them up.
    upgradeAction.Run();
    upgradeAction += UIEventMgr::Register(PlayerUpdateEvents::PlayerUpgrade, [this]
                                          { gameInfo.roleLevel = std::to_string(GameData::MainRole()->Level()); });
    // Init has to come first, as it sets the sdkHandler used below. The status test keeps a
    // running SDK from being started twice; a failure reported to NotifyInitSDKSuccess resets it
    // and so permits another start.
    if (Init() && initSDKStatus == STATUS_NOTINIT)
    {
        initSDKStatus = STATUS_INIT_FINISH; // a login may be asked for before the SDK has answered
        sdkHandler->InitSDK();
    }
}

bool SDKMgr::Init()
{
    sdkHandler = SDKHandlerFactory::Instance().ActiveHandler;
    return HaveSDK();
}

// True means only that there is an SDK, not that a login was asked for: a call that first has to
// start the SDK, or comes within the pause, returns true as well.
bool SDKMgr::LoginSDK()
{
    if (!HaveSDK())
    {
        return false;
    }
    // This call only starts the SDK. The login is asked for by a later one, for instance from
    // NotifyInitSDKSuccess.
    if (initSDKStatus != STATUS_INIT_FINISH)
    {
        InitSDK();
        return true;
    }
    const float now = engine::Clock::RealTime();
    // After a request at 10.0, calls up to and including 13.0 are dropped and one at 13.5 goes
    // through. An empty m_lastLogin lets the first request pass.
    if (m_lastLogin && now - *m_lastLogin <= LoginPause)
    {
        return true;
    }
    m_lastLogin = now;
    engine::Log::Info("LoginSDK");
    // RavlokSDKHandler only logs out on a switch, so with it the login itself takes one more call
    // after the pause.
    if (IsLogin)
    {
        IsLogin = false; // the next request is for a login again
        sdkHandler->AccountSwitch();
    }
    else
    {
        sdkHandler->Login();
    }
    return true;
}

bool SDKMgr::CheckLoginPlatformSuccess()
{
    if (IsLoginPlatformSuccess)
    {
        return true;
    }
    // Once the login server has accepted the SDK's user, only the platform login is missing, so
    // the verification is repeated with the stored uid and token. Otherwise the SDK has to log
    // somebody in first.
    if (CheckSDKPass)
    {
        NotifyLoginFinish();
    }
    else
    {
        LoginSDK();
    }
    return false;
}

void SDKMgr::NotifyLoginFinish()
{
    if (LoginGame) // too late to matter
    {
        return;
    }
    IsLogin = true;
    ConnectLoginServer([this] { Verify(); });
}

// Runs when the connection stands, not when the SDK reported, so it sends the fields as they are
// by then. Those the SDK never set stay nullopt, which SDKVerifyInfo takes as absent.
void SDKMgr::Verify() const
{
    NetMsg_SDKVerify::sendSDKVerifyAndLoginPlatform(sdkHandler ? sdkHandler->sdkType() : eSDKType::NONE,
                                                    {.gameId = GameId,
                                                     .channel = Channel,
                                                     .userId = Uid,
                                                     .sid = Sid,
                                                     .ext = "",
                                                     .version = Version,
                                                     .sign = Sign,
                                                     .loginToken = LoginToken});
}

void SDKMgr::ConnectLoginServer(std::function<void()> success)
{
    LoginServerAddressInfo& server = LoginServerAddressInfo::Instance();
    // Has to run before Host and Port are read in the next statement.
    server.ParseIpAndPort();
    NetMsg_Login::ConnectToServer(server.Host, server.Port, std::move(success),
                                  [this]
                                  {
                                      engine::Log::Warning("connect fail host:{},port:{}", AppConst::SocketAddress,
                                                           AppConst::SocketPort);
                                      // The retry starts over at NotifyLoginFinish, because
                                      // success was moved into the failed attempt and has to be
                                      // built anew. The leading :: is needed since the alias
                                      // SDKMgr::Text hides the function of that name.
                                      UIMsgBox::Show(::Text(TextKey::CheckNetwork), ::Text(TextKey::TryAgain),
                                                     eMsgBoxType::MB_OK, [this](eMsgBoxType) { NotifyLoginFinish(); });
                                  });
}

// IsLogin is left alone because the SDK may still hold its login; LoginSDK then asks for another
// account. Callers for whom that login has ended too clear it themselves.
void SDKMgr::ClearLogin()
{
    LoginGame = false;
    CheckSDKPass = false;
    IsLoginPlatformSuccess = false;
}

void SDKMgr::Reset()
{
    ClearLogin();
}

void SDKMgr::Logout()
{
    ClearLogin();
    // Makes the next LoginSDK call Login instead of AccountSwitch.
    IsLogin = false;
    if (HaveSDK())
    {
        sdkHandler->Logout();
    }
}

// The handler is called from a task in both cases, after the game's side has been dealt with.
// HaveSDK is therefore tested inside the task, when the handler is about to be used.
void SDKMgr::AccountSwitch(bool clean)
{
    if (clean)
    {
        GameController::Instance().AccountSwitch(true);
    }
    else
    {
        ClearLogin();
    }
    AsynUITask::Run(
        [this]
        {
            if (HaveSDK())
            {
                sdkHandler->AccountSwitch();
            }
        });
}

void SDKMgr::Exit()
{
    if (HaveSDK())
    {
        sdkHandler->Exit();
    }
}

void SDKMgr::NotifyInitSDKSuccess(bool isReady)
{
    // The status is set before the task is queued, as LoginSDK depends on it: when ready it goes
    // on to the login, and after a failure the box's button finds STATUS_NOTINIT and starts the
    // SDK again.
    initSDKStatus = isReady ? STATUS_INIT_FINISH : STATUS_NOTINIT;
    AsynUITask::Run(
        [this, isReady]
        {
            if (isReady)
            {
                LoginSDK();
            }
            else
            {
                UIMsgBox::Show("登录异常, 请重试.", {}, eMsgBoxType::MB_OK, [this](eMsgBoxType) { LoginSDK(); });
            }
        });
}

// Clears IsLogin alone and leaves the rest to GameController, whereas the overload with a callback
// clears the login flags itself and first checks for a scene load.
void SDKMgr::NotifyLogoutFinish()
{
    IsLogin = false;
    GameController::Instance().ResetLogin(false);
}

void SDKMgr::NotifyLogoutFinish(std::function<void()> callback)
{
    // During a scene load the report is dropped whole: the flags stay as they are and callback
    // isn't called.
    if (!IsLoadingScene())
    {
        ClearLogin();
        IsLogin = false;
        GameController::Instance().Logout(IsAtLogin(), std::move(callback));
    }
}

// Unlike after a logout, IsLogin keeps its value here.
void SDKMgr::NotifySwitchFinish()
{
    if (!IsLoadingScene())
    {
        ClearLogin();
        GameController::Instance().AccountSwitch(IsAtLogin());
    }
}

void SDKMgr::NotifyExit()
{
    engine::App::Quit();
}

// True means that the handler was given the charge, not that it was paid. The end of a purchase
// arrives as MSG_CHARGE_NOTIFY, which NetMsg_Charge::Init listens for.
bool SDKMgr::Pay(const BaseCharge& charge)
{
    if (!HaveSDK())
    {
        return false;
    }
    engine::Log::Info("[SDKMgr] 调用SDK充值");
    sdkHandler->Pay(charge);
    return true;
}

void SDKMgr::CreateGameInfo(SDKGameInfo role, int64_t createTime)
{
    gameInfo = std::move(role);
    roleTimeInfo.roleCTime = createTime;
}

void SDKMgr::SubmitGameInfo(const std::string& roleLevel, const std::string& dataType)
{
    if (!HaveSDK())
    {
        return;
    }
    // The server time is in milliseconds and the SDK's times are in whole seconds: 1700000000999
    // becomes 1700000000.
    roleTimeInfo.roleLevelMTime = TimeUtil::GetServerTime() / TimeUtil::ONE_SECOND_MILLIS;
    // Has to be filled before CheckEmpty, which counts ext among the required fields and would
    // turn the report down.
    gameInfo.ext = JsonUtil::ToJson(roleTimeInfo);
    if (!CheckEmpty())
    {
        return;
    }
    if (dataType == "2")
    {
        // The callback only logs; the call is made to fill ChargeCfgDataManager, where
        // RavlokSDKCallback::submitRoleData looks for its product. Submit below doesn't wait for
        // the list.
        NetMsg_Charge::RequireChargeData([](const auto& products)
                                         { engine::Log::Info("SubmitData Charge Init: {}", products.size()); });
    }
    gameInfo.roleLevel = roleLevel;
    sdkHandler->Submit(gameInfo, roleTimeInfo, dataType);
}

// True when all five fields are filled, so a false result stops the report. The level isn't
// tested, because SubmitGameInfo writes it only after this check.
bool SDKMgr::CheckEmpty() const
{
    return !gameInfo.roleId.empty() && !gameInfo.roleName.empty() && !gameInfo.zoneId.empty() &&
           !gameInfo.zoneName.empty() && !gameInfo.ext.empty();
}

void SDKMgr::InitClientInfo(const RegLog& device, const std::string& accountId) const
{
    const PhoneInfoObject& phone = LogService::getPhoneInfo();
    ClientInfo& info = ClientInfo::Instance();
    // Replaces the whole record, so an account id set earlier is lost unless it is passed in
    // again. InitClientInfoAccount changes the id alone.
    info = {.channel = Channel,
            .channelId = ChannelId,
            .subChannelId = std::to_string(SubChannelId),
            .clientPlatForm = std::to_string(device.platformType),
            .netType = phone.netType,
            .clientVersion = PlatformHooks::Instance().clientVersion(),
            .phoneType = phone.deviceModel,
            .clientIp = phone.ip,
            .imei = phone.imei,
            .imac = phone.mac,
            .phoneOp = phone.carrier,
            .sdkVersion = device.sdkVersion,
            .systemVersion = device.systemVersion,
            .accountId = accountId,
            .adLinkId = {},
            .packageName = ResLink::GetPackageName()};
    TellPhoneLogger(info);
}

void SDKMgr::InitClientInfoAccount(const std::string& accountId)
{
    ClientInfo& info = ClientInfo::Instance();
    info.accountId = accountId;
    TellPhoneLogger(info);
}

void SDKMgr::CustomerServiceView()
{
    FeedbackLogic::ShowView();
}

// With false, a change to the login scene has been requested as well, so a caller should give up
// what it was about to do.
bool SDKMgr::CheckValidNetwork()
{
    if (engine::Device::Reach() != engine::NetworkReach::None)
    {
        engine::Log::Info("...............have network");
        return true;
    }
    engine::Log::Info("...............no network");
    LoadSceneLogic::Show(std::string(SceneType::Login), true,
                         [](bool)
                         {
                             LoginBackGoundLogic::show();
                             ConnectFail::UnvalidNetwork(); // a scene load closes every box
                         });
    return false;
}
