/*
 * Carries the login through two servers: the platform login on the login server yields the account
 * and the last zone, and the game login on a zone's server leads to the main city or to a new
 * role. Requests to the login server pass through SendTo, which connects only if the present line
 * leads elsewhere; those to a zone use the line that LoadGameLogic has opened. The steps share
 * GameController's AccountData, ZoneListMgr's LastZone and SDKMgr's flags. The platform login has
 * to be finished first, as the later requests carry its account.
 */
#include "startup/NetMsg_Login.h"

#include "core/AppConst.h"
#include "core/GameController.h"
#include "core/GameMainEvent.h"
#include "core/LoadSceneLogic.h"
#include "core/UIEventMgr.h"
#include "engine/base/Log.h"
#include "engine/ui/UIEvents.h"
#include "functional/AsynUITask.h"
#include "guide/GuidanceNet.h"
#include "net/MessageMonitor.h"
#include "net/NetworkConnectorMgr.h"
#include "net/NetworkManager.h"
#include "net/NetworkTaskMgr.h"
#include "net/RequestSender.h"
#include "platform/ClientInfo.h"
#include "platform/PasswordStore.h"
#include "platform/log/DeviceLog.h"
#include "playerdata/GameData.h"
#include "playerdata/UserRecords.h"
#include "protocol/AccountLogin/AccountLogin.pb.h"
#include "protocol/GameLogin/GameLogin.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/RandomNameService/RandomNameService.pb.h"
#include "script/LuaManager.h"
#include "social/notice/NoticeMainLogic.h"
#include "social/settings/UIClientSettingLogic.h"
#include "startup/CreateRoleView.h"
#include "startup/LoadGameLogic.h"
#include "startup/LoginAndRegistLogic.h"
#include "startup/LoginBackGoundLogic.h"
#include "startup/LoginHooks.h"
#include "startup/LoginServerAddressInfo.h"
#include "startup/SavedLogins.h"
#include "startup/SelectServerLogic.h"
#include "startup/ZoneListMgr.h"
#include "startup/sdk/SDKMgr.h"
#include "startup/tagAccountData.h"
#include "tables/AppReview/AppReview.h"
#include "tables/Version/VersionConfigHelper.h"
#include "ui/UIMsgBox.h"
#include "ui/UIMsgTips.h"
#include "ui/UIWaiting.h"
#include "util/CodeText.h"
#include "util/Format.h"
#include "util/TimeUtil.h"

using AccountLogin::AccountLoginRequest;
using AccountLogin::AccountLoginResponse;
using CONFIG_AppReview::AppReview;
using GameLogin::GameLoginRequest;
using GameLogin::GameLoginResponse;
using InterLayer::LoadSceneLogic;
using MultiTasks::AsynUITask;
using RandomNameService::RandomNameResponse;

