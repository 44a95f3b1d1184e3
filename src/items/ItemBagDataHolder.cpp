/*
 * Keeps the bag in step with the synchronised records. SynData takes either the whole bag or
 * single changes, and SyncItemData then adds, replaces or removes one stack by its id. The lookups
 * read the same list.
 */
#include "items/ItemBagDataHolder.h"

#include "items/ItemCfgHelper.h"
#include "net/DataSynHelper.h"
#include "playerdata/tagItemData.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/ItemBag/ItemBag.pb.h"

#include <algorithm>

bool ItemBagDataHolder::SynData(const DataSyn::MsgDataSyn& record)
{
    if (record.synoptype() != DataSyn::UPDATE_LIST || record.syndata().empty())
    {
        return true;
    }
    // A negative version marks a full list, so the old stacks are cleared first; otherwise those
    // missing from the record would stay.
    const bool isWholeBag = record.version() < 0;
    const auto changed = DataSynHelper::ItemsOf<tagItemData>(record);
    if (isWholeBag)
    {
        m_items.clear();
    }
    for (const auto& item : changed)
    {
        SyncItemData(item, isWholeBag);
    }
    return true;
}

void ItemBagDataHolder::SyncItemData(const std::shared_ptr<tagItemData>& item, bool isInit)
{
    item->type = ItemCfgHelper::GetItemTypeById(item->modelId);
    // A stack with count 0 or with Magic_State "1" leaves the bag, or never enters it.
    const bool isKept = item->count > 0 && item->getExtendAttr(ItemBag::Magic_State) != "1";
    const auto held = std::ranges::find(m_items, item->id, &tagItemData::id);
    const bool isHeld = held != m_items.end();
    // Must be worked out before the held stack is replaced. An unknown stack in a change is new; a
    // held one keeps its mark, so a mere change of count doesn't make it new again.
    item->NewState = !isInit && (!isHeld || (*held)->NewState);
    if (isKept && isHeld)
    {
        *held = item;
    }
    else if (isKept)
    {
        // New stacks go to the end, while a changed one above keeps its place, so the order of
        // arrival holds.
        m_items.push_back(item);
    }
    else if (isHeld)
    {
        m_items.erase(held);
    }
}

std::shared_ptr<tagItemData> ItemBagDataHolder::GetItemDataByDbId(const std::string& stack) const
{
    const auto found = std::ranges::find(m_items, stack, &tagItemData::id);
    return found == m_items.end() ? nullptr : *found;
}

ItemBagDataHolder::List ItemBagDataHolder::GetItems(const std::function<bool(const tagItemData&)>& matches) const
{
    List items;
    std::ranges::copy_if(m_items, std::back_inserter(items), [&](const auto& item) { return matches(*item); });
    return items;
}
