#pragma once

#include "playerdata/ChargeEntrance.h"

#include <cstdint>
#include <functional>
#include <memory>
#include <vector>

struct ChargeCfg;
struct VipGiftCfg;
class View;

/// The tabs of the VIP window.
enum class eTabVip : int32_t
{
    Recharge = 0,
    Privilege = 1,
};
ENUM_NAMES(eTabVip, Recharge, Privilege)

/// How a VIP level's gift pack stands with the player.
enum class VipGiftStatus : int32_t
{
    CanNotGain = 0, // his level is too low
    CanGain = 1,
    Gained = 2,
};

/// Sends the player to charge or shows him what VIP levels give. While VIP is hidden for a review, the ways by an
/// entrance and by a level lead nowhere.
class VipLogic
{
public:
    /// Asks the server for its present offer first.
    static void ShowView(eTabVip tab);
    /// To charge; the next purchase tells what sent him there.
    static void ShowView(eChargeEntranceType entranceId);
    static void ShowViewByInt(int32_t tab);
    /// The page of a level, the first one for 0.
    static void ShowVipPrivilegeView(int32_t vipLevel);

    /// Hands over what the server offers for money, at once when it is known already.
    static void RequireChargeData(std::function<void(const std::vector<std::shared_ptr<const ChargeCfg>>&)> callback);

    /// Buys a level's gift pack for gold, shows what was in it and then tells the level.
    static void GainVipGift(int32_t curVip, std::function<void(int32_t vip)> reqSuccess);
    static void ShowRewardListPopUpView(const std::shared_ptr<const VipGiftCfg>& vipGiftCfg);
    static VipGiftStatus GetVipGiftStatus(int32_t curViewVip);

private:
    static void InitView(View& view);
};
