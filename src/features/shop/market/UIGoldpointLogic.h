#pragma once

#include "core/PSingleton.h"

#include <cstdint>
#include <functional>
#include <vector>

namespace MainService
{
class TagCfgBuyCoin;
}

/// The gold hand, which turns gold into coins. UIGoldpointView shows it.
class UIGoldpointLogic : public Singleton<UIGoldpointLogic>
{
public:
    using Purchase = MainService::TagCfgBuyCoin;
    using Callback = std::function<void()>;

    /// Where it is closed to the player, he is told so.
    static void Show();
    /// Given a callback, it asks the player first.
    static void ShowPopup(const Callback& callback = {});
    static bool IsShow();
    static void Hide();

    // What the player has got, for the window if it is open.
    static void BuyOneSuccess(const Purchase& purchase);
    static void ContinuousBuySuccess(const std::vector<Purchase>& purchases);

    // --- for the window

    /// Today's purchases so far, how many there may be, and how many are left.
    static int32_t UsedTimes();
    static int32_t AllowedTimes();
    static int32_t LeftTimes();
    static void UseOnce();
    /// Asks the server for an offer of several at once.
    static void UseContinuously();
};
