#pragma once

#include "functional/EventStream.h"

#include <cstdint>
#include <functional>
#include <memory>
#include <string>
#include <string_view>

class FashionUsed;

namespace FashionService
{
class FashionBuyRenewCfg;
class FashionCommon;
class FashionRequest;
class FashionResponse;
} // namespace FashionService

/// What the client asks of the server's fashion service, and what that tells.
class NetMsg_Fashion
{
public:
    using Action = std::function<void()>;
    using ReplyHandler = std::function<void(const FashionService::FashionResponse&)>;
    using Failure = std::function<void(int32_t code, const std::string& text)>;
    using Plans = std::shared_ptr<const FashionService::FashionBuyRenewCfg>;

    /// Once per login.
    static void Init();
    /// Once per game.
    static void registerEvents();
    static void Clear();

    /// What the main role wears.
    static FRP::IEventStream<std::shared_ptr<FashionUsed>> FashionUsage();
    /// What fashions cost.
    static FRP::IEventStream<Plans> BuyRenewConfig();

    static void SynFashionData(int32_t command, std::string_view message);
    static void HandleCommonSynData(const FashionService::FashionCommon* common);

    static void SendReq(const FashionService::FashionRequest& request, ReplyHandler handler = {}, Action success = {},
                        Failure failure = {}, bool background = false);
    static void SendWithoutUIWaitting(const FashionService::FashionRequest& request);
    static void GetFashionData();

    /// The action runs after a refusal too.
    static void SendBuy(int32_t fashionId, const std::string& planId, Action success, bool wearNow);

    // These show a refusal, and then the action doesn't run.

    static void Renew(int32_t fashionId, const std::string& planId, Action success);

    // Failure: it was refused, or the request failed. A lost one may still succeed later.

    static void SendOn(int32_t fashionId, Action success, Action failure = {});
    static void SendOff(int32_t fashionId, Action success, Action failure = {});
};
