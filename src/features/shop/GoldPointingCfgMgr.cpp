/*
 * Loads the table of coin purchases from the path in ConfigMgr.
 */
#include "shop/GoldPointingCfgMgr.h"

#include "tables/ConfigMgr.h"

void GoldPointingCfgMgr::ReLoad()
{
    LoadByPath(ConfigMgr::Instance().m_BuyCoinCfg);
}
