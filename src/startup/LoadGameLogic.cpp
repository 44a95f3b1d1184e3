/*
 * Runs the screen between the platform login and the game: it shows the last zone, loads the
 * design tables and lets the player in. The enter button leads through EnterGame, which waits for
 * the tables, to LoginGameServer, which connects to the address in ZoneListMgr's LastZone and then
 * sends the game login. The account comes from GameController and has to be there before a zone's
 * state or a game login is asked for. A closed zone or a failed connection ends in a box; its
 * answer asks for the zone's state again or goes back to the login server.
 */
#include "startup/LoadGameLogic.h"

#include "core/GameController.h"
#include "core/GameMainEvent.h"
#include "core/ScriptOverride.h"
#include "core/SoundManager.h"
#include "core/UIEventMgr.h"
#include "engine/base/Log.h"
#include "functional/AsynUITask.h"
#include "startup/AccountSound.h"
#include "startup/LoginServerAddressInfo.h"
#include "startup/NetMsg_Login.h"
#include "startup/UILoadGameView.h"
#include "startup/ZoneListMgr.h"
#include "startup/sdk/SDKMgr.h"
#include "startup/tagAccountData.h"
#include "tables/ConfigMgr.h"
#include "ui/UIManager.h"
#include "ui/UIMsgBox.h"
#include "ui/UIWaiting.h"
#include "util/CodeText.h"
#include "util/Numbers.h"
#include "util/TimeUtil.h"

namespace
{

constexpr int64_t ResetTime = 10000; // between two looks at the zone, in ms

// Nothing here sets it back to false, so once the tables are in, later entries find EnterGame's
// condition met.
bool areTablesLoaded = false;
// Server time of the last request, in ms. 0 means that there was none yet, and the first one then
// passes whatever the clock says.
int64_t requestStatusTime = 0;

// Null while the screen isn't showing, so the setters below can be called at any time and then
// change nothing.
UILoadGameView* OpenView()
{
    return UIManager::Instance().IsOnShowing(UILoadGameView::Id) ? UIManager::Instance().GetView<UILoadGameView>()
                                                                 : nullptr;
}

/// None before the first platform login.
const tagAccountData* Account()
{
    return GameController::Instance().AccountData.get();
}

/// An SDK logs in behind the screen; until it is done there is no zone to show.
void ShowServerList(UILoadGameView& view)
{
    const SDKMgr& sdk = SDKMgr::Instance();
    if (sdk.HaveSDK())
    {
        view.SetServerListState(sdk.CheckSDKPass);
    }
}

} // namespace

void LoadGameLogic::show()
{
    SCRIPT_OVERRIDE("LoadGameLogic", "show");
    if (auto* view = UIManager::Instance().ShowView<UILoadGameView>())
    {
        ShowServerList(*view);
    }
}

void LoadGameLogic::InitView()
{
    SCRIPT_OVERRIDE("LoadGameLogic", "InitView");
    ConfigMgr::Instance().Init();
    // The tables may be ready only after this method has returned. EnterGame polls the flag, so
    // the callback needs nothing from the view.
    ConfigMgr::Instance().ReLoadAll([] { areTablesLoaded = true; });
}

void LoadGameLogic::CloseShow()
{
    SCRIPT_OVERRIDE("LoadGameLogic", "CloseShow");
    UIManager::Instance().CloseView<UILoadGameView>();
}

void LoadGameLogic::Refresh()
{
    SCRIPT_OVERRIDE("LoadGameLogic", "Refresh");
    UILoadGameView* view = OpenView();
    if (!view)
    {
        // The music stays as it is too: the sound part below is reached only while the screen is
        // up.
        return;
    }
    ShowServerList(*view);
    // Without a last zone the number and the name on the screen stay as they were.
    if (const std::optional<tagZoneInfo>& zone = ZoneListMgr::Instance().LastZone)
    {
        SetServerNum(std::to_string(zone->zoneId));
        SetServerName(zone->zoneName);
    }
    if (const tagAccountData* account = Account())
    {
        AccountSound::PlayLoginMusic(account->accountId);
    }
    else
    {
        SoundManager::Instance().StopBgSound();
        SoundManager::Instance().DisableEffectSound();
    }
}

void LoadGameLogic::SetServerNum(const std::string& number)
{
    SCRIPT_OVERRIDE("LoadGameLogic", "SetServerNum", number);
    if (UILoadGameView* view = OpenView())
    {
        view->SetServerNum(number);
    }
}

void LoadGameLogic::SetServerName(const std::string& name)
{
    SCRIPT_OVERRIDE("LoadGameLogic", "SetServerName", name);
    if (UILoadGameView* view = OpenView())
    {
        view->SetServerName(name);
    }
}

