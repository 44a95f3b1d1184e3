#pragma once

#include "battle/skills/SkillEffectCfgMgr.h"
#include "battle/units/UnitList.h"

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

class BaseEffect;
class Character;
class EffectMgr;
class SkillCfgWraper;
class SkillGuideAttacker;

/// Shows a unit's skills, stage by stage, and the hits that it takes. Projectiles are stages too. A target may be none.
class SkillMgr
{
public:
    using Skill = std::shared_ptr<SkillCfgWraper>;

    explicit SkillMgr(Character& owner);
    ~SkillMgr();

    void OnUpdate();
    /// No skill has been released.
    bool IsEmpty() const { return m_effectMgr == nullptr; }
    bool IsAllEffectFinish() const;

    /// Finds whom the skill reaches and ends what is left of the one before.
    void DoBegin(Character& attacker, Character* target, const Skill& skill);
    void DoLoop(Character& attacker, Character* target, const SkillEffectRow& row);
    void LoopRelease(Character& attacker, Character* target, const SkillEffectRow& row);
    void DoFlyAndAttack(Character& attacker, Character* target, const Skill& skill);
    /// One shot of a guided skill.
    void DoLoopAttack(Character& attacker, Character* target, const Skill& skill, int32_t index);
    /// The shots of a guided skill come by themselves from now on.
    void SetGuideAttacker(std::unique_ptr<SkillGuideAttacker> attacker);
    /// Of entrances and deaths, which reach nobody.
    void DoSimpleSkill(Character& attacker, Character* target, const Skill& skill);
    /// Announces a unique skill; the others may stand still meanwhile.
    void DoSkillMark(Character& attacker, Character* target, const SkillEffectRow& row, bool isMagic);
    /// This unit was hit.
    void AddEffectHit(Character& attacker, Character& target, const SkillEffectRow& row);

    /// The effects of its own skill; those of hits go on.
    void DestroySelfToTargetEffect();
    void DestroyAllEffect();
    void DestroyEffectBySkill(const SkillEffectRow& row);
    void switchEffectMgr(std::shared_ptr<EffectMgr> effects);
    /// Of the hits that it took.
    const std::vector<std::shared_ptr<BaseEffect>>& getEffectList() const;

private:
    bool HasFewEffects() const;
    void AddFlight(Character& attacker, const Skill& skill);
    void AddShot(Character& attacker, const UnitRefs& targets, const Skill& skill, const std::string& name, float delay,
                 int32_t index = 0);
    void AddEnd(Character& attacker, const Skill& skill);

    Character& m_owner;
    std::shared_ptr<EffectMgr> m_effectMgr; // of the skill being released
    const std::shared_ptr<EffectMgr> m_hitEffectMgr;
    UnitRefs m_effectTargetList;
    std::unique_ptr<SkillGuideAttacker> m_guideAttacker;
};
