#pragma once

#include "core/PSingleton.h"
#include "net/SynOwnedListHolder.h"

#include <cstdint>
#include <string>

/// A piece of equipment that belongs to a hero for good, of the kind that rises for coins.
struct FixNormEquipDataItem
{
    std::string id;
    std::string ownerId;
    std::string cfgId; // its FixEquipCfg
    int32_t level = 0;
    int32_t quality = 0;
    int32_t star = 0;
    int32_t slot = 0; // its place among the hero's
};
RECORD_FIELDS(FixNormEquipDataItem, id, ownerId, cfgId, level, quality, star, slot)

class FixNormEquipDataItemHolder : public SynOwnedListHolder<FixNormEquipDataItem>,
                                   public PSingleton<FixNormEquipDataItemHolder>
{
};
