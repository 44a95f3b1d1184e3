/*
 * Loads the resource realms and finds the first row of a resource type.
 */
#include "tables/GroupSecret/GroupSecretResourceCfg.h"

#include "tables/ConfigMgr.h"

#include <algorithm>

void GroupSecretResourceCfgHelper::ReLoad()
{
    LoadByPath(ConfigMgr::Instance().m_GroupSecretResourceCfg);
}

GroupSecretResourceCfgHelper::Pointer GroupSecretResourceCfgHelper::GetCfgMatchType(int32_t resType) const
{
    const auto rows = GetAllCfg();
    const auto row = std::ranges::find(rows, resType, &GroupSecretResourceCfg::resType);
    // The substitute is a new row with default values, so a null check doesn't reveal that nothing
    // matched.
    return row == rows.end() ? std::make_shared<GroupSecretResourceCfg>() : *row;
}
