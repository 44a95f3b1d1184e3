/*
 * Reads and writes records as JSON, and tells waiting code which holders a server message has
 * touched. While a message is handled, NoteSynced gathers holder types in a shared set;
 * TellOfSynced then empties the set and runs the handlers that WhenSynced added for those types.
 * TellOfSynced must come after the last record of the message, or handlers see it half applied.
 */
#include "net/DataSynHelper.h"

#include "core/HandlerList.h"
#include "core/SafeRun.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "util/JsonRecord.h"

#include <algorithm>
#include <set>
#include <stdexcept>

namespace
{
using SyncedHolders = std::set<std::type_index>;

SyncedHolders& PresentMessage()
{
    static SyncedHolders holders;
    return holders;
}

HandlerList<const SyncedHolders&>& Waiting()
{
    static auto& handlers = *new HandlerList<const SyncedHolders&>; // removal actions in statics may run later
    return handlers;
}

std::shared_ptr<void> ReadItem(const RecordType& type, const DataSyn::SynData& item)
{
    const std::shared_ptr<void> read = type.New();
    if (!DataSynHelper::Update(type, read.get(), item.jsondata()))
    {
        throw std::runtime_error("the item is no JSON object");
    }
    return read;
}
} // namespace

bool DataSynHelper::Update(const RecordType& type, void* record, std::string_view json)
{
    // Parsed in full before the record is touched, so a text that is no JSON object leaves the
    // record as it was.
    const std::optional<Json::Object> object = Json::ParseObject(json);
    if (object)
    {
        JsonRecord::Update(type, record, *object);
    }
    return object.has_value();
}

std::string DataSynHelper::Write(const RecordType& type, const void* record)
{
    return JsonRecord::Write(type, record);
}

const DataSyn::SynData& DataSynHelper::FirstItem(const DataSyn::MsgDataSyn& record)
{
    if (record.syndata().empty())
    {
        throw std::runtime_error("the sync record has no item");
    }
    // The reference points into the sync record and must not outlive it.
    return record.syndata(0);
}

std::vector<std::shared_ptr<void>> DataSynHelper::ReadItems(const RecordType& type, const DataSyn::MsgDataSyn& record)
{
    std::vector<std::shared_ptr<void>> items;
    for (const DataSyn::SynData& item : record.syndata())
    {
        // One unreadable item throws and discards those already read, so callers get all items or
        // none.
        items.push_back(ReadItem(type, item));
    }
    return items;
}

std::shared_ptr<void> DataSynHelper::ReadFirstItem(const RecordType& type, const DataSyn::MsgDataSyn& record)
{
    return ReadItem(type, FirstItem(record));
}

void DataSynHelper::NoteSynced(std::type_index holder)
{
    PresentMessage().insert(holder);
}

void DataSynHelper::TellOfSynced()
{
    // The set is emptied before any handler runs, and even when nobody waits. What a handler notes
    // itself therefore counts for the next call.
    const SyncedHolders synced = std::exchange(PresentMessage(), {});
    const auto waiting = Waiting().Snapshot();
    if (synced.empty() || !waiting)
    {
        return;
    }
    for (const auto& entry : *waiting)
    {
        SafeRun("telling of synced records", [&] { entry.handler(synced); });
    }
}

RemovalAction DataSynHelper::WhenSynced(std::vector<std::type_index> holders, std::function<void()> handler)
{
    const auto isWaiting = std::make_shared<bool>(true); // one handler may close the window of the next
    const uint64_t id = Waiting().Add(
        [holders = std::move(holders), handler = std::move(handler), isWaiting](const SyncedHolders& synced)
        {
            // One match is enough and the handler runs once, even if several of its holders got
            // records.
            if (*isWaiting && std::ranges::any_of(holders, [&](auto holder) { return synced.contains(holder); }))
            {
                handler();
            }
        });
    return RemovalAction(
        [id, isWaiting]
        {
            *isWaiting = false;
            // Removal alone may not reach an entry in the snapshot that TellOfSynced is going
            // through; the cleared flag keeps that one from running.
            Waiting().Remove(id);
        });
}
