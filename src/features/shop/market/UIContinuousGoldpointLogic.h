#pragma once

namespace MainService
{
class TagCfgBuyCoin;
}

/// Confirms an offer of several purchases of coins at once. UIContinuousGoldpointView shows it.
class UIContinuousGoldpointLogic
{
public:
    static void Show(const MainService::TagCfgBuyCoin& offer);
    static void Hide();
    static void Confirm();
};
