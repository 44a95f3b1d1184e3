#pragma once

#include "net/SynDataHolderBase.h"

#include <type_traits>
#include <utility>

/// A record that is held in a list: its Id() is one of its own fields.
template <class T>
concept SynItem = Record<T> && std::is_convertible_v<decltype(std::declval<const T&>().Id()), std::string>;

/// The client's copy of a list that the server keeps in step. A feature's holder owns one and gives it the sync records
/// of its type; nobody is told of changes unless that holder does so.
template <SynItem T>
class SynDataListHolder : public SynDataHolderBase
{
public:
    using List = std::vector<std::shared_ptr<T>>;

    SynDataListHolder() : SynDataHolderBase(RecordTypeOf<T>(), 0) {}

    /// The list itself, which each sync record may change; take a copy to keep it.
    List& getItemList() { return m_synItemList; }

    /// False when the record can't be applied; the list is then as it was.
    bool Syn(const DataSyn::MsgDataSyn& record) { return Syn(record, SynDataResult::GetEmpty()); }
    /// The same with a report of what has changed.
    bool Syn(const DataSyn::MsgDataSyn& record, SynDataResult& result)
    {
        AnyList list(m_synItemList.begin(), m_synItemList.end());
        const auto idOf = [](const void* item) -> std::string { return static_cast<const T*>(item)->Id(); };
        const bool applied = SynList(record, idOf, list, result);
        if (applied)
        {
            m_synItemList.clear();
            for (const AnyRecord& item : list)
            {
                m_synItemList.push_back(std::static_pointer_cast<T>(item));
            }
        }
        return applied;
    }

    /// The first record of that id, or none.
    std::shared_ptr<T> getById(const std::string& id) const
    {
        for (const std::shared_ptr<T>& item : m_synItemList)
        {
            if (item->Id() == id)
            {
                return item;
            }
        }
        return nullptr;
    }
    static std::vector<std::string> getIdList(const List& list)
    {
        std::vector<std::string> ids;
        for (const std::shared_ptr<T>& item : list)
        {
            ids.push_back(item->Id());
        }
        return ids;
    }

private:
    List m_synItemList;
};