namespace
{

// --- on the login server

AccountLoginRequest MakeAccountRequest(AccountLogin::eAccountLoginType type, const std::string& accountId,
                                       const std::string& password)
{
    AccountLoginRequest request;
    request.set_logintype(type);
    request.mutable_account()->set_accountid(accountId);
    request.mutable_account()->set_password(password);
    return request;
}

/// A request that any of the platform login's answers can follow. A login that fails always says so; what only
/// refreshes a screen keeps silent unless the server has something to tell.
void SendToPlatform(const AccountLoginRequest& request, const std::function<void(const AccountLoginResponse&)>& success)
{
    // Empty for the zone list and the zone's state, which is what keeps their failures silent. The
    // callbacks take this text and not the request, which may be gone when they run.
    const std::string failure =
        request.logintype() == AccountLogin::ACCOUNT_LOGIN ? Text(TextKey::LoginFailed) : std::string();
    RequestSender::SendMessage<AccountLoginResponse>(
        MsgDef::MSG_LOGIN_PLATFORM, request,
        [success, failure](const std::shared_ptr<AccountLoginResponse>& reply)
        {
            if (reply && reply->resulttype() == AccountLogin::SUCCESS)
            {
                success(*reply);
                return;
            }
            // The server's own words go before the general text. A null reply ends here too and
            // has only the general text.
            const std::string text = reply && !reply->error().empty() ? reply->error() : failure;
            if (!text.empty())
            {
                UIMsgBox::Show(text);
            }
        },
        [failure](int32_t code, const std::string&)
        {
            if (!failure.empty() && code != NetworkTask::TimeOutCode) // which has a box of its own
            {
                UIMsgTips::Show(failure);
            }
        });
}

/// Sends over the present connection if it leads there, else over a new one.
void SendTo(const std::string& host, int32_t port, const std::function<void()>& send)
{
    // ConnectToServer notes the address before it knows the outcome, so an equal address alone
    // doesn't prove that a line is up.
    if (NetworkManager::Instance()->IsConnect() && AppConst::SocketAddress == host && AppConst::SocketPort == port)
    {
        send();
    }
    else
    {
        // If the connection fails, the message isn't kept: the box leads only to a new connection,
        // and the player has to tap again.
        NetMsg_Login::ConnectToServer(host, port, send, LoadGameLogic::WhenFailedToLoginServer);
    }
}

/// A zone may have been tried before, and then the connection leads there.
void SendToLoginServer(const std::function<void()>& send)
{
    const LoginServerAddressInfo& server = LoginServerAddressInfo::Instance();
    SendTo(server.Host, server.Port, send);
}

std::optional<tagZoneInfo> LastZoneIn(const AccountLoginResponse& reply)
{
    // Protobuf returns a default message for a field that isn't set. Without this check a missing
    // zone would look like a real one with default values.
    return reply.has_lastzone() ? std::optional(tagZoneInfo::From(reply.lastzone())) : std::nullopt;
}

void OnAccountLogin(const AccountLoginResponse& reply)
{
    if (!reply.has_account()) // nobody to log in the game with
    {
        UIMsgTips::Show(TextKey::LoginFailed);
        return;
    }
    // Id and password are taken from the reply, not from the form, because a quick registration
    // sends both empty.
    NetMsg_Login::FinishPlatformLogin(
        {.accountId = reply.account().accountid(), .password = reply.account().password()}, LastZoneIn(reply));
}

void OnZoneList(const AccountLoginResponse& reply)
{
    // Stored before the view opens, so that it can find the new list.
    ZoneListMgr::Instance().SetZoneList(reply);
    SelectServerLogic::ShowView();
}

void OnZoneStatus(const AccountLoginResponse& reply)
{
    // A reply without a zone keeps the last one known; the screen is refreshed either way.
    if (const std::optional<tagZoneInfo> zone = LastZoneIn(reply))
    {
        ZoneListMgr::Instance().LastZone = zone;
    }
    LoadGameLogic::Refresh();
}

void SendMsgPlatform(const std::string& accountId, const std::string& password, const std::string& openAccountId)
{
    RegLog device;
    device.init();
    AccountLoginRequest request = MakeAccountRequest(AccountLogin::ACCOUNT_LOGIN, accountId, password);
    AccountLogin::AccountInfo& account = *request.mutable_account();
    account.set_openaccountid(openAccountId);
    account.set_logtype(1);
    account.set_phoneinfo(device.getLogValue());
    // Comes before parseToJson, so that what the SDK puts into the client info can go out with
    // this request.
    SDKMgr::Instance().InitClientInfo(device, accountId);
    account.set_clientinfojson(ClientInfo::Instance().parseToJson());
    // A success of an earlier login no longer counts. FinishPlatformLogin sets the flag again, so
    // after a failed attempt it stays false.
    SDKMgr::Instance().IsLoginPlatformSuccess = false;
    SendToPlatform(request, OnAccountLogin);
}

/// Keeps the account for the login form of the next time.
void SaveAccount(const tagAccountData& account)
{
    PasswordStore::Save(account.accountId, account.password);
    SavedLogins::Add(account.accountId);
    GameData::UpdateAccountId(account.accountId);
    UIClientSettingLogic::UpdatePlayerSetting(account.accountId);
}

// --- on a zone's game server

GameLoginRequest MakeGameRequest(GameLogin::eGameLoginType type, const tagAccountData& account, int32_t zoneId)
{
    GameLoginRequest request;
    request.set_logintype(type);
    request.set_accountid(account.accountId);
    request.set_password(account.password);
    request.set_zoneid(zoneId);
    request.set_clientinfojson(ClientInfo::Instance().parseToJson());
    return request;
}

/// The design tables must be those that the server reckons with.
bool CheckVersion(const std::string& serverVersion)
{
    const std::optional<std::string> version = VersionConfigHelper::GetVersionValueById("version");
    // The table has no "version" entry. The box tells the player that the client's version setting
    // is wrong.
    if (!version)
    {
        UIMsgBox::Show("客户端版本配置错误!");
        return false;
    }
    // Compared as text and only for equality: a newer client is turned away like an older one, and
    // "1.0" doesn't match "1.00".
    if (*version != serverVersion)
    {
        // Asks the player to update, and names the client's version first, then the server's.
        UIMsgBox::Show(FormatText("配置版本不对应，请更新最新客户端!client:{0},server:{1}", *version, serverVersion));
        return false;
    }
    return true;
}

/// The login's screens make room for a scene. They come back if it can't be loaded, so that the player isn't lost.
void LeaveForScene(std::string_view scene)
{
    LoadGameLogic::CloseShow();
    LoginBackGoundLogic::CloseShow();
    LoadSceneLogic::Show(std::string(scene), true,
                         [](bool isLoaded)
                         {
                             if (!isLoaded)
                             {
                                 UIMsgTips::Show(TextKey::LoginFailed);
                                 GameController::Instance().ResetLogin(false);
                             }
                         });
}

void ReportRole(const GameLoginResponse& reply)
{
    const std::shared_ptr<UserData> user = GameData::Instance().GetUserDataByDataHolder();
    // Without the player's data there is nothing to report; the entry into the game goes on.
    if (!user)
    {
        return;
    }
    const std::optional<tagZoneInfo>& zone = ZoneListMgr::Instance().LastZone;
    SDKMgr& sdk = SDKMgr::Instance();
    const std::string level = std::to_string(user->level);
    // SubmitGameInfo gets no more than the level and a kind, so role and zone are handed over
    // first. The creation time is turned from milliseconds into seconds: 90000 becomes 90.
    sdk.CreateGameInfo({.roleId = user->userId,
                        .roleName = user->userName,
                        .roleLevel = level,
                        .zoneId = std::to_string(user->zoneId),
                        .zoneName = zone ? zone->zoneName : std::string(),
                        .ext = {}},
                       reply.createtime() / TimeUtil::ONE_SECOND_MILLIS);
    // A role that has just been made sends both reports, "1" and then "2"; a game login sends only
    // "2".
    if (reply.logintype() == GameLogin::CREATE_ROLE)
    {
        sdk.SubmitGameInfo(level, "1");
    }
    sdk.SubmitGameInfo(level, "2");
}

/// False when the player can't enter with this client.
bool EnterMainCity(const GameLoginResponse& reply)
{
    // Checked before anything else changes: LeaveForScene closes the login's screens, and a player
    // who is refused has to keep them.
    if (!CheckVersion(reply.version()))
    {
        return false;
    }
    TimeUtil::SetServerTime(reply.servertime());
    // A reply without a plot counts as a first time too, because its progress then reads as empty.
    const bool isFirstTime = reply.plot().savedprogress().empty();
    // Both have to hold. If the review table keeps this feature closed, a new player goes straight
    // to the main city.
    const bool playsPrologue = isFirstTime && AppReview::GetOpenStateByType(AppReview::funType::OPEN_PLAYCG);
    LeaveForScene(playsPrologue ? "xuzhang" : SceneType::MainCity);
    ReportRole(reply);
    // Raised without waiting for the scene's callback, so a listener can't count on the scene
    // being there.
    UIEventMgr::Raise(GameMainEvent::OnLogin);
    return true;
}

/// Whether the game login is made, even if it leads to a new role first.
bool OnMsgLoginData(const GameLoginResponse& reply)
{
    // On true, SendMsgGameLogin marks the game login as made and raises its event.
    // SendMsgCreateRole needs more than that and asks for SUCCESS as well, since NO_ROLE and
    // RepeatSUCCESS also give true. Where a case gives false, the player has already seen a box.
    switch (reply.resulttype())
    {
    case GameLogin::SUCCESS:
        // Guidance and plot are handed on before EnterMainCity starts the scene that may need
        // them. A part that the reply lacks leaves the present state alone.
        if (reply.has_guidance())
        {
            GuidanceNet::SetProgress(reply.guidance());
        }
        if (reply.has_plot())
        {
            LoginHooks::Instance().setPlotProgress(reply.plot());
        }
        return EnterMainCity(reply);
    case GameLogin::FAIL:
        UIMsgBox::Show(reply.error());
        return false;
    case GameLogin::NO_ROLE:
        // The account is accepted but has no role in this zone. The scene for making one opens,
        // and SendMsgCreateRole later sends the second request.
        LeaveForScene(SceneType::CreateRole);
        return true;
    case GameLogin::RepeatSUCCESS:
        // The log line says that the reconnection has succeeded. The player is in the game
        // already, so no scene is loaded and no role is reported.
        engine::Log::Info("Game Login 重连成功 ...");
        return true;
    case GameLogin::ServerMainTain:
        // The zone can't be entered for now, so the answer to the box brings the line back to the
        // login server.
        UIMsgBox::Show(reply.error(), {}, eMsgBoxType::MB_OK, [](eMsgBoxType) { LoadGameLogic::LoginToLoginServer(); });
        return false;
    default:
        return true;
    }
}

void OnMsgPlayerOffline(int32_t, std::string_view message)
{
    if (NetworkManager::Instance()->IsHearingOldLine())
    {
        return; // it was this client that logged in anew
    }
    const auto reply = ProtobufHelper::DeSerialize<GameLoginResponse>(message);
    // A message that can't be read still ends the session, only with the general text in place of
    // the server's.
    NetworkConnectorMgr::Instance().GiveUpSession(reply ? reply->error() : Text(TextKey::ConnectionLost));
}

} // namespace

