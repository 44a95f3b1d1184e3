/*
 * Keeps what the server sends about realms, their defenders, the player's keys and roles, and
 * attacks on his realms. Each SynData reads the JSON of a message and chooses by its operation
 * type whether to merge, replace, remove or ignore. Realms and teams share the map logic of
 * GroupSecretRecordMap, the player's own records go through TakeSingle, and the attack list is
 * replaced as a whole and then announced. Readers get shared pointers to const records, so a
 * record they hold stays alive after a newer one takes its place.
 */
#include "guild/secretrealm/GroupSecretHolders.h"

#include "core/UIEventMgr.h"
#include "guild/secretrealm/GroupSecretUtil.h"
#include "guild/secretrealm/GroupSecretViewDataMgr.h"
#include "net/DataSynHelper.h"
#include "protocol/DataSyn/DataSyn.pb.h"

#include <algorithm>

namespace
{

template <Record T>
std::shared_ptr<T> FirstOf(const DataSyn::MsgDataSyn& record)
{
    return record.syndata_size() > 0 ? DataSynHelper::ToObject<T>(record.syndata(0).jsondata()) : nullptr;
}

/// These records are only ever replaced.
template <Record T>
void TakeSingle(const DataSyn::MsgDataSyn& record, std::shared_ptr<const T>& held)
{
    // Other operation types and unreadable data leave the old record. As the holders start with a
    // default one, m_data is never null and their getters may dereference it.
    const auto data = record.synoptype() == DataSyn::UPDATE_SINGLE ? FirstOf<T>(record) : nullptr;
    if (data)
    {
        held = data;
    }
}

} // namespace

template <Record T>
bool GroupSecretRecordMap<T>::SynData(const DataSyn::MsgDataSyn& record)
{
    // A list is merged, not swapped in: with A and B held, a list of B and C leaves A, the new B,
    // and C. Only REMOVE_SINGLE takes a record out.
    if (record.synoptype() == DataSyn::UPDATE_LIST)
    {
        for (const DataSyn::SynData& item : record.syndata())
        {
            if (const auto data = DataSynHelper::ToObject<T>(item.jsondata()))
            {
                m_records[data->id] = data;
            }
        }
        return true;
    }
    const std::shared_ptr<const T> data = FirstOf<T>(record);
    if (!data)
    {
        return true;
    }
    switch (record.synoptype())
    {
    case DataSyn::UPDATE_SINGLE:
        // Kept out of the map, so that an invitation neither counts as a realm of the player nor
        // shows up in GetAllSecretInfo.
        m_received = data;
        break;
    case DataSyn::ADD_SINGLE:
        m_records[data->id] = data;
        break;
    case DataSyn::REMOVE_SINGLE:
        m_records.erase(data->id);
        break;
    default:
        break;
    }
    return true;
}

template <Record T>
typename GroupSecretRecordMap<T>::Pointer GroupSecretRecordMap<T>::Find(const std::string& id) const
{
    const auto found = m_records.find(id);
    if (found != m_records.end())
    {
        return found->second;
    }
    // The map comes first: a record received alone is found only if its id isn't held there.
    return m_received && m_received->id == id ? m_received : nullptr;
}

// The member bodies live in this file, so another record type needs a line here and an extern one
// in the header.
template class GroupSecretRecordMap<SecretBaseInfoSynData>;
template class GroupSecretRecordMap<SecretTeamInfoSynData>;

// --- realms

std::vector<SecretBaseInfoSynDataHolder::Pointer> SecretBaseInfoSynDataHolder::GetAllSecretInfo() const
{
    std::vector<Pointer> realms;
    for (const auto& [id, realm] : m_records)
    {
        realms.push_back(realm);
    }
    // The extra pages go only into the returned list. In m_records they would be counted by
    // CalOwnedSecret or found as the enemy.
    realms.push_back(std::make_shared<SecretBaseInfoSynDataForTagMain>());
    if (const auto& empty = GroupSecretViewDataMgr::Instance().emptyEnemy)
    {
        realms.push_back(empty);
    }
    // The sort is stable: records that SortData ranks equal keep the map's order by id, with the
    // extra pages behind them.
    std::ranges::stable_sort(realms,
                             [](const Pointer& a, const Pointer& b) { return GroupSecretUtil::SortData(*a, *b) < 0; });
    return realms;
}

// A myIndex other than 0 marks a realm that the player defends, and 0 the one he plunders. Indexes
// 1, 2 and 0 give 2.
int32_t SecretBaseInfoSynDataHolder::CalOwnedSecret() const
{
    return static_cast<int32_t>(
        std::ranges::count_if(m_records, [](const auto& entry) { return entry.second->myIndex != 0; }));
}

std::string SecretBaseInfoSynDataHolder::GetEnemySecretId() const
{
    const Pointer enemy = GetEnemySecretInfo();
    return enemy ? enemy->id : std::string();
}

SecretBaseInfoSynDataHolder::Pointer SecretBaseInfoSynDataHolder::GetEnemySecretInfo() const
{
    // Should several have index 0, the one with the smallest id is taken.
    const auto enemy = std::ranges::find_if(m_records, [](const auto& entry) { return entry.second->myIndex == 0; });
    return enemy == m_records.end() ? nullptr : enemy->second;
}

std::map<std::string, int32_t> SecretTeamInfoSynDataHolder::GetVersionMap() const
{
    std::map<std::string, int32_t> versions;
    for (const auto& [id, team] : m_records)
    {
        versions[id] = team->version;
    }
    return versions;
}

// --- the player

bool UserGroupSecretBaseDataHolder::SynData(const DataSyn::MsgDataSyn& record)
{
    TakeSingle(record, m_data);
    return true;
}

bool UserGroupSecretTeamDataHolder::SynData(const DataSyn::MsgDataSyn& record)
{
    TakeSingle(record, m_data);
    return true;
}

std::map<std::string, std::shared_ptr<CurAttrData>> UserGroupSecretTeamDataHolder::GetAllHeroLeftInfo() const
{
    std::map<std::string, std::shared_ptr<CurAttrData>> all;
    for (const auto& [role, left] : m_data->useHeroMap)
    {
        // Roles without a state are left out, so the result holds no null pointers.
        if (auto state = m_data->GetHeroAttrData(role))
        {
            all[role] = std::move(state);
        }
    }
    return all;
}

bool GroupSecretDefendRecordDataHolder::SynData(const DataSyn::MsgDataSyn& record)
{
    // A message without items changes neither version nor list, and raises no event.
    if (record.syndata().empty())
    {
        return true;
    }
    // The version is taken from other operation types as well, though their items aren't stored.
    m_version = record.version();
    if (record.synoptype() != DataSyn::UPDATE_LIST)
    {
        return true;
    }
    m_records.clear();
    for (const DataSyn::SynData& item : record.syndata())
    {
        if (auto attack = DataSynHelper::ToNoOptObj<DefendRecord>(item.jsondata()))
        {
            m_records.push_back(std::move(attack));
        }
    }
    UIEventMgr::Raise(DefendRecordEvent::REOCRD_UPDATE);
    return true;
}

GroupSecretDefendRecordDataHolder::List::value_type GroupSecretDefendRecordDataHolder::GetDefendRecord(int32_t id) const
{
    // The projection reads the id through each pointer, which must not be null; SynData keeps
    // unreadable entries out.
    const auto found = std::ranges::find(m_records, id, &DefendRecord::id);
    return found == m_records.end() ? nullptr : *found;
}
