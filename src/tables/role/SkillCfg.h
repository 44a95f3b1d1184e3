#pragma once

#include "tables/ICfgHelper.h"

#include <cstdint>
#include <memory>
#include <string>

namespace CONFIG_skillCfg
{
struct SkillFeeCfg;
}

/// A skill at one of its levels.
struct SkillCfg
{
    std::string skillId;    // "20100101_3": the skill and the level
    std::string nextSillId; // the next level; empty at the highest
    std::string name;
    std::string desc;
    std::string attrDesc; // what the level gives
    std::string floatTip;
    int32_t property = 0;
    std::string skillEffectId;  // what it does in battle, the same on all levels
    std::string skillEffectId2; // the same without moves of the camera
    int32_t level = 0;
    std::string controlId;
    float skillRate = 0;
    int32_t extraDamage = 0;
    int32_t skillDamage = 0;
    int32_t skillEnergyRecover = 0;
    std::string listenerIds;
    std::string optIds;
    int32_t hitRate = 0;
    int32_t lifeReceive = 0;
    int32_t energy = 0;
    int32_t energyReceive = 0;
    int32_t energyTrans = 0;
    int32_t life = 0;
    int32_t physiqueDef = 0;
    int32_t spiritDef = 0;
    int32_t attack = 0;
    int32_t attackVampire = 0;
    int32_t critical = 0;
    int32_t criticalHurt = 0;
    int32_t toughness = 0;
    float hit = 0;
    float dodge = 0;
    int32_t attackSpeed = 0;
    int32_t moveSpeed = 0;
    std::string attrData;
    std::string precentAttrData;
    int32_t roleQuality = 0; // the quality and the level of a role that open the skill
    int32_t roleLevel = 0;
    std::string atlas;
    std::string icon;

    /// Only the player's own side moves the camera, and only while he wants it to.
    const std::string& GetSkillEffectId(bool isSelf, bool areCameraEffectsOn) const
    {
        return isSelf && areCameraEffectsOn ? skillEffectId : skillEffectId2;
    }
};
RECORD_FIELDS(SkillCfg, skillId, nextSillId, name, desc, attrDesc, floatTip, property, skillEffectId, skillEffectId2,
              level, controlId, skillRate, extraDamage, skillDamage, skillEnergyRecover, listenerIds, optIds, hitRate,
              lifeReceive, energy, energyReceive, energyTrans, life, physiqueDef, spiritDef, attack, attackVampire,
              critical, criticalHurt, toughness, hit, dodge, attackSpeed, moveSpeed, attrData, precentAttrData,
              roleQuality, roleLevel, atlas, icon)

class SkillCfgHelper : public ICfgHelper<SkillCfgHelper, SkillCfg>
{
public:
    void ReLoad() override;
};

/// What it costs to raise a skill.
class SkillFeeCfgHelper : public ICfgHelper<SkillFeeCfgHelper, CONFIG_skillCfg::SkillFeeCfg>
{
public:
    void ReLoad() override;
    /// From this level to the next; none at the highest.
    static Pointer GetSkillFeeCfg(bool isPlayer, int32_t order, int32_t level);
};

/// A purchase of skill points; each of a day costs more than the one before.
struct HeroCfgBuySkill
{
    int32_t times = 0; // from 1
    int32_t needPurse = 0;
    int32_t skillpoint = 0;
};
RECORD_FIELDS(HeroCfgBuySkill, times, needPurse, skillpoint)

class HeroCfgBuySkillHelper : public ICfgHelper<HeroCfgBuySkillHelper, HeroCfgBuySkill>
{
public:
    void ReLoad() override;
    Pointer GetHeroBuySkillCfg(int32_t times) const { return GetCfg(std::to_string(times)); }
};
