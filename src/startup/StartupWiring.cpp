#include "startup/StartupWiring.h"

#include "core/CoreHooks.h"
#include "core/GameController.h"
#include "core/SafeRun.h"
#include "net/NetworkHooks.h"
#include "platform/PlatformHooks.h"
#include "script/ScriptType.h"
#include "startup/CreateRole.h"
#include "startup/CreateRoleView.h"
#include "startup/CreateRoleViewRoleControl.h"
#include "startup/LoadGameLogic.h"
#include "startup/LoadingVersionView.h"
#include "startup/LoginAndRegistLogic.h"
#include "startup/LoginBackGoundLogic.h"
#include "startup/NetMsg_Login.h"
#include "startup/ResourceUpdateManager.h"
#include "startup/TextCipher.h"
#include "startup/UILoadGameView.h"
#include "startup/UILoginAndRegistView.h"
#include "startup/UILoginBackGoundView.h"
#include "startup/UIResUpdateLogic.h"
#include "startup/UISelectServer.h"
#include "startup/UIUpdateDialog.h"
#include "startup/UIUpdateView.h"
#include "startup/UIVersionRewardView.h"
#include "startup/ZoneListMgr.h"
#include "startup/charge/BaseChargeHandler.h"
#include "startup/charge/IOSPaymentView.h"
#include "startup/charge/NetMsg_Charge.h"
#include "startup/sdk/SDKHandlerFactory.h"
#include "startup/sdk/SDKMgr.h"
#include "startup/tagAccountData.h"
#include "tables/TableHooks.h"
#include "ui/UIManager.h"
#include "ui/ViewHooks.h"

using engine::ComponentType;

namespace
{

/// Empty for a line that can't be read.
std::string DecipherScriptEntry(const std::string& line, const std::string& password)
{
    std::string entry;
    SafeRun("deciphering the list of script files", [&] { entry = TextCipher::Decrypt(line, password); });
    return entry;
}

void JoinSdk()
{
    SDKHandlerFactory::Clear();
    SDKMgr& sdk = SDKMgr::Instance();
    sdk = {}; // one process may start the client twice

    CoreHooks& core = CoreHooks::Instance();
    core.initSdk = [&sdk] { sdk.InitSDK(); };
    core.hasSdk = [&sdk] { return sdk.HaveSDK(); };
    core.logoutOfSdk = [&sdk] { sdk.Logout(); };
    core.askToExit = [&sdk] { sdk.Exit(); };
    core.isLoggedIn = [&sdk] { return sdk.LoginGame; };
    core.reset.push_back({"SDKMgr", [&sdk] { sdk.Reset(); }});

    PlatformHooks& platform = PlatformHooks::Instance();
    platform.publisher = [&sdk]
    {
        return PlatformHooks::Publisher{.channelId = sdk.ChannelId,
                                        .subChannelId = sdk.SubChannelId,
                                        .appId = sdk.AppId,
                                        .sdkVersion = sdk.Version};
    };
    platform.describeClient = [&sdk](const RegLog& device) { sdk.InitClientInfo(device, ""); };
}

void JoinCore()
{
    CoreHooks& core = CoreHooks::Instance();
    core.checkForUpdate = [] { ResourceUpdateManager::Instance().Check(); };
    core.showProgress = [](int32_t maximum, const std::string& text)
    { UIResUpdateLogic::Instance().ShowCommonView(maximum, text); };
    core.setProgress = [](int32_t value) { UIResUpdateLogic::Instance().SetCurrentSize(value); };
    core.addProgress = [](int32_t more) { UIResUpdateLogic::Instance().AppendSize(more); };
    core.isLoginWithoutSdk = [] { return ResourceUpdateManager::Instance().GetNoSdkLogin(); };
    core.sendHeartBeat = NetMsg_Login::HeartBeat;
    core.decipher = DecipherScriptEntry;
    core.showLoginBackground = LoginBackGoundLogic::show;
    core.showAccountLogin = LoginAndRegistLogic::show;
    core.showLoadGame = LoadGameLogic::show;
    core.refreshLoadGame = LoadGameLogic::Refresh;

    core.firstLogin.push_back({"showing the login's background", LoginBackGoundLogic::show});
    core.firstLogin.push_back(
        {"closing the update screen", [] { UIManager::Instance().DestroyView(UIUpdateView::Id); }});
    core.loginRegistrations.push_back({"NetMsg_Login", NetMsg_Login::Init});
    core.loginRegistrations.push_back({"NetMsg_Charge", NetMsg_Charge::Init});
}

} // namespace

void WireStartup()
{
    ScriptTypes::AddEvents<ChargeEvent, CreateRoleViewEvents>();
    JoinCore();
    JoinSdk();

    PlatformHooks& platform = PlatformHooks::Instance();
    platform.clientVersion = [] { return ResourceUpdateManager::Instance().GetVersionInfo(); };
    platform.logServerAddress = [] { return ResourceUpdateManager::Instance().GetLogServerAddress(); };

    TableHooks::Instance().renewResources = [] { ResourceUpdateManager::Instance().RenewAtNextStart(); };

    NetworkHooks& network = NetworkHooks::Instance();
    network.accountId = []
    {
        const auto account = GameController::Instance().AccountData;
        return account ? std::optional(account->accountId) : std::nullopt;
    };
    network.zoneId = []
    {
        const std::optional<tagZoneInfo>& zone = ZoneListMgr::Instance().LastZone;
        return zone ? std::optional(zone->zoneId) : std::nullopt;
    };

    ComponentType::Register(CreateRole::StaticType());
    ComponentType::Register(CreateRoleViewRoleControl::StaticType());
    ComponentType::Register(CreateRoloAnimationHandler::StaticType());

    ViewHooks& views = ViewHooks::Instance();
    views.Add<CreateRoleView>();
    views.Add<IOSPaymentView>();
    views.Add<LoadingVersionView>();
    views.Add<UILoadGameView>();
    views.Add<UILoginAndRegistView>();
    views.Add<UILoginBackGoundView>();
    views.Add<UISelectServer>();
    views.Add<UIUpdateDialog>();
    views.Add<UIUpdateView>();
    views.Add<UIVersionRewardView>();
}
