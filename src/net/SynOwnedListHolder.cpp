#include "net/SynOwnedListHolder.h"

#include "net/DataSynHelper.h"
#include "protocol/DataSyn/DataSyn.pb.h"

#include <algorithm>

bool SynOwnedListHolderBase::SynData(const DataSyn::MsgDataSyn& record)
{
    switch (record.synoptype())
    {
    case DataSyn::UPDATE_LIST:
    {
        const AnyList items = DataSynHelper::ReadItems(m_type, record);
        for (const std::shared_ptr<void>& item : items)
        {
            m_lists.erase(Text(item.get(), "ownerId"));
        }
        for (const std::shared_ptr<void>& item : items)
        {
            m_lists[Text(item.get(), "ownerId")].push_back(item);
        }
        break;
    }
    case DataSyn::UPDATE_SINGLE:
    case DataSyn::ADD_SINGLE:
        Put(DataSynHelper::ReadFirstItem(m_type, record));
        break;
    case DataSyn::REMOVE_SINGLE:
        Remove(DataSynHelper::ReadFirstItem(m_type, record).get());
        break;
    default:
        break;
    }
    m_version = record.version();
    return true;
}

void SynOwnedListHolderBase::Reset()
{
    m_lists.clear();
    m_version = 0;
}

const SynOwnedListHolderBase::AnyList* SynOwnedListHolderBase::Find(const std::string& owner) const
{
    const auto found = m_lists.find(owner);
    return found == m_lists.end() ? nullptr : &found->second;
}

void SynOwnedListHolderBase::Put(const std::shared_ptr<void>& item)
{
    Remove(item.get());
    m_lists[Text(item.get(), "ownerId")].push_back(item);
}

void SynOwnedListHolderBase::Remove(const void* item)
{
    const auto found = m_lists.find(Text(item, "ownerId"));
    if (found != m_lists.end())
    {
        std::erase_if(found->second,
                      [&](const std::shared_ptr<void>& held) { return Text(held.get(), "id") == Text(item, "id"); });
    }
}

const std::string& SynOwnedListHolderBase::Text(const void* item, std::string_view field) const
{
    return *m_type.Find(field)->As<std::string>(item);
}
