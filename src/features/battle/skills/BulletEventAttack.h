/*
 * Declares the shared handler for attacking hits. DoEvent works out the damage and doDamage
 * applies it; the private steps are static, because all they need comes in as arguments.
 */
#pragma once

#include "battle/skills/BulletUtil.h"

class BulletEventAttack : public IBulletEvent
{
public:
    using Skill = std::shared_ptr<SkillCfgWraper>;

    static BulletEventAttack& Instance();

    void DoEvent(Character& attacker, Character& target, const Skill& skill) override;
    /// Everything that follows from the formula's damage.
    void doDamage(Character& attacker, Character& target, const Skill& skill, float damage, bool isCritical);

private:
    // Shows nothing for a dead target or on low settings.
    static void playAttackEffect(Character& attacker, Character& target, const SkillCfgWraper& skill);
    /// Energy of both and the attacker's life.
    static void HandleAttackBeforeEvent(Character& attacker, Character& target, const SkillCfgWraper& skill,
                                        float damage);
    // Takes the final damage, after buffs and story.
    static void HandleBuffEvent(Character& attacker, float damage);
    static void SendTriggerDataEvent(Character& attacker, Character& target, const Skill& skill, float damage,
                                     bool isCritical);
    /// It has killed.
    static void HandleAttackAfterEvent(Character& attacker, const SkillCfgWraper& skill);
};
