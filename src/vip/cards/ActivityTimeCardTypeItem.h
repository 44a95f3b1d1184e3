#pragma once

#include "util/EnumNames.h"
#include "util/RecordFields.h"

#include <algorithm>
#include <cstdint>
#include <memory>
#include <string>
#include <vector>

enum class MonthCardType : int32_t
{
    None = 0,
    Normal = 1,
    Extr = 2, // for life
};
ENUM_NAMES(MonthCardType, None, Normal, Extr)

/// A month card as the activity centre sells it.
struct ActivityTimeCardTypeSubItemCfg
{
    std::string id;
    MonthCardType timeCardType = MonthCardType::None;
    int32_t chargeType = 0; // a ChargeType: the product that buys it
};
RECORD_FIELDS(ActivityTimeCardTypeSubItemCfg, id, timeCardType, chargeType)

/// The activity with the month cards.
struct ActivityTimeCardTypeItem
{
    using Card = std::shared_ptr<const ActivityTimeCardTypeSubItemCfg>;

    std::vector<Card> subCfgList;

    // None when it isn't sold.
    Card GetNormalCfg() const { return CardOf(MonthCardType::Normal); }
    Card GetExtrCfg() const { return CardOf(MonthCardType::Extr); }

private:
    Card CardOf(MonthCardType type) const
    {
        const auto found = std::ranges::find(subCfgList, type, &ActivityTimeCardTypeSubItemCfg::timeCardType);
        return found != subCfgList.end() ? *found : nullptr;
    }
};
