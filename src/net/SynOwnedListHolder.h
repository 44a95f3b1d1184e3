#pragma once

#include "util/RecordFields.h"

#include <concepts>
#include <cstdint>
#include <memory>
#include <string>
#include <unordered_map>
#include <vector>

namespace DataSyn
{
class MsgDataSyn;
}

/// What the holders of owned records share, whatever their record class is.
class SynOwnedListHolderBase
{
public:
    /// Applies a sync record. A list takes the place of what its owners had; a single record comes last in the list of
    /// its owner. Throws when the record can't be read, and nothing has changed then.
    bool SynData(const DataSyn::MsgDataSyn& record);
    /// Of the last record that was applied.
    int32_t getVersion() const { return m_version; }
    /// As if no record had ever come.
    void Reset();

protected:
    using AnyList = std::vector<std::shared_ptr<void>>;

    explicit SynOwnedListHolderBase(const RecordType& type) : m_type(type) {}

    /// None when the owner has nothing.
    const AnyList* Find(const std::string& owner) const;

private:
    void Put(const std::shared_ptr<void>& item);
    void Remove(const void* item);
    const std::string& Text(const void* item, std::string_view field) const;

    const RecordType& m_type;
    std::unordered_map<std::string, AnyList> m_lists;
    int32_t m_version = 0;
};

template <class T>
concept OwnedRecord = Record<T> && requires(const T& record)
{
    std::string(record.id);
    std::string(record.ownerId);
};

/// The client's copy of records that belong to somebody, such as a hero's skills or equipment. Their fields id and
/// ownerId tell which and whose they are.
template <OwnedRecord T>
class SynOwnedListHolder : public SynOwnedListHolderBase
{
public:
    using List = std::vector<std::shared_ptr<T>>;

    SynOwnedListHolder() : SynOwnedListHolderBase(RecordTypeOf<T>()) {}

    /// All that the owner has, in order of arrival.
    List getItemList(const std::string& owner) const
    {
        List list;
        if (const AnyList* held = Find(owner))
        {
            for (const std::shared_ptr<void>& item : *held)
            {
                list.push_back(std::static_pointer_cast<T>(item));
            }
        }
        return list;
    }

protected:
    /// The owner's first record for which the test holds, or none.
    template <std::predicate<const T&> Test>
    std::shared_ptr<T> FirstOf(const std::string& owner, const Test& test) const
    {
        const AnyList* const held = Find(owner);
        for (const std::shared_ptr<void>& item : held ? *held : AnyList())
        {
            if (test(*static_cast<const T*>(item.get())))
            {
                return std::static_pointer_cast<T>(item);
            }
        }
        return nullptr;
    }
};