void NetMsg_Login::Init()
{
    // The server sends this one unasked, so it needs a standing listener; the other answers go to
    // the callbacks given with their requests.
    MessageMonitor::AddMessageEvent(MsgDef::MSG_PLAYER_OFF_LINE, OnMsgPlayerOffline);
}

void NetMsg_Login::HeartBeat()
{
    const NetworkManager* network = NetworkManager::Instance();
    // Without a manager or a line the beat is left out, not made up for later.
    if (network && network->IsConnect())
    {
        RequestSender::SendEmptyMessage(MsgDef::MSG_HeartBeat);
    }
}

void NetMsg_Login::ConnectToServer(const std::string& host, int32_t port, std::function<void()> success,
                                   std::function<void()> failure)
{
    NetworkTaskMgr::Instance().CleanTaskList(); // the line to whoever still owes an answer ends
    // SendConnect is given no address, so both values have to be set before it is called. SendTo
    // later compares them with where it wants to go.
    AppConst::SocketAddress = host;
    AppConst::SocketPort = port;
    // Wraps either outcome so that the waiting screen closes first and the next step can open a
    // screen or a box of its own. An empty function is left out, as calling one would throw
    // std::bad_function_call.
    const auto finish = [](std::function<void()> next)
    {
        return [next = std::move(next)]
        {
            UIWaiting::Close();
            if (next)
            {
                next();
            }
        };
    };
    // Shown before the connection starts, so that an outcome which comes at once still finds it to
    // close.
    UIWaiting::Show();
    NetworkManager::Instance()->SendConnect(finish(std::move(success)), finish(std::move(failure)));
}

