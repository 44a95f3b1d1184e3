/*
 * Loads the window records from the path that ConfigMgr holds.
 */
#include "ui/WindowCfg.h"

#include "tables/ConfigMgr.h"

void WindowCfgHelper::ReLoad()
{
    LoadByPath(ConfigMgr::Instance().m_WindowCfg);
}
