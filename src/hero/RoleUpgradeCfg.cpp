/*
 * Loads the role upgrade table from the path that ConfigMgr holds.
 */
#include "hero/RoleUpgradeCfg.h"

#include "tables/ConfigMgr.h"

void RoleUpgradeCfgHelper::ReLoad()
{
    LoadByPath(ConfigMgr::instance().m_RoleUpgradeCfg);
}
