/*
 * Passes the handler's calls on to the RavlokSDKCallback singleton and keeps no state of its own.
 * Whichever call comes first creates that singleton with its scene object.
 */
#include "startup/sdk/RavlokSDKHandler.h"

#include "playerdata/GameData.h"
#include "playerdata/UserRecords.h"
#include "startup/sdk/RavlokSDKCallback.h"

void RavlokSDKHandler::InitSDK()
{
    RavlokSDKCallback::Instance().init();
}

void RavlokSDKHandler::Login()
{
    RavlokSDKCallback::Instance().login();
}

void RavlokSDKHandler::Logout()
{
    RavlokSDKCallback::Instance().logout();
}

void RavlokSDKHandler::AccountSwitch()
{
    RavlokSDKCallback::Instance().logout();
}

void RavlokSDKHandler::Pay(const BaseCharge& charge)
{
    RavlokSDKCallback::Instance().pay(charge);
}

// Times and type are ignored, so a new role and a login are reported alike. Without user data the
// VIP level goes out as "0".
void RavlokSDKHandler::Submit(const SDKGameInfo& role, const SDKRoleTimeInfo&, const std::string&)
{
    const std::shared_ptr<UserData> user = GameData::Instance().GetUserDataByDataHolder();
    RavlokSDKCallback::Instance().submitRoleData(role, std::to_string(user ? user->vip : 0));
}
