#include "battle/skills/SkillEffectCfgMgr.h"

namespace SkillEffectCfgMgr
{

SkillEffectRow GetById(const std::string&)
{
    return {};
}

std::shared_ptr<const HeroSkillFeeCfg> GetByOrderAndLevel(int32_t, int32_t)
{
    return {};
}

} // namespace SkillEffectCfgMgr
