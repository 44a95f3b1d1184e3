/*
 * Fills the helper's rows from the path that ConfigMgr holds.
 */
#include "items/ItemSortCfgHelper.h"

#include "tables/ConfigMgr.h"

void ItemSortCfgHelper::ReLoad()
{
    LoadByPath(ConfigMgr::Instance().m_ItemSort);
}
