/*
 * Sorts through precomputed keys: each stack is paired with its key, the pairs are sorted stably,
 * and the stacks are written back into the same vector.
 */
#include "items/ItemComparer.h"

#include "playerdata/tagItemData.h"
#include "tables/items/ItemCfgHelper.h"

#include <algorithm>
#include <climits>
#include <utility>

void ItemComparer::Sort(std::vector<std::shared_ptr<tagItemData>>& items, bool ComparatorNewState)
{
    using Place = std::pair<bool, int32_t>; // smaller ones first
    std::vector<std::pair<Place, std::shared_ptr<tagItemData>>> placed;
    for (const auto& item : items)
    {
        const auto row = ItemCfgHelper::GetConfig(item->modelId);
        // False sorts before true, so new stacks get false; INT32_MAX puts items without a row
        // last.
        placed.push_back({{ComparatorNewState && !item->NewState, row ? row->priority : INT32_MAX}, item});
    }
    std::ranges::stable_sort(placed, {}, &decltype(placed)::value_type::first);
    std::ranges::transform(placed, items.begin(), &decltype(placed)::value_type::second);
}
