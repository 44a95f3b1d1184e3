#pragma once

#include "tables/ICfgHelper.h"

#include <cstdint>

/// The place of a kind of item source in lists: the highest `sortNum` comes first.
struct ItemSortCfg
{
    int32_t sType = 0;
    int32_t sortNum = 0;
};
RECORD_FIELDS(ItemSortCfg, sType, sortNum)

class ItemSortCfgHelper : public ICfgHelper<ItemSortCfgHelper, ItemSortCfg>
{
public:
    void ReLoad() override;
};
