/*
 * Looks up version values by id and returns nullopt for a missing row, so an empty stored value
 * stays distinguishable.
 */
#include "tables/Version/VersionConfigHelper.h"

#include "tables/ConfigMgr.h"

std::optional<std::string> VersionConfigHelper::GetVersionValueById(std::string_view id)
{
    const Pointer row = Instance().GetCfg(id);
    return row ? std::optional(row->value) : std::nullopt;
}

void VersionConfigHelper::ReLoad()
{
    LoadByPath(ConfigMgr::Instance().m_VersionConfig);
}
