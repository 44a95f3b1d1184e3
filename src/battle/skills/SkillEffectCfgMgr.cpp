/*
 * Fetches skill effect rows by id from the battle config table. The fee lookup by order and level
 * gives null.
 */
#include "battle/skills/SkillEffectCfgMgr.h"

namespace SkillEffectCfgMgr
{

SkillEffectRow GetById(const std::string& id)
{
    // No check happens here, so what an unknown id gives is up to GetByKey.
    return CONFIG_battle::skillEffect::GetByKey(id);
}

std::shared_ptr<const HeroSkillFeeCfg> GetByOrderAndLevel(int32_t, int32_t)
{
    return {};
}

} // namespace SkillEffectCfgMgr
