/*
 * Loads the daily task table from the path in ConfigMgr.
 */
#include "welfare/tasks/DailyActivityCfg.h"

#include "tables/ConfigMgr.h"

void DailyActivityCfgHelper::ReLoad()
{
    LoadByPath(ConfigMgr::Instance().m_DailyActivityCfg);
}
