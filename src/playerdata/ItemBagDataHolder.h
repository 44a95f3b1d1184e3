#pragma once

#include "core/PSingleton.h"

#include <cstdint>
#include <functional>
#include <memory>
#include <string>
#include <tsl/ordered_map.h>
#include <unordered_map>
#include <vector>

namespace DataSyn
{
class MsgDataSyn;
}
struct tagItemData;

/// The player's stacks of items, in the order in which they came. The magic weapon that the main role carries is not in
/// the bag. Raises SYN_ITEM after each change.
class ItemBagDataHolder : public PSingleton<ItemBagDataHolder>
{
public:
    using List = std::vector<std::shared_ptr<tagItemData>>;

    bool SynData(const DataSyn::MsgDataSyn& record);

    /// None for an id that no stack has.
    std::shared_ptr<tagItemData> GetItemDataByDbId(const std::string& stack) const;
    List GetItems(const std::function<bool(const tagItemData&)>& matches) const;
    /// In all stacks.
    int32_t GetItemCountByModelId(int32_t modelId) const;

private:
    /// What is there from the start is not new to the player.
    void SyncItemData(const std::shared_ptr<tagItemData>& item, bool isInit);
    void CountItems();

    tsl::ordered_map<std::string, std::shared_ptr<tagItemData>> itemDataMap; // by their own ids
    std::unordered_map<int32_t, int32_t> m_counts;                           // by item
};
