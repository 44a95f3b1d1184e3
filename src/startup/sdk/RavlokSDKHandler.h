#pragma once

#include "startup/sdk/ISDKHandler.h"

/// The maker's own SDK.
class RavlokSDKHandler : public ISDKHandler
{
public:
    void InitSDK() override;
    void Login() override;
    void Logout() override;
    /// Only logs out: the SDK asks for an account at the next login.
    void AccountSwitch() override;
    void Exit() override {} // it has no exit of its own
    void Pay(const BaseCharge& charge) override;
    void Submit(const SDKGameInfo& role, const SDKRoleTimeInfo& times, const std::string& dataType) override;

    eSDKType sdkType() const override { return eSDKType::RavlokSDK; }
    bool NeedRelogin() const override { return true; }
};