void NetMsg_Login::SendMsgLoginPlatform(const std::string& accountId, const std::string& password,
                                        const std::string& host, int32_t port, const std::string& openAccountId)
{
    // Copies all the values: the message may go out only when a new connection stands, and by then
    // the caller's references may be gone.
    SendTo(host, port, [=] { SendMsgPlatform(accountId, password, openAccountId); });
}

void NetMsg_Login::FinishPlatformLogin(const tagAccountData& account, const std::optional<tagZoneInfo>& lastZone)
{
    UIWaiting::Show();
    // The second step builds on the first, because Refresh reads the account and the last zone
    // that it stores. Both steps hold copies, since they may run after this method has returned.
    AsynUITask::Run({
        [account, lastZone]
        {
            GameController::Instance().AccountData = std::make_shared<tagAccountData>(account);
            LoginAndRegistLogic::CloseShow();
            // Without a zone in the reply, the one already in ZoneListMgr stays.
            if (lastZone)
            {
                ZoneListMgr::Instance().LastZone = lastZone;
            }
        },
        [account]
        {
            UIWaiting::Close();
            // An SDK logs in while the screen is already up, so there Refresh alone is enough.
            if (!SDKMgr::Instance().HaveSDK())
            {
                LoadGameLogic::show();
            }
            SaveAccount(account);
            NoticeMainLogic::ShowNoticeInLogin();
            // Comes after show, because Refresh does nothing while the screen isn't showing.
            LoadGameLogic::Refresh();
        },
    });
    // Follows directly on the start of the steps above, which may still be to come, so nothing
    // from here on may rely on AccountData being new.
    GameController::Instance().InitNetModelData();
    SDKMgr::Instance().IsLoginPlatformSuccess = true;
    LuaUtil::CallMethod("LoginEvent", "OnLoginSuccess");
}

