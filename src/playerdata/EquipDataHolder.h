#pragma once

#include "core/PSingleton.h"
#include "net/SynOwnedListHolder.h"

#include <cstdint>
#include <string>

/// A piece of equipment that a role wears.
struct EquipItem
{
    std::string id;
    std::string ownerId;
    int32_t equipIndex = 0; // his slot, from 0
    int32_t modelId = 0;
    int32_t level = 0; // reached by attaching, and the experience towards the next
    int32_t exp = 0;
};
RECORD_FIELDS(EquipItem, id, ownerId, equipIndex, modelId, level, exp)

class EquipDataHolder : public SynOwnedListHolder<EquipItem>, public PSingleton<EquipDataHolder>
{
};
