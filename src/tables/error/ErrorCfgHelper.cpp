/*
 * Loads the result-code texts from the path that ConfigMgr holds.
 */
#include "tables/error/ErrorCfgHelper.h"

#include "tables/ConfigMgr.h"

void ErrorCfgHelper::ReLoad()
{
    LoadByPath(ConfigMgr::Instance().m_ErrorCfg);
}
