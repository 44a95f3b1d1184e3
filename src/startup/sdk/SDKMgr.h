#pragma once

#include "core/RemovalAction.h"
#include "startup/sdk/ISDKHandler.h"

#include <cstdint>
#include <functional>
#include <memory>
#include <optional>
#include <string>

struct RegLog;

/// The client's side of the publisher's SDK: how far its login is, whom it has logged in, and the way to its handler
/// for logout, payment and reports. Without an SDK the requests do nothing. Main thread only.
class SDKMgr
{
public:
    enum Status : uint8_t
    {
        STATUS_NOTINIT,
        STATUS_INIT_FINISH,
        STATUS_INITING,
    };

    static SDKMgr& Instance();

    // --- how far the login is

    bool IsLogin = false;                // the SDK has logged somebody in
    bool CheckSDKPass = false;           // the login server knows him
    bool IsLoginPlatformSuccess = false; // the platform login is made, by the SDK or by an account
    bool LoginGame = false;              // he is in a zone

    // --- whom the SDK has logged in. The SDK of this client tells the user and his token alone.

    using Text = std::optional<std::string>;
    Text AppId;
    Text Channel;
    Text Uid;
    Text Sid;
    Text Version;
    Text Sign;
    Text GameId;
    Text LoginToken;
    std::string ChannelId;
    int32_t SubChannelId = 0;

    // --- login

    /// Finds the handler and has it start the SDK, once.
    void InitSDK();
    bool HaveSDK() const { return sdkHandler != nullptr; }
    /// Asks the SDK for a login, or for another account when it has one; once in 3 seconds at most. False without SDK.
    bool LoginSDK();
    /// True when the platform login is made; otherwise begins with the step that is missing.
    bool CheckLoginPlatformSuccess();
    /// The SDK has logged the player in: goes on to the login server, which verifies him.
    void NotifyLoginFinish();
    /// Nothing is left to verify.
    bool SDKPass() const { return !HaveSDK() || CheckSDKPass; }
    /// At the game's logout. The SDK keeps its own login.
    void Reset();

    // --- logout, another account, exit

    void Logout();
    /// With clean, the game changes the account too.
    void AccountSwitch(bool clean);
    void Exit();

    // --- what SDKs report, each by its handler

    void NotifyInitSDKSuccess(bool isReady);
    void NotifyLogoutFinish();
    void NotifyLogoutFinish(std::function<void()> callback);
    void NotifySwitchFinish();
    static void NotifyExit();

    // --- payment and reports

    /// False without SDK.
    bool Pay(const BaseCharge& charge);
    /// Who plays, for the reports to come. The time is in seconds since 1970.
    void CreateGameInfo(SDKGameInfo role, int64_t createTime);
    /// Reports the role: "1" when it is new, "2" at each login. Nothing while something of it is unknown.
    void SubmitGameInfo(const std::string& roleLevel, const std::string& dataType);
    const SDKRoleTimeInfo& GetRoleTimeInfo() const { return roleTimeInfo; }

    /// Describes this installation to the phone's logger, and for the logins to come.
    void InitClientInfo(const RegLog& device, const std::string& accountId) const;
    static void InitClientInfoAccount(const std::string& accountId);

    // --- what screens ask; the SDK of this client leaves it all to the game

    static bool IsVisitor() { return false; }
    static void BindVisitor() {}
    static void CustomerServiceView();

    /// Leads back to the login screen, with a box, when there is no network.
    static bool CheckValidNetwork();

private:
    bool Init();
    void ClearLogin();
    void ConnectLoginServer(std::function<void()> success);
    void Verify() const;
    /// Everything is known. The name is older than that.
    bool CheckEmpty() const;

    std::shared_ptr<ISDKHandler> sdkHandler;
    Status initSDKStatus = STATUS_NOTINIT;
    std::optional<float> m_lastLogin; // when the SDK was last asked, in real time
    SDKGameInfo gameInfo;
    SDKRoleTimeInfo roleTimeInfo;
    RemovalActions upgradeAction;
};
