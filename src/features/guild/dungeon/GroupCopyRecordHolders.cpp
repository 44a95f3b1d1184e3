/*
 * Keeps the dungeon records that the server syncs and serves them to the windows, some joined with
 * the rows of the chapter table. Syn replaces or extends the synced list first, and the holders of
 * levels and damage then bring their own index or order up to date. Methods that merge or sort a
 * list for the caller work on copies, while the damage tables are sorted in the live records.
 */
#include "guild/dungeon/GroupCopyRecordHolders.h"

#include "engine/base/Log.h"
#include "guild/dungeon/GroupCopyTables.h"
#include "tables/CellParsers.h"
#include "util/BeanCopyUtil.h"
#include "util/Numbers.h"

#include <algorithm>
#include <tuple>

using BeanCopyUtil::Clone;
using BeanCopyUtil::Copy;

const std::vector<int32_t>& GroupCopyMapRecord::DropItems()
{
    // The cell is parsed once and the result stays in the record: "601001,601002" becomes 601001
    // and 601002. A list that is already filled is returned as it is, even if rewardItems has
    // changed since.
    if (rewardDropList.empty())
    {
        for (const std::string_view item : SplitCell(rewardItems, ','))
        {
            rewardDropList.push_back(ParseInt(item));
        }
    }
    return rewardDropList;
}

std::shared_ptr<GroupCopyMapRecord> GroupCopyMapRecordHolder::GetRecord(const std::string& chapterId)
{
    return Find(&GroupCopyMapRecord::chaterID, chapterId);
}

std::shared_ptr<GroupCopyMapRecord> GroupCopyMapRecordHolder::GetRecordWithCfg(const std::string& chapterId)
{
    const auto record = GetRecord(chapterId);
    if (!record)
    {
        return nullptr;
    }
    // The table row is written into a clone, so the synced record keeps only what the server sent.
    // Without a row the plain clone is returned.
    auto merged = Clone(*record);
    if (const auto row = GroupCopyMapCfgHelper::Instance().GetCfg(chapterId))
    {
        Copy(*merged, *row);
    }
    return merged;
}

GroupCopyMapRecordHolder::List GroupCopyMapRecordHolder::GetRecordListWithCfg()
{
    std::map<std::string, std::shared_ptr<GroupCopyMapRecord>> chapters;
    for (const auto& record : getList())
    {
        // Of records with the same chapter id the last one stays, as in Find.
        chapters[record->chaterID] = Clone(*record);
    }
    for (const auto& row : GroupCopyMapCfgHelper::Instance().GetAllCfg())
    {
        // A chapter that the server hasn't told of gets an empty pointer here, which the next step
        // fills with a default record.
        auto& chapter = chapters[row->id];
        if (!chapter)
        {
            chapter = std::make_shared<GroupCopyMapRecord>();
            chapter->chaterID = row->id;
        }
        Copy(*chapter, *row);
    }
    List list;
    std::ranges::transform(chapters, std::back_inserter(list), [](const auto& chapter) { return chapter.second; });
    // The map orders ids as text, with "10" before "2"; sorting by number puts 2 before 10.
    std::ranges::stable_sort(list, {}, [](const auto& chapter) { return ParseInt(chapter->chaterID); });
    return list;
}

GroupCopyMapRecordHolder::List GroupCopyMapRecordHolder::GetRecordList()
{
    List list;
    for (const auto& record : getList())
    {
        if (GroupCopyMapCfgHelper::Instance().ContainsKey(record->chaterID))
        {
            list.push_back(GetRecordWithCfg(record->chaterID));
        }
        else
        {
            engine::Log::Error("GroupCopyMapRecordHolder[GetRecordList] source cfg is null,id:{}", record->chaterID);
        }
    }
    return list;
}

bool GroupCopyLevelRecordHolder::Syn(const DataSyn::MsgDataSyn& record)
{
    if (!GroupCopyRecordList::Syn(record))
    {
        return false;
    }
    // Syn isn't virtual, so it has to be called on this type or the index misses the new records.
    for (const auto& level : getList())
    {
        m_byLevel[level->levelID] = level;
    }
    return true;
}

std::shared_ptr<GroupCopyLevelRecord> GroupCopyLevelRecordHolder::getRecord(const std::string& levelId) const
{
    const auto found = m_byLevel.find(levelId);
    return found == m_byLevel.end() ? nullptr : found->second;
}

bool ServerCopyDamageRecordHolder::Syn(const DataSyn::MsgDataSyn& record)
{
    if (!GroupCopyRecordList::Syn(record))
    {
        return false;
    }
    for (const auto& level : getList())
    {
        // Negating the damage puts the highest first, and time decides between equals: 500 at 20,
        // 900 at 30 and 500 at 10 become 900, 500 at 10, 500 at 20.
        std::ranges::stable_sort(level->records, {},
                                 [](const GroupCopyArmyDamageInfo& entry)
                                 { return std::tuple(-entry.damage, entry.time); });
    }
    return true;
}

GroupCopyDistRewardLogHolder::List GroupCopyDistRewardLogHolder::getRewardRecord()
{
    // Sorting a copy leaves the holder's own list in the order of the sync.
    List list = getList();
    std::ranges::stable_sort(list, {}, [](const auto& record) { return record->captureTime; });
    return list;
}
