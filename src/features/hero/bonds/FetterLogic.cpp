/*
 * Works out which bonds a lineup completes and answers from that result until the next lineup is
 * set. Every call of `RelateFetter` starts from an empty map, so nothing of an earlier lineup
 * remains.
 */
#include "hero/bonds/FetterLogic.h"

#include "core/ScriptOverride.h"
#include "hero/bonds/FetterTables.h"
#include "playerdata/tagRoleData.h"
#include "util/Numbers.h"

#include <algorithm>

void FetterLogic::RelateFetter(const Roles& roles)
{
    SCRIPT_OVERRIDE("FetterLogic", "RelateFetter", roles);
    m_FetterRelateDic.clear();
    for (const auto& role : roles)
    {
        for (const std::string& bond : NSfetter::FetterRoleCfgHelper::Instance().GetRoleFetters(role->ModelID()))
        {
            // The number leads the key, so bond "2" sorts before "10", which text alone would
            // reverse.
            m_FetterRelateDic[{ParseInt(bond), bond}].push_back(role->ModelID());
        }
    }
    // Counting must be finished before this: a bond that requires 3 roles and has gathered 2 is
    // dropped, as is one without a row.
    std::erase_if(m_FetterRelateDic,
                  [](const auto& entry)
                  {
                      const auto row = NSfetter::FetterCfgHelper::Instance().GetCfg(entry.first.second);
                      return !row || std::ssize(entry.second) < row->requireNum;
                  });
}

std::vector<std::string> FetterLogic::GetFetters(int32_t modelId) const
{
    std::vector<std::string> bonds;
    for (const auto& [bond, models] : m_FetterRelateDic)
    {
        if (std::ranges::find(models, modelId) != models.end())
        {
            bonds.push_back(bond.second);
        }
    }
    return bonds;
}
