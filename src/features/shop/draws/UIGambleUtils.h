#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

struct GambleCfg;
namespace GambleService
{
enum EGambleType : int;
enum ELotteryType : int;
} // namespace GambleService
class UIGambleDataVo;

/// What the fisher does.
enum class eGambleAction : int32_t
{
    Relaxation,
    FishingSmall, // for one
    FishingLarge, // for several
};

/// Draws, from the tap on a button to the rewards.
class UIGambleUtils
{
public:
    using EGambleType = GambleService::EGambleType;
    using ELotteryType = GambleService::ELotteryType;

    /// For every button that draws: sends the request, or asks a player who can't pay whether he wants more.
    static void TryBuy(const UIGambleDataVo& offer);
    /// The same, by what it costs now.
    static void TryBuy(EGambleType kind, ELotteryType count);
    /// Sends the request. What follows is the fisher's catch, then each new hero, then all rewards.
    static void BuyGamble(EGambleType kind, ELotteryType count, eGambleAction action);
    /// Something went wrong at the server.
    static void ShowFailure();

    // --- the advanced kind

    /// The least level and the least VIP level.
    static std::vector<std::string> GetOpenAdvancedConditon();
    static bool GetIsOpenAdvanced();
    static bool GetIsOpenAdvanced(const GambleCfg& row);

    // --- what can be won: "202001_1" is a hero, "801001" an item

    static bool IsHero(std::string_view id);
    // Empty for what the tables lack.
    static std::string GetItemIcon(const std::string& id);
    static std::string GetItemQuality(const std::string& id);

    // --- names and texts

    /// How a kind's card is called in the window.
    static std::string getUIStrID(EGambleType kind);
    /// The line over the rewards.
    static std::string GetRewardTips(EGambleType kind, ELotteryType count);
    static std::string GetLottery(ELotteryType count);
};
