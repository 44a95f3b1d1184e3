/*
 * Loads the quality table from the path in ConfigMgr and finds colour numbers by quality id.
 */
#include "hero/RoleQualityCfg.h"

#include "tables/ConfigMgr.h"

void RoleQualityCfgHelper::ReLoad()
{
    LoadByPath(ConfigMgr::instance().m_RoleQualityCfg);
}

int32_t RoleQualityCfgHelper::ColourOf(const std::string& qualityId)
{
    const Pointer row = instance().GetCfg(qualityId);
    return row ? row->quality : 0;
}
