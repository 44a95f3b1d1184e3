#pragma once

#include "tables/ICfgHelper.h"
#include "tables/battle/skillEffect.h"

#include <cstdint>
#include <memory>
#include <string>

/// How a skill is performed.
using SkillEffectRow = std::shared_ptr<const CONFIG_battle::skillEffect>;

/// What it costs to raise a hero's skill.
struct HeroSkillFeeCfg
{
    int32_t id = 0;
    int32_t skillOrder = 0;
    int32_t level = 0;
    int32_t coin = 0;
};
RECORD_FIELDS(HeroSkillFeeCfg, id, skillOrder, level, coin)

class HeroSkillFeeCfgHelper : public ICfgHelper<HeroSkillFeeCfgHelper, HeroSkillFeeCfg>
{
public:
    void ReLoad() override;
};

namespace SkillEffectCfgMgr
{
/// None for an unknown id.
SkillEffectRow GetById(const std::string& id);
/// The price of the next level.
std::shared_ptr<const HeroSkillFeeCfg> GetByOrderAndLevel(int32_t order, int32_t level);
} // namespace SkillEffectCfgMgr
