/*
 * Loads the level table from the path that ConfigMgr holds.
 */
#include "hero/RoleUpgradeCfg.h"

#include "tables/ConfigMgr.h"

void RoleUpgradeCfgHelper::ReLoad()
{
    LoadByPath(ConfigMgr::Instance().m_RoleUpgradeCfg);
}
