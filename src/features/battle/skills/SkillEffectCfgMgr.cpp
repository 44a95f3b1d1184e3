/*
 * Looks up how a skill is performed by its id, and what raising it costs by its order and level.
 */
#include "battle/skills/SkillEffectCfgMgr.h"

#include "tables/ConfigMgr.h"
#include "util/CollectionExtension.h"

#include <ranges>

void HeroSkillFeeCfgHelper::ReLoad()
{
    LoadByPath(ConfigMgr::Instance().m_HeroSkillFeeCfg);
}

namespace SkillEffectCfgMgr
{

SkillEffectRow GetById(const std::string& id)
{
    return CONFIG_battle::skillEffect::GetByKey(id);
}

std::shared_ptr<const HeroSkillFeeCfg> GetByOrderAndLevel(int32_t order, int32_t level)
{
    const auto rows = HeroSkillFeeCfgHelper::Instance().GetAllCfg();
    // Rows are filed under the level they lead to: a skill at level 3 looks for the row of level
    // 4. Searching backwards makes the later of two equal rows win.
    return CollectionExtension::Find(std::views::reverse(rows), // the last one holds
                                     [&](const auto& row)
                                     { return row->skillOrder == order && row->level == level + 1; });
}

} // namespace SkillEffectCfgMgr
