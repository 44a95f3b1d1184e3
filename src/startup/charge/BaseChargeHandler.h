#pragma once

#include "core/PSingleton.h"
#include "startup/charge/BaseCharge.h"
#include "util/EnumNames.h"

#include <optional>
#include <string>

struct ChargeCfg;

/// What the bus tells of purchases.
enum class ChargeEvent : int32_t
{
    DoCharge,
    ChargeInfoSyn, // one has succeeded
    ShowPayType,
};
ENUM_NAMES(ChargeEvent, DoCharge, ChargeInfoSyn, ShowPayType)

/// The one way to buy something for money. The client remembers no purchase: the server tells when it is paid for.
class BaseChargeHandler : public Singleton<BaseChargeHandler>
{
public:
    /// Pieces between "#", the account second; nobody sets it on this platform.
    std::string Uid;
    std::string ParseUid() const;

    /// Buys one unit, for a friend if there is one. Tells the player when charging is closed.
    void DoCharge(const ChargeCfg& product, const std::optional<std::string>& friendId = {});
    /// The same purchase without buying; nothing when charging is closed.
    std::optional<BaseCharge> DoChargeActivity(const ChargeCfg& product,
                                               const std::optional<std::string>& friendId = {}) const;
    static void DoChargeSuccess();
};
