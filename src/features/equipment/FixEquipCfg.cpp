/*
 * Loads the table of fixed equipment from the path that ConfigMgr holds.
 */
#include "equipment/FixEquipCfg.h"

#include "tables/ConfigMgr.h"

void FixEquipCfgHelper::ReLoad()
{
    LoadByPath(ConfigMgr::Instance().m_FixEquipCfg);
}
