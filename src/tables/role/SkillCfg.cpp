/*
 * Loads the tables of skills, their fees and the purchases of skill points, and builds the
 * composite key of a fee.
 */
#include "tables/role/SkillCfg.h"

#include "tables/ConfigMgr.h"
#include "tables/skillCfg/SkillFeeCfg.h"

#include <fmt/format.h>

void SkillCfgHelper::ReLoad()
{
    LoadIndexed("Assets/Config/skillCfg/SkillCfg.csv");
}

void SkillFeeCfgHelper::ReLoad()
{
    LoadByPath(ConfigMgr::Instance().m_SkillFeeCfg);
}

SkillFeeCfgHelper::Pointer SkillFeeCfgHelper::GetSkillFeeCfg(bool isPlayer, int32_t order, int32_t level)
{
    // {:d} writes the bool as 0 or 1, not as a word: false, 2, 15 gives "0_2_15".
    return Instance().GetCfg(fmt::format("{:d}_{}_{}", isPlayer, order, level));
}

void HeroCfgBuySkillHelper::ReLoad()
{
    LoadByPath(ConfigMgr::Instance().m_HeroBuySkillInfocfg);
}
