#pragma once

#include "battle/BattleEnums.h"
#include "battle/skills/SkillEffectCfgMgr.h"

#include <cstdint>
#include <string>
#include <vector>

struct SkillCfg;
struct SkillItem;

/// A skill of a unit: how it is performed, how strong it is, and when it can be used again.
class SkillCfgWraper
{
public:
    /// Entrances and deaths have no row of the skill table.
    SkillCfgWraper(SkillEffectRow effect, const SkillCfg* skill);

    SkillType m_SkillType = SkillType::NormalAttack; // under which it is filed
    int32_t SkillLevel = 0;
    float SkillRate = 0;     // of the attack
    int32_t ExtraDamage = 0; // after defence
    int32_t SkillDamage = 0; // before it
    std::string SkillId;
    int32_t HitRate = 0;
    int32_t SkillEnergyRecover = 0;
    float Speed = 1;

    /// Performed so from now on; its cooldown begins anew. Without one nothing changes.
    void SetSkillEffect(SkillEffectRow effect);
    /// Its values; without a row 0.
    void SetSkillCfg(const SkillCfg* skill);
    /// Those that the hero has learnt go before them; without a record nothing changes.
    void InitSkillDataBySkillRecord(const SkillItem* item);

    const SkillEffectRow& GetEffectCfg() const { return m_effectCfg; }
    /// The smallest goes first.
    int32_t getPriority() const { return m_priority; }
    bool CanInterruptSkill(const std::vector<SkillType>& types) const;

    bool IsSkillActive() const { return m_cdActionCount > m_cdActionTime; }
    void OnUpdate(float deltaTime) { m_cdActionCount += deltaTime; }
    void ResetCD() { m_cdActionCount = 0; }
    void SetCDCount(float seconds) { m_cdActionCount = seconds; }
    /// Ready with the next frame.
    void active() { m_cdActionCount = m_cdActionTime; }
    void ChangeCdTime(float seconds) { m_cdActionTime += seconds; }
    /// Ten-thousandths; above 0 it is ready sooner.
    void ChangeCdTimePercent(float change) { m_cdActionTime /= 1 + change / 10000; }
    void RecoverOriginalCDTime() { m_cdActionTime = m_orgCDTime; }
    float GetOriginalCDTime() const { return m_orgCDTime; }
    /// Of its action; it is ready as much sooner. The factor is absolute.
    void SetSkillSpeed(float speed);

private:
    SkillEffectRow m_effectCfg;
    int32_t m_priority = 0;
    float m_cdActionCount = 0;
    float m_cdActionTime = 0;
    float m_orgCDTime = 0;
};
