#pragma once

#include "core/PSingleton.h"
#include "guild/dungeon/GroupCopyRecords.h"
#include "net/SynDataListHolder.h"

#include <map>
#include <memory>
#include <string>

/// The records of one sync type. Records that are found are the live ones; take a copy of a list to keep it.
template <SynItem T>
class GroupCopyRecordList
{
public:
    using List = typename SynDataListHolder<T>::List;

    bool Syn(const DataSyn::MsgDataSyn& record) { return m_records.Syn(record); }
    const List& getList() { return m_records.getItemList(); }
    /// 0 before the first record.
    int32_t getVersion() const { return m_records.getVersion(); }

protected:
    /// The last one with this value in the field, or none.
    std::shared_ptr<T> Find(std::string T::*field, const std::string& value)
    {
        std::shared_ptr<T> found;
        for (const std::shared_ptr<T>& record : getList())
        {
            if ((*record).*field == value)
            {
                found = record;
            }
        }
        return found;
    }

private:
    SynDataListHolder<T> m_records;
};

/// The chapters that the server has told of.
class GroupCopyMapRecordHolder : public PSingleton<GroupCopyMapRecordHolder>,
                                 public GroupCopyRecordList<GroupCopyMapRecord>
{
public:
    std::shared_ptr<GroupCopyMapRecord> GetRecord(const std::string& chapterId);

    // Copies with what the chapter table says.

    /// None for a chapter that the server hasn't told of.
    std::shared_ptr<GroupCopyMapRecord> GetRecordWithCfg(const std::string& chapterId);
    /// All chapters of the table too, by their ids; others than the server's are locked.
    List GetRecordListWithCfg();
    /// Only chapters that both know.
    List GetRecordList();
};

/// The levels, with what their bosses have left.
class GroupCopyLevelRecordHolder : public PSingleton<GroupCopyLevelRecordHolder>,
                                   public GroupCopyRecordList<GroupCopyLevelRecord>
{
public:
    bool Syn(const DataSyn::MsgDataSyn& record);
    /// A level that has left the list stays here.
    std::shared_ptr<GroupCopyLevelRecord> getRecord(const std::string& levelId) const;

private:
    std::map<std::string, std::shared_ptr<GroupCopyLevelRecord>> m_byLevel;
};

/// The player's fights.
class UserGroupCopyMapRecordHolder : public PSingleton<UserGroupCopyMapRecordHolder>,
                                     public GroupCopyRecordList<UserGroupCopyMapRecord>
{
public:
    std::shared_ptr<UserGroupCopyMapRecord> getRecord(const std::string& chapterId)
    {
        return Find(&UserGroupCopyMapRecord::chaterID, chapterId);
    }
};

/// The best fights of all guilds: the most damage first, and of the same damage the earliest.
class ServerCopyDamageRecordHolder : public PSingleton<ServerCopyDamageRecordHolder>,
                                     public GroupCopyRecordList<ServerGroupCopyDamageRecord>
{
public:
    bool Syn(const DataSyn::MsgDataSyn& record);
    std::shared_ptr<ServerGroupCopyDamageRecord> GetRecord(const std::string& levelId)
    {
        return Find(&ServerGroupCopyDamageRecord::levelID, levelId);
    }
};

/// The loot of the chapters, and who applies for it.
class DropAndApplyRecordHolder : public PSingleton<DropAndApplyRecordHolder>,
                                 public GroupCopyRecordList<CopyItemDropAndApplyRecord>
{
public:
    std::shared_ptr<CopyItemDropAndApplyRecord> getRecord(const std::string& chapterId)
    {
        return Find(&CopyItemDropAndApplyRecord::chaterID, chapterId);
    }
};

/// To whom loot was given.
class GroupCopyDistRewardLogHolder : public PSingleton<GroupCopyDistRewardLogHolder>,
                                     public GroupCopyRecordList<DistRewRecordItem>
{
public:
    /// The oldest first.
    List getRewardRecord();
};
