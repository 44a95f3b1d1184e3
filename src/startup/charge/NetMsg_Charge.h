#pragma once

#include "startup/charge/ChargeCfgDataManager.h"

#include <functional>
#include <memory>
#include <vector>

namespace chargeProto
{
class ChargeServiceCommonReqMsg;
}

/// The messages of the charge service.
class NetMsg_Charge
{
public:
    using Request = chargeProto::ChargeServiceCommonReqMsg;
    using Reply = chargeProto::ChargeServiceCommonRspMsg;

    /// Once per login: holds the charge state, hears of purchases that are paid for.
    static void Init();

    /// A refusal is shown to the player, and a success that nobody waits for.
    static void Send(const Request& request, std::function<void(const Reply&)> success);
    static void Send(const Request& request, std::function<void()> success);

    /// Asks what the server offers now, for ChargeCfgDataManager. A refusal is shown to the player.
    static void SendGetChargeAllCfg(std::function<void(const Reply&)> success);
    /// Hands over what the server offers, at once when it is known already.
    static void RequireChargeData(std::function<void(const std::vector<ChargeCfgDataManager::Pointer>&)> callback);
};
