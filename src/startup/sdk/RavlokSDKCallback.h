#pragma once

#include "engine/scene/Component.h"
#include "util/RecordFields.h"

#include <string>

struct BaseCharge;
struct SDKGameInfo;

/// What the SDK says at a login.
struct LoginResult
{
    std::string uid;
    std::string token;
};
RECORD_FIELDS(LoginResult, uid, token)

/// Speaks with the maker's SDK on the phone's side, which answers by messages to the object of this name.
class RavlokSDKCallback : public engine::Component
{
    COMPONENT(RavlokSDKCallback, engine::Component)

public:
    /// Settings; they come with the maker's SDK account.
    static inline std::string appid;
    static inline std::string appkey;

    /// Made with its object when first asked for; it stays through all scenes.
    static RavlokSDKCallback& Instance();

    void init();
    void login();
    void logout();
    /// Prepares an order for the SDK's own offer, then reports the role.
    void submitRoleData(const SDKGameInfo& role, const std::string& vip);
    /// Has the server make an order, then lets the player pay for it.
    void pay(const BaseCharge& charge);
    /// The same for what the SDK offers by itself. Such an order can be used once.
    void activitypay(const BaseCharge& charge);

private:
    // Called by the phone.
    void initCallBack(const std::string& success);
    void loginCallBack(const std::string& result);
};
