#pragma once

#include "core/PSingleton.h"
#include "guild/secretrealm/GroupSecretRecords.h"
#include "lineup/ArmyInfo.h"
#include "net/SynDataSingleHolder.h"

#include <cstdint>
#include <map>
#include <memory>
#include <string>
#include <vector>

// The client's copies of what the server tells of the secret realms.

/// Records by the realms' ids, and beside them the last one that came alone: that of an invitation.
template <Record T>
class GroupSecretRecordMap
{
public:
    using Pointer = std::shared_ptr<const T>;

    /// True also for records that can't be read; they change nothing.
    bool SynData(const DataSyn::MsgDataSyn& record);

protected:
    /// That of the invitation too; none for an unknown realm.
    Pointer Find(const std::string& id) const;

    std::map<std::string, Pointer> m_records;

private:
    Pointer m_received;
};
extern template class GroupSecretRecordMap<SecretBaseInfoSynData>;
extern template class GroupSecretRecordMap<SecretTeamInfoSynData>;

/// The realms that the player defends, and the one that he plunders.
class SecretBaseInfoSynDataHolder : public PSingleton<SecretBaseInfoSynDataHolder>,
                                    public GroupSecretRecordMap<SecretBaseInfoSynData>
{
public:
    /// One that he is invited to as well. None for an unknown one.
    Pointer GetSecretBaseInfoData(const std::string& id) const { return Find(id); }
    /// By their view types, the latest first; with the pages that stand for no realm.
    std::vector<Pointer> GetAllSecretInfo() const;
    /// How many he defends.
    int32_t CalOwnedSecret() const;
    /// The realm that he plunders: empty, or none, without one.
    std::string GetEnemySecretId() const;
    Pointer GetEnemySecretInfo() const;
};

/// Who defends them.
class SecretTeamInfoSynDataHolder : public PSingleton<SecretTeamInfoSynDataHolder>,
                                    public GroupSecretRecordMap<SecretTeamInfoSynData>
{
public:
    Pointer GetSecretTeamInfoData(const std::string& id) const { return Find(id); }
    /// By realm, without that of an invitation.
    std::map<std::string, int32_t> GetVersionMap() const;
};

/// The player's keys. Its record is there from the beginning, with zeros.
class UserGroupSecretBaseDataHolder : public PSingleton<UserGroupSecretBaseDataHolder>
{
public:
    bool SynData(const DataSyn::MsgDataSyn& record);
    const UserGroupSecretBaseData& getUserGroupSecretBaseData() const { return *m_data; }

private:
    std::shared_ptr<const UserGroupSecretBaseData> m_data = std::make_shared<UserGroupSecretBaseData>();
};

/// His roles in the realms.
class UserGroupSecretTeamDataHolder : public PSingleton<UserGroupSecretTeamDataHolder>
{
public:
    bool SynData(const DataSyn::MsgDataSyn& record);
    const UserGroupSecretTeamData& GetTeamData() const { return *m_data; }
    /// What he has left; none for whoever hasn't plundered.
    std::shared_ptr<CurAttrData> GetHeroLeftInfo(const std::string& role) const
    {
        return m_data->GetHeroAttrData(role);
    }
    std::map<std::string, std::shared_ptr<CurAttrData>> GetAllHeroLeftInfo() const;

private:
    std::shared_ptr<const UserGroupSecretTeamData> m_data = std::make_shared<UserGroupSecretTeamData>();
};

/// The attacks on his realms. Raises DefendRecordEvent after each new list.
class GroupSecretDefendRecordDataHolder : public PSingleton<GroupSecretDefendRecordDataHolder>
{
public:
    using List = std::vector<std::shared_ptr<const DefendRecord>>;

    bool SynData(const DataSyn::MsgDataSyn& record);
    /// The list itself; take a copy to keep it.
    const List& GetRecordList() const { return m_records; }
    /// None for an unknown one.
    List::value_type GetDefendRecord(int32_t id) const;
    int32_t Version() const { return m_version; }

private:
    List m_records;
    int32_t m_version = 0;
};

/// Both sides of a fight for a realm.
struct GroupSecretBattleInfo
{
    std::shared_ptr<ArmyInfo> attackArmy;
    std::vector<std::shared_ptr<ArmyInfo>> defArmyList;
    std::vector<std::shared_ptr<ArmyInfo>> loseArmyList;
};
RECORD_FIELDS(GroupSecretBattleInfo, attackArmy, defArmyList, loseArmyList)

/// The player's realms in short. The server sends none so far.
struct UserGroupSecretData
{
    std::string id;
    std::shared_ptr<GroupSecretBattleInfo> battleInfo;
    std::vector<std::string> invitedSecretIdList;
    std::vector<std::string> joinSecretIdList;
    std::vector<std::string> owenSecretIdList;

    const std::string& Id() const { return id; }
};
RECORD_FIELDS(UserGroupSecretData, id, battleInfo, invitedSecretIdList, joinSecretIdList, owenSecretIdList)

class UserGroupSecretDataHolder : public PSingleton<UserGroupSecretDataHolder>
{
public:
    bool Syn(const DataSyn::MsgDataSyn& record) { return m_data.Syn(record); }
    std::shared_ptr<const UserGroupSecretData> get() const { return m_data.get(); }
    int32_t getVersion() const { return m_data.getVersion(); }

private:
    SynDataSingleHolder<UserGroupSecretData> m_data;
};
