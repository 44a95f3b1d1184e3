#pragma once

#include "core/RemovalAction.h"
#include "util/RecordFields.h"

#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <typeindex>
#include <vector>

namespace DataSyn
{
class MsgDataSyn;
class SynData;
} // namespace DataSyn

/// Between the server's JSON texts and the client's records, whose fields have the names of the JSON members. See
/// JsonRecord.h for how each kind of field is read and written.
namespace DataSynHelper
{
/// Takes one sync record; true when it was applied.
using SynFunc = std::function<bool(const DataSyn::MsgDataSyn&)>;

/// Reads into the record; false when the text holds no JSON object.
bool Update(const RecordType& type, void* record, std::string_view json);
std::string Write(const RecordType& type, const void* record);

/// A new record from the text; none when it holds no JSON object.
template <Record T>
std::shared_ptr<T> ToObject(std::string_view json)
{
    auto record = std::make_shared<T>();
    return Update(RecordTypeOf<T>(), record.get(), json) ? record : nullptr;
}
template <Record T>
std::shared_ptr<T> ToNoOptObj(std::string_view json)
{
    return ToObject<T>(json);
}

/// Sets only the fields that the text names.
template <Record T>
bool UpdateObject(T& record, std::string_view json)
{
    return Update(RecordTypeOf<T>(), &record, json);
}

template <Record T>
std::string ToJson(const T& record)
{
    return Write(RecordTypeOf<T>(), &record);
}

// What a sync record brings. These throw where it lacks what they need, which counts as a record that can't be applied.

/// The first item as it came.
const DataSyn::SynData& FirstItem(const DataSyn::MsgDataSyn& record);
/// New records from all items, or from the first one.
std::vector<std::shared_ptr<void>> ReadItems(const RecordType& type, const DataSyn::MsgDataSyn& record);
std::shared_ptr<void> ReadFirstItem(const RecordType& type, const DataSyn::MsgDataSyn& record);

template <Record T>
std::vector<std::shared_ptr<T>> ItemsOf(const DataSyn::MsgDataSyn& record)
{
    std::vector<std::shared_ptr<T>> items;
    for (const std::shared_ptr<void>& item : ReadItems(RecordTypeOf<T>(), record))
    {
        items.push_back(std::static_pointer_cast<T>(item));
    }
    return items;
}
template <Record T>
std::shared_ptr<T> FirstItemOf(const DataSyn::MsgDataSyn& record)
{
    return std::static_pointer_cast<T>(ReadFirstItem(RecordTypeOf<T>(), record));
}

/// Notes that a holder gets a record of the present message.
void NoteSynced(std::type_index holder);
/// Tells those who wait for the holders that got records since the last time. For the end of each message.
void TellOfSynced();
RemovalAction WhenSynced(std::vector<std::type_index> holders, std::function<void()> handler);

/// Runs the handler after each server message that has records for any of these holders: once, when all of the message
/// is in. In a view: untilHidden += DataSynHelper::WhenSynced<StoreItemHolder, MajorDataHolder>([this] { Refresh(); });
template <class... THolder>
RemovalAction WhenSynced(std::function<void()> handler)
{
    static_assert(sizeof...(THolder) > 0, "name the holders");
    return WhenSynced({typeid(THolder)...}, std::move(handler));
}

/// The holder class's present instance, for a record of the present message.
template <class THolder>
THolder& HolderForRecord()
{
    NoteSynced(typeid(THolder));
    return THolder::Instance();
}
template <class THolder>
THolder& HolderForRecord(bool (THolder::*)(const DataSyn::MsgDataSyn&))
{
    return HolderForRecord<THolder>();
}

/// A handler that gives each sync record to Syn, or SynData, of the holder.
template <class THolder>
SynFunc WrapSynFunc()
{
    return [](const DataSyn::MsgDataSyn& record) -> bool
    {
        THolder& holder = HolderForRecord<THolder>();
        if constexpr (requires { holder.Syn(record); })
        {
            return holder.Syn(record);
        }
        else
        {
            return holder.SynData(record);
        }
    };
}

/// The same for a method of another name: WrapSynFunc<&TaskItemHolder::SynItem>()
template <auto Method>
SynFunc WrapSynFunc()
{
    return [](const DataSyn::MsgDataSyn& record) -> bool { return (HolderForRecord(Method).*Method)(record); };
}
} // namespace DataSynHelper
