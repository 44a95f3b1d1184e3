/*
 * Keeps a player's records by sync type and id, and turns their changes into messages for the
 * client. Change, Add and Remove stamp a record with m_version; TakeChanges sends what bears that
 * stamp and then raises the number, so that later changes get one of their own. The lookups go
 * through FindRecord, which knows removed records too, while Find hides them. After a
 * reconnection, Resend stamps anew what the client lacks, and has to run before the next
 * TakeChanges.
 */
#include "localserver/SyncRecords.h"

#include "net/DataSynVersionMgr.h"
#include "protocol/DataSyn/DataSyn.pb.h"

#include <algorithm>

namespace localserver
{

namespace
{

DataSyn::MsgDataSyn& AddMessage(DataSyn::MsgDataSynList& list, int32_t type, DataSyn::eSynOpType operation,
                                int32_t version)
{
    DataSyn::MsgDataSyn& message = *list.add_msgdatasyn();
    message.set_syntype(type);
    message.set_synoptype(operation);
    message.set_version(version);
    return message;
}

void AddItem(DataSyn::MsgDataSyn& message, const std::string& id, const Json::Object& data)
{
    DataSyn::SynData& item = *message.add_syndata();
    item.set_id(id);
    item.set_jsondata(Json::Write(data));
}

// A record whose ownerId is missing or isn't a text belongs to nobody.
bool IsOwnedBy(std::string_view owner, const Json::Object& data)
{
    const Json::Value* const known = data.if_contains("ownerId");
    return known && known->is_string() && std::string_view(known->get_string()) == owner;
}

} // namespace

// A value that isn't a number, or doesn't fit exactly, gives 0 instead of an exception: 7 gives 7,
// but 2.5 and the text "7" give 0.
int64_t NumberIn(const Json::Object& record, std::string_view field)
{
    const Json::Value* value = record.if_contains({field.data(), field.size()});
    boost::system::error_code ignored;
    return value ? value->to_number<int64_t>(ignored) : 0;
}

SyncRecords::Record* SyncRecords::FindRecord(int32_t type, std::string_view id) const
{
    const auto ofType = m_types.find(type);
    if (ofType == m_types.end())
    {
        return nullptr;
    }
    const auto found = ofType->second.byId.find(id);
    return found == ofType->second.byId.end() ? nullptr : found->second;
}

const Json::Object* SyncRecords::Find(int32_t type, std::string_view id) const
{
    const Record* record = FindRecord(type, id);
    return record && !record->isRemoved ? &record->data : nullptr;
}

int64_t SyncRecords::Number(int32_t type, std::string_view id, std::string_view field) const
{
    const Json::Object* record = Find(type, id);
    return record ? NumberIn(*record, field) : 0;
}

// The record counts as changed by the call itself, and goes out even if the caller then writes
// nothing.
Json::Object& SyncRecords::Change(int32_t type, const std::string& id)
{
    Record* record = FindRecord(type, id);
    if (!record)
    {
        // A deque that grows at its end doesn't move its elements, and none are erased here. So
        // the pointers in m_types and the references handed out stay good.
        record = &m_records.emplace_back(Record{type, id, {}, 0, false, 0, m_version});
        m_types[type].inOrder.push_back(record);
        m_types[type].byId[id] = record;
    }
    else if (record->isRemoved)
    {
        // A record that comes back begins empty like a new one, but keeps its old place in the
        // order.
        record->data.clear();
    }
    record->version = m_version;
    record->isRemoved = false;
    return record->data;
}

Json::Object& SyncRecords::Add(int32_t type, const std::string& id)
{
    Json::Object& data = Change(type, id);
    FindRecord(type, id)->addedIn = m_version;
    return data;
}

void SyncRecords::Remove(int32_t type, std::string_view id)
{
    if (Record* record = FindRecord(type, id))
    {
        // Version 0 never goes out, as m_version begins at 1 and only rises. A record made under
        // version 4 and removed before that was sent is passed over; one removed under 5 goes out
        // as a removal.
        record->version =
            record->newIn == m_version || record->addedIn == m_version ? 0 : m_version; // the client never had it
        record->isRemoved = true;
        record->addedIn = 0;
    }
}

std::vector<std::string> SyncRecords::Ids(int32_t type, std::optional<std::string_view> owner) const
{
    std::vector<std::string> ids;
    if (const auto found = m_types.find(type); found != m_types.end())
    {
        for (const Record* record : found->second.inOrder)
        {
            if (!record->isRemoved && (!owner || IsOwnedBy(*owner, record->data)))
            {
                ids.push_back(record->id);
            }
        }
    }
    return ids;
}

SyncForm SyncRecords::FormOf(int32_t type) const
{
    const auto form = m_forms.find(type);
    return form == m_forms.end() ? SyncForm::Singly : form->second;
}

// With m_wholeIn at 9, the versions 5 and 8 give true, 5 and 9 give false. No versions at all give
// true.
bool SyncRecords::HasMissedAll(const std::map<int32_t, int32_t>& versions) const
{
    return std::ranges::all_of(versions, [this](const auto& known) { return known.second < m_wholeIn; });
}

void SyncRecords::Resend(const std::map<int32_t, int32_t>& versions)
{
    m_wholeIn = versions.empty() ? m_version : m_wholeIn;
    // The client may count a type under another one, so each lookup goes through CountedAs.
    const auto isKnown = [&](int32_t type)
    { return versions.find(DataSynVersionMgr::CountedAs(static_cast<DataSyn::eSynType>(type))); };
    // This is done by form and not by record, so that a type without records goes out as well, as
    // an empty list.
    for (const auto& [type, form] : m_forms)
    {
        if (isKnown(type) == versions.end())
        {
            m_lists.insert(type);
        }
    }
    m_isBagNew = !versions.contains(DataSyn::USER_ITEM_BAG) || versions.at(DataSyn::USER_ITEM_BAG) < 0;
    for (Record& record : m_records)
    {
        const auto known = isKnown(record.type);
        if (known == versions.end())
        {
            record.version = record.isRemoved ? 0 : m_version; // he can't miss what he never had
            record.newIn = m_version;
        }
        else if (record.version > known->second)
        {
            // With m_version at 8 and a client that knows 5, a record of version 6 is raised to 8
            // and goes out again; one of version 4 stays as it is.
            record.version = m_version;
        }
        if (known != versions.end() && record.addedIn > known->second)
        {
            record.addedIn = m_version; // it is still new to him
        }
        if (known != versions.end() && record.newIn > known->second)
        {
            // If it is removed before the next TakeChanges, Remove sees by this that the client
            // hasn't heard of it.
            record.newIn = m_version;
        }
    }
}

std::string SyncRecords::TakeChanges()
{
    DataSyn::MsgDataSynList list;
    DataSyn::MsgDataSyn* bag = nullptr;
    for (Record& record : m_records)
    {
        if (record.version != m_version)
        {
            continue;
        }
        if (FormOf(record.type) == SyncForm::AlwaysAsList)
        {
            m_lists.insert(record.type);
        }
        // The whole list follows below, so the record doesn't go out singly too.
        if (m_lists.contains(record.type))
        {
            continue;
        }
        if (record.type == DataSyn::USER_ITEM_BAG)
        {
            // A list of the stacks that changed, where a count of 0 removes one.
            bag = bag ? bag : &AddMessage(list, record.type, DataSyn::UPDATE_LIST, m_isBagNew ? -1 : m_version);
            // A copy, so that the count of 0 for a removed stack doesn't get into the record
            // itself.
            Json::Object data = record.data;
            data["count"] = record.isRemoved ? 0 : data["count"];
            AddItem(*bag, record.id, data);
            continue;
        }
        const DataSyn::eSynOpType operation = record.isRemoved              ? DataSyn::REMOVE_SINGLE
                                              : record.addedIn == m_version ? DataSyn::ADD_SINGLE
                                                                            : DataSyn::UPDATE_SINGLE;
        AddItem(AddMessage(list, record.type, operation, m_version), record.id, record.data);
    }
    // Emptied while it is read, so each type goes whole just this once. Ids leaves out removed
    // records: the client learns of a removal by their absence.
    for (const int32_t type : std::exchange(m_lists, {}))
    {
        DataSyn::MsgDataSyn& message = AddMessage(list, type, DataSyn::UPDATE_LIST, m_version);
        for (const std::string& id : Ids(type))
        {
            AddItem(message, id, *Find(type, id));
        }
    }
    // The number stays as it is when nothing goes out, and the next changes still use it.
    if (list.msgdatasyn().empty())
    {
        return {};
    }
    // The bag counts as new until a message with stacks has really gone out.
    m_isBagNew = m_isBagNew && !bag;
    ++m_version;
    return list.SerializeAsString();
}

Json::Array SyncRecords::Save() const
{
    Json::Array saved;
    for (const Record& record : m_records)
    {
        if (!record.isRemoved)
        {
            saved.push_back({{"type", record.type}, {"id", record.id}, {"data", record.data}});
        }
    }
    return saved;
}

// Goes through Change, so everything loaded is stamped to go out. The order of the saved array
// becomes the order of Ids.
void SyncRecords::Load(const Json::Array& saved)
{
    for (const Json::Value& value : saved)
    {
        const Json::Object& record = value.as_object();
        Change(record.at("type").to_number<int32_t>(), std::string(record.at("id").as_string())) =
            record.at("data").as_object();
    }
}

} // namespace localserver
