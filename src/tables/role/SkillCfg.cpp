#include "tables/role/SkillCfg.h"

#include "tables/ConfigMgr.h"
#include "tables/skillCfg/SkillFeeCfg.h"

#include <fmt/format.h>

void SkillCfgHelper::ReLoad()
{
    LoadIndexed("Assets/Config/skillCfg/SkillCfg.csv");
}

std::shared_ptr<const CONFIG_skillCfg::SkillFeeCfg> SkillFeeCfgHelper::GetSkillFeeCfg(bool isPlayer, int32_t order,
                                                                                      int32_t level)
{
    return CONFIG_skillCfg::SkillFeeCfg::GetByKey(fmt::format("{:d}_{}_{}", isPlayer, order, level));
}

void HeroCfgBuySkillHelper::ReLoad()
{
    LoadByPath(ConfigMgr::Instance().m_HeroBuySkillInfocfg);
}
