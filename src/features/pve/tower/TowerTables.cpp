/*
 * Loads the gifts of the floors and the life with which a fallen main role returns. Gift rows are
 * grouped by the player level they start at, and a lookup first picks the group, then the floor
 * within it.
 */
#include "pve/tower/TowerTables.h"

#include "tables/ConfigMgr.h"

#include <algorithm>
#include <iterator>

void TowerAwardCfgHelper::ReLoad()
{
    LoadByPath(ConfigMgr::Instance().m_TowerAwardCfg);
    towerAwardMap = ParseTowerAwardMapByLevel(GetAllCfg());
}

TowerAwardCfgHelper::ListByLevel TowerAwardCfgHelper::ParseTowerAwardMapByLevel(const List& rows)
{
    ListByLevel byLevel;
    for (const Pointer& row : rows)
    {
        byLevel[row->level].push_back(row);
    }
    return byLevel;
}

TowerAwardCfgHelper::List TowerAwardCfgHelper::GetTowerCfgListByLevel(const ListByLevel& rows, int32_t level)
{
    // Takes the highest starting level that isn't above the player's. With groups at 1 and 30,
    // level 29 gets the first, 30 and 45 the second, and 0 none. A group that starts at 0 or below
    // counts as none.
    const auto next = rows.upper_bound(level);
    return next == rows.begin() || std::prev(next)->first <= 0 ? List() : std::prev(next)->second;
}

TowerAwardCfgHelper::Pointer TowerAwardCfgHelper::Find(const ListByLevel& rows, int32_t level, int32_t floor)
{
    const List list = GetTowerCfgListByLevel(rows, level);
    const auto found = std::ranges::find(list, floor, [](const Pointer& row) { return row->towerId; });
    return found == list.end() ? nullptr : *found;
}

void TowerRoleReverHelper::ReLoad()
{
    LoadByPath(ConfigMgr::Instance().m_TowerRoleRevert);
}