void LoadGameLogic::selectServerOnClick(engine::SceneObject& clicked)
{
    SCRIPT_OVERRIDE("LoadGameLogic", "selectServerOnClick", engine::Ref(&clicked));
    if (const tagAccountData* account = Account())
    {
        // The choice isn't opened here. The answer reaches OnZoneList in NetMsg_Login, which
        // stores the zones and then shows them.
        NetMsg_Login::SendMsgGetZoneList(*account);
    }
}

void LoadGameLogic::loadGameBtnOnClick(engine::SceneObject& clicked)
{
    SCRIPT_OVERRIDE("LoadGameLogic", "loadGameBtnOnClick", engine::Ref(&clicked));
    EnterGame();
}

void LoadGameLogic::LogoutClick()
{
    GameController::Instance().ResetLogin(false);
}

void LoadGameLogic::EnterGame()
{
    // Both are needed: a new platform login takes back the SDK manager's success flag, while the
    // account of the login before stays in GameController.
    if (!SDKMgr::Instance().CheckLoginPlatformSuccess() || !Account())
    {
        return;
    }
    UIWaiting::Show();
    SoundManager::Instance().PlayBgSound("Assets/Audio/UI/UI_logo.mp3", false);
    // The answer to the game login is checked against the version in the tables, so connecting has
    // to wait until they are loaded.
    MultiTasks::AsynUITask::RunLoop([] { return areTablesLoaded; }, {},
                                    []
                                    {
                                        // Closed before the login starts, because ConnectToServer
                                        // shows the waiting screen again; closed afterwards, that
                                        // one would vanish.
                                        UIWaiting::Close();
                                        LoginGameServer();
                                    });
}

void LoadGameLogic::LoginGameServer()
{
    SCRIPT_OVERRIDE("LoadGameLogic", "LoginGameServer");
    const std::optional<tagZoneInfo>& zone = ZoneListMgr::Instance().LastZone;
    // isOpen holds a state, not a yes or no: with any value but CLOSE the player may try.
    if (!zone || zone->isOpen == ZoneListMgr::CLOSE)
    {
        // Once the box is answered, the zone's state is asked for. The reply replaces LastZone, so
        // the next tap is judged by the new state.
        UIMsgBox::Show(zone ? zone->tips : Text(TextKey::ChooseServerFirst), {}, eMsgBoxType::MB_OK,
                       [](eMsgBoxType) { RefreshZoneStatus(); });
        return;
    }
    const std::optional<int32_t> port = TryParseInt(zone->port);
    if (!port)
    {
        engine::Log::Error("Zone {} has no port: {}", zone->zoneId, zone->port);
        return;
    }
    // The zone's id is copied into the callback, since LastZone may be replaced before the
    // connection stands.
    NetMsg_Login::ConnectToServer(
        zone->serverIp, *port,
        [zoneId = zone->zoneId]
        {
            UIEventMgr::Raise(GameMainEvent::SocketConnected);
            NetMsg_Login::SendMsgGameLogin(*Account(), zoneId);
        },
        WhenFailedToLoginServer);
}

// The caller makes sure that there is an account, as EnterGame does on the way from the button.
void LoadGameLogic::RefreshZoneStatus()
{
    const int64_t now = TimeUtil::GetServerTime();
    // After a request at 50000, a call at 58000 is 8000 ms later and is dropped; at 60000 the
    // difference of 10000 is no longer below ResetTime, and a new request goes out.
    if (requestStatusTime != 0 && now - requestStatusTime < ResetTime)
    {
        return;
    }
    // Noted when asking, not when the answer comes, so a request without an answer holds back the
    // next one too.
    requestStatusTime = now;
    NetMsg_Login::RefreshZoneInfo(*Account());
}

void LoadGameLogic::LoginToLoginServer()
{
    SCRIPT_OVERRIDE("LoadGameLogic", "LoginToLoginServer");
    LoginServerAddressInfo& server = LoginServerAddressInfo::Instance();
    server.ParseIpAndPort();
    // No action for success: the waiting screen closes, and the player goes on from the screen he
    // is on.
    NetMsg_Login::ConnectToServer(server.Host, server.Port, {}, WhenFailedToLoginServer);
}

void LoadGameLogic::WhenFailedToLoginServer()
{
    SCRIPT_OVERRIDE("LoadGameLogic", "WhenFailedToLoginServer");
    // Each answer tries the login server again, and another failure comes back here. That holds
    // after a failed zone as well: the zone itself isn't tried again.
    UIMsgBox::Show(Text(TextKey::CheckNetwork), Text(TextKey::TryAgain), eMsgBoxType::MB_OK,
                   [](eMsgBoxType) { LoginToLoginServer(); });
}
