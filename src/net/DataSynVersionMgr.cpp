/*
 * Remembers the latest version for each counted type and lists them as messages for a
 * reconnection. Each add first maps its type through CountedAs, then overwrites the entry of that
 * type or appends a new one, so no type appears twice.
 */
#include "net/DataSynVersionMgr.h"

#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/ReConnection/ReConnection.pb.h"

#include <algorithm>

DataSyn::eSynType DataSynVersionMgr::CountedAs(DataSyn::eSynType type)
{
    switch (type)
    {
    case DataSyn::EQUIP_ITEM:
    case DataSyn::SKILL_ITEM:
    case DataSyn::INLAY_ITEM:
    case DataSyn::ROLE_ATTR_ITEM:
    case DataSyn::ROLE_BASE_ITEM:
    case DataSyn::FIX_NORM_EQUIP:
    case DataSyn::FIX_EXP_EQUIP:
        // Parts of a hero share one entry: EQUIP_ITEM at 5 and then SKILL_ITEM at 7 leave just
        // USER_HEROS at 7.
        return DataSyn::USER_HEROS;
    case DataSyn::COPY_LEVEL_RECORD:
    case DataSyn::COPY_MAP_RECORD:
        return DataSyn::VERSION_COPY;
    default:
        return type;
    }
}

void DataSynVersionMgr::add(DataSyn::eSynType type, int32_t version)
{
    const DataSyn::eSynType key = CountedAs(type);
    const auto found =
        std::find_if(m_versions.begin(), m_versions.end(), [key](const auto& entry) { return entry.first == key; });
    if (found != m_versions.end())
    {
        // The last version given wins, without a comparison, so a lower one also replaces a
        // higher.
        found->second = version;
    }
    else
    {
        m_versions.emplace_back(key, version);
    }
}

std::vector<ReConnection::SyncVersion> DataSynVersionMgr::getSynMsg() const
{
    std::vector<ReConnection::SyncVersion> messages;
    for (const auto& [type, version] : m_versions)
    {
        ReConnection::SyncVersion& message = messages.emplace_back();
        message.set_type(type);
        message.set_version(version);
    }
    return messages;
}
