/*
 * Loads guild skills and their levels, and answers questions about them by going through all rows,
 * without an index of its own.
 */
#include "tables/Group/GroupSkillCfg.h"

#include "tables/ConfigMgr.h"

#include <algorithm>

void GroupSkillCfgHelper::ReLoad()
{
    LoadByPath(ConfigMgr::Instance().m_GroupSkillCfg);
}

std::vector<GroupSkillCfgHelper::Pointer> GroupSkillCfgHelper::getGroupSkillListWithType(int32_t skillType) const
{
    std::vector<Pointer> rows = GetAllCfg();
    // Only pointers in the local list are removed; the table keeps its rows.
    std::erase_if(rows, [skillType](const Pointer& row) { return row->skillType != skillType; });
    return rows;
}

void GroupSkillLevelCfgHelper::ReLoad()
{
    LoadByPath(ConfigMgr::Instance().m_GroupSkillLevelCfg);
}

// Counts the skill's rows rather than comparing levels: levels 1, 2 and 3 give 3. The result is
// the highest level only while levels run from 1 without gaps or duplicates. An unknown skill
// gives 0.
int32_t GroupSkillLevelCfgHelper::getMaxLevelWithSkillId(int32_t skillId) const
{
    return static_cast<int32_t>(
        std::ranges::count(GetAllCfg(), skillId, [](const Pointer& row) { return row->skillId; }));
}

GroupSkillLevelCfgHelper::Pointer GroupSkillLevelCfgHelper::getCfg(int32_t skillId, int32_t skillLevel) const
{
    const std::vector<Pointer> rows = GetAllCfg();
    const auto found = std::ranges::find_if(rows, [&](const Pointer& row)
                                            { return row->skillId == skillId && row->skillLevel == skillLevel; });
    return found == rows.end() ? nullptr : *found;
}