void NetMsg_Login::SendMsgGetZoneList(const tagAccountData& account)
{
    const AccountLoginRequest request =
        MakeAccountRequest(AccountLogin::ZONE_LIST, account.accountId, account.password);
    // The request is built now and copied into the callback. It goes out at once on a line to the
    // login server, else when a new one stands.
    SendToLoginServer([request] { SendToPlatform(request, OnZoneList); });
}

void NetMsg_Login::RefreshZoneInfo(const tagAccountData& account)
{
    AccountLoginRequest request =
        MakeAccountRequest(AccountLogin::REFRESH_ZONE_STATUS, account.accountId, account.password);
    // Tells the server which zone is meant. Before a first zone is known the field stays unset.
    if (const std::optional<tagZoneInfo>& zone = ZoneListMgr::Instance().LastZone)
    {
        zone->WriteTo(*request.mutable_zone());
    }
    SendToLoginServer([request] { SendToPlatform(request, OnZoneStatus); });
}

void NetMsg_Login::SendMsgGameLogin(const tagAccountData& account, int32_t zoneId)
{
    RequestSender::SendMessage<GameLoginResponse>(
        MsgDef::MSG_LOGIN_GAME, MakeGameRequest(GameLogin::GAME_LOGIN, account, zoneId),
        [](const std::shared_ptr<GameLoginResponse>& reply)
        {
            // A refused login has had its box in OnMsgLoginData, so there is nothing to add here.
            if (reply && OnMsgLoginData(*reply))
            {
                SDKMgr::Instance().LoginGame = true;
                UIEventMgr::Raise(GameMainEvent::GameServerLoginSuccess);
            }
        },
        [](int32_t, const std::string&) { UIMsgTips::Show(TextKey::LoginFailed); });
}

void NetMsg_Login::SendMsgCreateRole(const tagAccountData& account, int32_t zoneId, const std::string& nick, eSex sex)
{
    GameLoginRequest request = MakeGameRequest(GameLogin::CREATE_ROLE, account, zoneId);
    request.set_nick(nick);
    request.set_sex(static_cast<int32_t>(sex));
    RequestSender::SendMessage<GameLoginResponse>(
        MsgDef::MSG_LOGIN_GAME, request,
        [](const std::shared_ptr<GameLoginResponse>& reply)
        {
            // Handled like a game login, so a new role goes on into the game without a second
            // request. The result is asked for once more because true alone doesn't mean that a
            // role was made.
            const bool isCreated = reply && OnMsgLoginData(*reply) && reply->resulttype() == GameLogin::SUCCESS;
            // The view hears of success and failure alike, here and in the callback below, so that
            // it can end its wait.
            CreateRoleView::NotifyProcessCreateRole(isCreated);
            if (isCreated)
            {
                UIEventMgr::Raise(GameMainEvent::CreateRoleSuccess);
            }
        },
        [](int32_t, const std::string&) { CreateRoleView::NotifyProcessCreateRole(false); });
}

void NetMsg_Login::SendGetUserName(eSex sex, std::function<void(const std::string&)> action)
{
    RandomNameService::RandomNameRequest request;
    request.set_reqtype(RandomNameService::RANDOM_NAME);
    // SaveAccount has passed this id to GameData at the end of the platform login, so a name can
    // be asked for only after that.
    request.set_accountid(GameData::AccountId());
    request.set_isfemale(sex == eSex::women);
    RequestSender::SendMessage<RandomNameResponse>(MsgDef::MSG_RANDOM_NAME, request,
                                                   [action](const std::shared_ptr<RandomNameResponse>& reply)
                                                   {
                                                       if (!reply)
                                                       {
                                                           return;
                                                       }
                                                       // The action runs only with a name. On a refusal the
                                                       // player sees the server's text, and the caller
                                                       // isn't called.
                                                       if (reply->resulttype() == RandomNameService::SUCCESS)
                                                       {
                                                           action(reply->name());
                                                       }
                                                       else
                                                       {
                                                           UIMsgTips::Show(reply->tips());
                                                       }
                                                   });
    engine::UIEvents::EachTapIsMeant(); // one name after the other
}
