/*
 * Loads the guild pictures and finds one by comparing ids row by row, so the first of several
 * equal ids is returned.
 */
#include "tables/Group/GroupIconCfg.h"

#include "tables/ConfigMgr.h"

void GroupIconCfgHelper::ReLoad()
{
    LoadByPath(ConfigMgr::Instance().m_GroupIconCfg);
}

std::shared_ptr<const GroupIconCfg> GroupIconCfgHelper::GetCfgByIconId(int32_t iconId)
{
    for (const auto& row : Instance().GetAllCfg())
    {
        if (row->id == iconId)
        {
            return row;
        }
    }
    return nullptr;
}
