/*
 * Fills a skill from its effect row and its skill row, and derives the cooldown from them. Time
 * counts upwards, and the skill is ready once the count exceeds the action time.
 */
#include "battle/skills/SkillCfgWraper.h"

#include "playerdata/HeroRecords.h"
#include "tables/role/SkillCfg.h"

#include <algorithm>
#include <limits>

SkillCfgWraper::SkillCfgWraper(SkillEffectRow effect, const SkillCfg* skill)
{
    SetSkillEffect(std::move(effect));
    SetSkillCfg(skill);
}

void SkillCfgWraper::SetSkillEffect(SkillEffectRow effect)
{
    if (!effect)
    {
        return;
    }
    m_effectCfg = std::move(effect);
    // A negative cooldown becomes the largest float, which counted time does not reach in
    // practice.
    m_orgCDTime = m_effectCfg->CD < 0 ? std::numeric_limits<float>::max() : m_effectCfg->CD;
    m_cdActionTime = m_orgCDTime;
    m_cdActionCount = m_effectCfg->StartCDTime;
    m_priority = m_effectCfg->Priority;
}

void SkillCfgWraper::SetSkillCfg(const SkillCfg* skill)
{
    // Without a row a default one stands in; the const reference keeps that temporary alive to the
    // end of the method.
    const SkillCfg& row = skill ? *skill : SkillCfg();
    SkillLevel = row.level;
    SkillId = row.skillId;
    HitRate = row.hitRate;
    SkillRate = row.skillRate;
    ExtraDamage = row.extraDamage;
    SkillDamage = row.skillDamage;
    SkillEnergyRecover = row.skillEnergyRecover;
}

void SkillCfgWraper::InitSkillDataBySkillRecord(const SkillItem* item)
{
    if (item)
    {
        SkillRate = item->skillRate;
        SkillDamage = item->skillDamage;
        ExtraDamage = item->extraDamage;
    }
}

bool SkillCfgWraper::CanInterruptSkill(const std::vector<SkillType>& types) const
{
    return m_effectCfg && std::ranges::count(types, static_cast<SkillType>(m_effectCfg->Type)) > 0;
}

void SkillCfgWraper::SetSkillSpeed(float speed)
{
    Speed = speed;
    // Derived from the original cooldown, so repeated calls don't add up: 6 seconds at speed 2
    // give 3, and earlier changes to the time are dropped.
    m_cdActionTime = m_orgCDTime / speed;
}
