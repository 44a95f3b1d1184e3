#include "tables/error/ErrorCfgHelper.h"

#include "tables/ConfigMgr.h"

void ErrorCfgHelper::ReLoad()
{
    LoadByPath(ConfigMgr::instance().m_ErrorCfg);
}
