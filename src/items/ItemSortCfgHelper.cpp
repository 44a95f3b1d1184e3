/*
 * Loads the item sort table again from the path that ConfigMgr holds.
 */
#include "items/ItemSortCfgHelper.h"

#include "tables/ConfigMgr.h"

void ItemSortCfgHelper::ReLoad()
{
    LoadByPath(ConfigMgr::instance().m_ItemSort);
}
