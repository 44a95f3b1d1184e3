#include "localserver/SyncRecords.h"

#include "net/DataSynVersionMgr.h"
#include "protocol/DataSyn/DataSyn.pb.h"

#include <algorithm>

namespace localserver
{

SyncRecords::Record* SyncRecords::FindRecord(int32_t type, std::string_view id)
{
    const auto found = std::find_if(m_records.begin(), m_records.end(),
                                    [&](const Record& record) { return record.type == type && record.id == id; });
    return found == m_records.end() ? nullptr : &*found;
}

const Json::Object* SyncRecords::Find(int32_t type, std::string_view id) const
{
    const Record* record = const_cast<SyncRecords*>(this)->FindRecord(type, id);
    return record && !record->isRemoved ? &record->data : nullptr;
}

Json::Object& SyncRecords::Change(int32_t type, const std::string& id)
{
    Record* record = FindRecord(type, id);
    if (!record)
    {
        record = &m_records.emplace_back(Record{type, id, {}, 0, false});
    }
    else if (record->isRemoved)
    {
        record->data.clear();
    }
    record->version = m_version;
    record->isRemoved = false;
    return record->data;
}

void SyncRecords::Remove(int32_t type, std::string_view id)
{
    if (Record* record = FindRecord(type, id))
    {
        record->version = m_version;
        record->isRemoved = true;
    }
}

std::vector<std::string> SyncRecords::Ids(int32_t type) const
{
    std::vector<std::string> ids;
    for (const Record& record : m_records)
    {
        if (record.type == type && !record.isRemoved)
        {
            ids.push_back(record.id);
        }
    }
    return ids;
}

void SyncRecords::Resend(const std::map<int32_t, int32_t>& versions)
{
    m_isBagNew = !versions.contains(DataSyn::USER_ITEM_BAG) || versions.at(DataSyn::USER_ITEM_BAG) < 0;
    for (Record& record : m_records)
    {
        const auto known = versions.find(DataSynVersionMgr::CountedAs(static_cast<DataSyn::eSynType>(record.type)));
        if (known == versions.end() ? !record.isRemoved : record.version > known->second)
        {
            record.version = m_version;
        }
    }
}

std::string SyncRecords::TakeChanges()
{
    DataSyn::MsgDataSynList list;
    DataSyn::MsgDataSyn* bag = nullptr;
    for (const Record& record : m_records)
    {
        if (record.version != m_version)
        {
            continue;
        }
        // The bag comes as a list of the stacks that changed, where a count of 0 removes one; all else one by one.
        const bool isItem = record.type == DataSyn::USER_ITEM_BAG;
        DataSyn::MsgDataSyn* message = isItem && bag ? bag : list.add_msgdatasyn();
        message->set_syntype(record.type);
        message->set_synoptype(isItem             ? DataSyn::UPDATE_LIST
                               : record.isRemoved ? DataSyn::REMOVE_SINGLE
                                                  : DataSyn::UPDATE_SINGLE);
        message->set_version(isItem && m_isBagNew ? -1 : m_version);
        DataSyn::SynData& item = *message->add_syndata();
        item.set_id(record.id);
        Json::Object data = record.data;
        if (isItem)
        {
            bag = message;
            if (record.isRemoved)
            {
                data["count"] = 0;
            }
        }
        item.set_jsondata(Json::Write(data));
    }
    if (list.msgdatasyn().empty())
    {
        return {};
    }
    m_isBagNew = m_isBagNew && !bag;
    ++m_version;
    return list.SerializeAsString();
}

} // namespace localserver
