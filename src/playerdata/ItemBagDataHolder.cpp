/*
 * Keeps the item stacks by id, with a total for each model. A list record is read in full, then
 * applied stack by stack; after that the totals are counted and SYN_ITEM is raised, so listeners
 * find stacks and totals in agreement. A negative version marks the whole bag, which replaces what
 * was held.
 */
#include "playerdata/ItemBagDataHolder.h"

#include "core/SafeRun.h"
#include "core/UIEventMgr.h"
#include "net/DataSynHelper.h"
#include "playerdata/ItemEvents.h"
#include "playerdata/tagItemData.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/ItemBag/ItemBag.pb.h"
#include "tables/items/ItemCfgHelper.h"

bool ItemBagDataHolder::SynData(const DataSyn::MsgDataSyn& record)
{
    if (record.synoptype() != DataSyn::UPDATE_LIST || record.syndata().empty())
    {
        return true;
    }
    const bool isWholeBag = record.version() < 0;
    std::vector<std::shared_ptr<tagItemData>> changed;
    for (const DataSyn::SynData& item : record.syndata())
    {
        // FirstItemOf reads one item, so each gets a record, and a SafeRun, of its own.
        DataSyn::MsgDataSyn one;
        *one.add_syndata() = item;
        SafeRun("reading an item", [&] { changed.push_back(DataSynHelper::FirstItemOf<tagItemData>(one)); });
    }
    if (isWholeBag)
    {
        itemDataMap.clear();
    }
    for (const auto& item : changed)
    {
        SyncItemData(item, isWholeBag);
    }
    CountItems();
    UIEventMgr::Raise(ItemEventType::SYN_ITEM);
    return true;
}

void ItemBagDataHolder::SyncItemData(const std::shared_ptr<tagItemData>& item, bool isInit)
{
    item->type = ItemCfgHelper::GetItemTypeById(item->modelId);
    // A stack that is used up, or whose Magic_State is "1", leaves the bag.
    const bool isKept = item->count > 0 && item->getExtendAttr(ItemBag::Magic_State) != "1";
    const auto held = GetItemDataByDbId(item->id);
    // Looked up before the map changes: a stack is new if it wasn't held, and a held one keeps its
    // flag. One already seen that grows from 3 to 5 stays seen.
    item->NewState = !isInit && (!held || held->NewState);
    if (isKept)
    {
        itemDataMap[item->id] = item;
    }
    else
    {
        itemDataMap.erase(item->id);
    }
}

void ItemBagDataHolder::CountItems()
{
    // Counted afresh, so removed stacks drop out; stacks of 30 and 12 of one model give 42.
    m_counts.clear();
    for (const auto& [id, item] : itemDataMap)
    {
        m_counts[item->modelId] += item->count;
    }
}

std::shared_ptr<tagItemData> ItemBagDataHolder::GetItemDataByDbId(const std::string& stack) const
{
    const auto found = itemDataMap.find(stack);
    return found == itemDataMap.end() ? nullptr : found->second;
}

ItemBagDataHolder::List ItemBagDataHolder::GetItems(const std::function<bool(const tagItemData&)>& matches) const
{
    List items;
    for (const auto& [id, item] : itemDataMap)
    {
        if (matches(*item))
        {
            items.push_back(item);
        }
    }
    return items;
}

int32_t ItemBagDataHolder::GetItemCountByModelId(int32_t modelId) const
{
    const auto count = m_counts.find(modelId);
    return count == m_counts.end() ? 0 : count->second;
}
