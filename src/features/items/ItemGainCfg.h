#pragma once

#include "tables/ICfgHelper.h"

#include <cstdint>
#include <string>
#include <vector>

/// Where an item comes from.
struct ItemGainCfg
{
    int32_t itemId = 0;
    std::string levelIds; // "110101,110102"
    std::string gainDesc; // for an item without any source
    std::string trial;    // "2_1_1": kind of trial, difficulty and part
    std::string shop;     // "0,3": kinds of stores
    std::string unlink;   // sources that no screen leads to, in words

    struct Trial
    {
        int32_t type = 0;
        int32_t difficulty = 0;
        int32_t subId = 0;
    };
    std::vector<Trial> GetTrialList() const;
};
RECORD_FIELDS(ItemGainCfg, itemId, levelIds, gainDesc, trial, shop, unlink)

class ItemGainCfgHelper : public ICfgHelper<ItemGainCfgHelper, ItemGainCfg>
{
public:
    void ReLoad() override;
    static Pointer GetItemGainCfg(int32_t itemId) { return Instance().GetCfg(std::to_string(itemId)); }
};
