/*
 * Loads the dungeon's chapter, level and donation tables and answers questions that link them.
 * Levels are also rows of the campaign's table, so some lookups cross over to CopyCfgHelper and
 * change the id between text and number on the way.
 */
#include "guild/dungeon/GroupCopyTables.h"

#include "campaign/CopyCfgHelper.h"
#include "engine/base/Log.h"
#include "guild/dungeon/GroupCopyRecords.h"
#include "tables/ConfigMgr.h"
#include "util/BeanCopyUtil.h"
#include "util/Numbers.h"

namespace
{

// Makes a fresh record for each row, in the same order, and copies the row into it. The table rows
// themselves stay untouched.
template <class TRecord, class TRows>
std::vector<std::shared_ptr<TRecord>> RecordsOf(const TRows& rows)
{
    std::vector<std::shared_ptr<TRecord>> records;
    for (const auto& row : rows)
    {
        BeanCopyUtil::Copy(*records.emplace_back(std::make_shared<TRecord>()), *row);
    }
    return records;
}

} // namespace

void GroupCopyMapCfgHelper::ReLoad()
{
    LoadByPath(ConfigMgr::Instance().m_GroupCopyMapCfg);
}

std::vector<std::shared_ptr<const CopyCfg>> GroupCopyMapCfgHelper::levelIds(std::string_view chapterId)
{
    std::vector<std::shared_ptr<const CopyCfg>> levels;
    for (const auto& row : GroupCopyLevelCfgHelper::Instance().getCfgListByMapId(chapterId))
    {
        // A level without a row in the campaign's table is logged and left out, so the list can be
        // shorter than the chapter and its positions may shift.
        if (auto level = CopyCfgHelper::Instance().GetCopyCfg(ParseInt(row->id)))
        {
            levels.push_back(std::move(level));
        }
        else
        {
            engine::Log::Error("can not find copy id:{}", row->id);
        }
    }
    return levels;
}

std::vector<std::shared_ptr<GroupCopyMapRecord>> GroupCopyMapCfgHelper::GetCfg2Records() const
{
    return RecordsOf<GroupCopyMapRecord>(GetAllCfg());
}

void GroupCopyLevelCfgHelper::ReLoad()
{
    LoadByPath(ConfigMgr::Instance().m_GroupCopyLevelCfg);
}

std::vector<GroupCopyLevelCfgHelper::Pointer>
GroupCopyLevelCfgHelper::getCfgListByMapId(std::string_view chapterId) const
{
    // The filter works on a copy of the pointer list and keeps the table's order. An unknown
    // chapter gives an empty list.
    std::vector<Pointer> rows = GetAllCfg();
    std::erase_if(rows, [chapterId](const Pointer& row) { return row->chaterID != chapterId; });
    return rows;
}

std::vector<std::shared_ptr<GroupCopyLevelRecord>>
GroupCopyLevelCfgHelper::GetRecordListByMapId(std::string_view chapterId) const
{
    return RecordsOf<GroupCopyLevelRecord>(getCfgListByMapId(chapterId));
}

GroupCopyLevelCfgHelper::Pointer GroupCopyLevelCfgHelper::GetNextCfg(std::string_view levelId) const
{
    const Pointer level = GetCfg(levelId);
    // An unknown level gives none, and so does a nextLevelID without a row.
    return level ? GetCfg(level->nextLevelID) : nullptr;
}

GroupCopyLevelCfgHelper::Pointer GroupCopyLevelCfgHelper::GetPreviousCfg(int32_t levelId) const
{
    const auto level = CopyCfgHelper::Instance().GetCopyCfg(levelId);
    // The dungeon's rows only point forward, so the way back is read from the campaign's row and
    // its number turned into a text key.
    return level ? GetCfg(std::to_string(level->previousLevelID)) : nullptr;
}

void GroupCopyDonateCfgHelper::ReLoad()
{
    LoadByPath(ConfigMgr::Instance().m_GroupCopyDonate);
}
