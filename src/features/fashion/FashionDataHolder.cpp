/*
 * Keeps the player's fashion records in step with the server's messages. SynFashionItem applies
 * each message to the list, then has FashionMgr rebuild its catalogue from it.
 */
#include "fashion/FashionDataHolder.h"

#include "core/GameDebug.h"
#include "core/UIEventMgr.h"
#include "fashion/FashionEvents.h"
#include "fashion/FashionMgr.h"
#include "net/DataSynHelper.h"
#include "protocol/DataSyn/DataSyn.pb.h"

#include <algorithm>

std::shared_ptr<FashionItem> FashionDataHolder::getById(const std::string& id) const
{
    const auto found = std::ranges::find(m_fashionItemList, id, [](const auto& item) { return item->id; });
    return found != m_fashionItemList.end() ? *found : nullptr;
}

void FashionDataHolder::Remove(const std::string& id)
{
    // For an unknown id getById gives null, which matches no entry, so nothing is erased and only
    // the warning follows.
    if (std::erase(m_fashionItemList, getById(id)) == 0)
    {
        GameDebug::LogWarning("can not remove fashion item:" + id);
    }
}

bool FashionDataHolder::SynFashionItem(const DataSyn::MsgDataSyn& record)
{
    switch (record.synoptype())
    {
    case DataSyn::UPDATE_LIST:
        m_fashionItemList = DataSynHelper::ItemsOf<FashionItem>(record);
        break;
    case DataSyn::UPDATE_SINGLE:
    {
        auto item = DataSynHelper::FirstItemOf<FashionItem>(record);
        // The new record replaces the old one but goes to the end of the list. One with an unknown
        // id is still added, after a warning.
        Remove(item->id);
        m_fashionItemList.push_back(std::move(item));
        break;
    }
    case DataSyn::ADD_SINGLE:
        m_fashionItemList.push_back(DataSynHelper::FirstItemOf<FashionItem>(record));
        break;
    case DataSyn::REMOVE_SINGLE:
        Remove(DataSynHelper::FirstItem(record).id());
        break;
    default:
        // Other operations leave the list alone, so no rebuild is needed.
        return true;
    }
    FashionMgr::UpdateFashionList();
    if (record.synoptype() == DataSyn::UPDATE_SINGLE)
    {
        // Raised after the rebuild, so that listeners find the new record in the catalogue.
        UIEventMgr::Raise(FashionEvents::FashionUpdate);
    }
    return true;
}
