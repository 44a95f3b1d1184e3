/*
 * Turns the reward table into tiers of consecutive places and finds the tier of a single place. A
 * row has just its last place, so the rows need sorting before the first places can be worked out.
 */
#include "activity/chargerank/ActivityChargeRankCfg.h"

#include "activity/centre/ActivityReward.h"

#include <algorithm>

std::vector<TagItemInfo> ActivityChargeRankSubCfg::Rewards() const
{
    return ActivityReward::ReadItems(reward, '~', ',');
}

std::vector<ChargeRankTier> ActivityChargeRankSubCfgHelper::GetTiers() const
{
    std::vector<Pointer> rows = GetAllCfg();
    std::ranges::sort(rows, {}, [](const Pointer& row) { return row->id; });
    std::vector<ChargeRankTier> tiers;
    int32_t first = 0;
    // Row ends of 1, 2 and 10 give the places 0 to 1, 2 to 2 and 3 to 10. The ends must grow with
    // the id: a tier whose end lies before its start holds no place.
    for (const Pointer& row : rows)
    {
        tiers.push_back({.row = row, .minRank = first, .maxRank = row->rankEnd});
        first = row->rankEnd + 1;
    }
    return tiers;
}

std::optional<ChargeRankTier> ActivityChargeRankSubCfgHelper::GetRankSubCfg(int32_t rank) const
{
    const std::vector<ChargeRankTier> tiers = GetTiers();
    const auto found = std::ranges::find_if(tiers, [rank](const ChargeRankTier& tier)
                                            { return tier.minRank <= rank && rank <= tier.maxRank; });
    return found == tiers.end() ? std::nullopt : std::optional(*found);
}
