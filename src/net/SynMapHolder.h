#pragma once

#include "util/RecordFields.h"

#include <cstdint>
#include <map>
#include <memory>
#include <string_view>
#include <vector>

namespace DataSyn
{
class MsgDataSyn;
}

/// What the holders of numbered records share, whatever their record class is.
class SynMapHolderBase
{
public:
    /// Applies a sync record. Throws when it can't be read, and nothing has changed then.
    bool SynData(const DataSyn::MsgDataSyn& record);

protected:
    /// What a list from the server says of the records that it leaves out.
    enum class ListMeans
    {
        TheseAlone,
        TheseChanged,
    };
    SynMapHolderBase(const RecordType& type, std::string_view key, ListMeans listMeans);

    std::map<int32_t, std::shared_ptr<void>> m_records;

private:
    int32_t KeyOf(const void* record) const;

    const RecordType& m_type;
    const RecordField& m_key;
    const ListMeans m_listMeans;
};

/// The client's copy of records that the server keeps in step, by a number that is one of their fields:
///
///     class TaskItemHolder : public SynMapHolder<TaskItem>, public PSingleton<TaskItemHolder>
///     {
///     public:
///         TaskItemHolder() : SynMapHolder("taskId") {}
///     };
template <Record T>
class SynMapHolder : public SynMapHolderBase
{
public:
    explicit SynMapHolder(std::string_view key, ListMeans listMeans = ListMeans::TheseAlone)
        : SynMapHolderBase(RecordTypeOf<T>(), key, listMeans)
    {
    }

    /// None when it isn't held.
    std::shared_ptr<T> Find(int32_t key) const
    {
        const auto found = m_records.find(key);
        return found == m_records.end() ? nullptr : std::static_pointer_cast<T>(found->second);
    }
    /// By their numbers.
    std::vector<std::shared_ptr<T>> All() const
    {
        std::vector<std::shared_ptr<T>> all;
        for (const auto& [key, record] : m_records)
        {
            all.push_back(std::static_pointer_cast<T>(record));
        }
        return all;
    }
};
