#pragma once

#include <cstdint>

namespace ItemBag
{
enum EItemTypeDef : int;
}

/// What an item's id tells of it.
class ItemCfgHelper
{
public:
    /// Its kind; None for an id that is no item's.
    static ItemBag::EItemTypeDef GetItemTypeById(int32_t id);
    /// Fashion for a term. Ask this first: the kinds know nothing of it.
    static bool isFashionSpecialItem(int32_t id);
};
