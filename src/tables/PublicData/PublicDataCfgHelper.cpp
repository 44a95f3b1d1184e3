/*
 * Finds tuning values by the decimal text of their id, and both value getters go through GetConfig
 * for it.
 */
#include "tables/PublicData/PublicDataCfgHelper.h"

#include "tables/ConfigMgr.h"

void PublicDataCfgHelper::ReLoad()
{
    LoadByPath(ConfigMgr::Instance().m_PublicDataCfg);
}

PublicDataCfgHelper::Pointer PublicDataCfgHelper::GetConfig(int32_t id) const
{
    return GetCfg(std::to_string(id));
}

int32_t PublicDataCfgHelper::GetPublicDataValueById(int32_t id) const
{
    const Pointer row = GetConfig(id);
    // A missing row and a stored 0 look the same here; GetConfig tells them apart.
    return row ? row->value : 0;
}

std::optional<std::string> PublicDataCfgHelper::GetPublicStrValueById(int32_t id) const
{
    const Pointer row = GetConfig(id);
    return row ? std::optional(row->strValue) : std::nullopt;
}
