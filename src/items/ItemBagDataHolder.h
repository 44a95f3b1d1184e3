#pragma once

#include "core/PSingleton.h"

#include <functional>
#include <memory>
#include <string>
#include <vector>

namespace DataSyn
{
class MsgDataSyn;
}
struct tagItemData;

/// The player's stacks of items, in the order in which they came. The magic weapon that the main role carries is not in
/// the bag.
class ItemBagDataHolder : public PSingleton<ItemBagDataHolder>
{
public:
    using List = std::vector<std::shared_ptr<tagItemData>>;

    bool SynData(const DataSyn::MsgDataSyn& record);

    /// None for an id that no stack has.
    std::shared_ptr<tagItemData> GetItemDataByDbId(const std::string& stack) const;
    List GetItems(const std::function<bool(const tagItemData&)>& matches) const;

private:
    /// What is there from the start is not new to the player.
    void SyncItemData(const std::shared_ptr<tagItemData>& item, bool isInit);

    List m_items;
};
