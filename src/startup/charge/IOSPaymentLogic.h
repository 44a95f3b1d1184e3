#pragma once

struct ChargeCfg;

/// On a platform with a store of its own the player chooses who takes his money.
namespace IOSPaymentLogic
{
/// Each choice begins a purchase; the window stays until the player closes it.
void Show(const ChargeCfg& product);
} // namespace IOSPaymentLogic
