#pragma once

#include "util/RecordFields.h"

#include <cstdint>
#include <memory>
#include <optional>
#include <string>
#include <vector>

namespace CONFIG_fashion
{
struct FashionCommonCfg;
}

/// A wing, a pet or a suit as the server tells of it, or one that the player could buy.
struct FashionItem
{
    FashionItem() = default;
    FashionItem(int32_t fashion, int32_t kind) : fashionId(fashion), type(kind) {}

    std::string id; // of the record
    int32_t fashionId = 0;
    int32_t type = 0;        // FashionService.FashionType
    int64_t expiredTime = 0; // milliseconds since 1970; below 0 for ever
    int32_t battleIncrPlanId = 0;
    bool isBrought = false; // the player owns it

    bool IsTried = false;
    static constexpr int32_t cost = 0;

    /// Its row; none, and one message, when the table lacks it.
    const std::shared_ptr<const CONFIG_fashion::FashionCommonCfg>& cfg() const;

    /// Below 0 when x comes first, 0 when either may.
    using Comparison = int32_t (*)(const FashionItem& x, const FashionItem& y);
    /// What can be bought, then what ends first. What never ends comes before what does.
    static int32_t FashSorter(const FashionItem& x, const FashionItem& y);
    /// Suits, wings, pets.
    static int32_t FashTypeSorter(const FashionItem& x, const FashionItem& y);
    /// By kind, and within a kind as FashSorter.
    static int32_t OwnedSorter(const FashionItem& x, const FashionItem& y);

private:
    mutable std::optional<std::shared_ptr<const CONFIG_fashion::FashionCommonCfg>> m_cfg;
};
RECORD_FIELDS(FashionItem, id, fashionId, type, expiredTime, battleIncrPlanId, isBrought)

using FashionItems = std::vector<std::shared_ptr<FashionItem>>;
