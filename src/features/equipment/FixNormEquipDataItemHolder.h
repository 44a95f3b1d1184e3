#pragma once

#include "core/PSingleton.h"
#include "net/SynOwnedListHolder.h"

#include <algorithm>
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

/// The same of the kind that rises by eating items.
struct FixExpEquipDataItem : FixNormEquipDataItem
{
    int32_t exp = 0; // within its level
};
RECORD_FIELDS_AND_BASE(FixExpEquipDataItem, FixNormEquipDataItem, exp)

/// The pieces of one kind by their heroes.
template <OwnedRecord T>
class FixEquipHolder : public SynOwnedListHolder<T>
{
public:
    /// In the order of their places.
    typename SynOwnedListHolder<T>::List getItemList(const std::string& owner) const
    {
        auto list = SynOwnedListHolder<T>::getItemList(owner);
        std::ranges::stable_sort(list, {}, [](const auto& item) { return item->slot; });
        return list;
    }
};

class FixNormEquipDataItemHolder : public FixEquipHolder<FixNormEquipDataItem>,
                                   public PSingleton<FixNormEquipDataItemHolder>
{
};

class FixExpEquipDataItemHolder : public FixEquipHolder<FixExpEquipDataItem>,
                                  public PSingleton<FixExpEquipDataItemHolder>
{
};
