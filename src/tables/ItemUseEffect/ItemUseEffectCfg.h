#pragma once

#include "tables/GeneratedTable.h"

#include <map>

namespace CONFIG_ItemUseEffect
{

/// What opening a chest costs besides the chest, by its item id.
struct ItemUseEffectCfg : GeneratedTable<ItemUseEffectCfg>
{
    static constexpr TableInfo Info{.path = "Assets/Config/ItemUseEffect/ItemUseEffectCfg.csv",
                                    .capacity = 20,
                                    .key = "Key",
                                    .unread = "4 useEffectClass, 5 directResult, 6 dropResult"};
    int32_t modelId = 0;
    std::string combineUse; // "1_100;803001_1": items and counts

    int32_t NeedCoin() const { return m_needCoin; }
    int32_t NeedGold() const { return m_needGold; }
    /// Other items, with how many of each. Those that the item tables don't have are left out.
    std::map<int32_t, int32_t> NeedItemMap() const;

    void WhenConstructed();

private:
    int32_t m_needCoin = 0;
    int32_t m_needGold = 0;
    std::map<int32_t, int32_t> m_needItems;
};
RECORD_FIELDS(ItemUseEffectCfg, modelId, combineUse)

} // namespace CONFIG_ItemUseEffect
