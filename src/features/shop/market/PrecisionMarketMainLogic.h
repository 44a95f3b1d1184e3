#pragma once

#include "core/PSingleton.h"
#include "playerdata/TagItemInfo.h"
#include "util/EnumNames.h"

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

/// Told on the event bus, with whether the precision market has anything to offer.
enum class PrecisionMarketState : int32_t
{
    Sell,
};
ENUM_NAMES(PrecisionMarketState, Sell)

/// The market whose bundles the server chooses for each player.
class PrecisionMarketMainLogic : public PSingleton<PrecisionMarketMainLogic>
{
public:
    static void Show();

    /// The player has this bundle's items.
    static void SaveGetedReward(int32_t group);
    const std::vector<int32_t>& GetGetedReward() const { return m_GetedReward; }

    /// Score, offers or what the player has are new: the window draws itself again.
    static void UpdateView();

    /// "801001*3,802001": three of the first and one of the other.
    static std::vector<TagItemInfo> GetRewardItems(std::string_view rewards);
    /// Of several texts together, each item once.
    static std::vector<TagItemInfo> GetRewardItems(const std::vector<std::string>& rewards);
    /// When their turn comes among the queued pop-ups, or at once.
    static void ShowRewards(const std::string& rewards, bool showAtOnce = false);

    // --- for the window

    /// Takes a bundle that the player's score pays for.
    static void Claim(int32_t group);
    /// Goes to charge for one.
    static void Charge(int32_t group);

private:
    std::vector<int32_t> m_GetedReward;
};
