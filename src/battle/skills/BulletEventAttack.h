/*
 * Declares the bullet event for attacks, which callers reach through one shared instance and the
 * IBulletEvent interface.
 */
#pragma once

#include "battle/skills/BulletUtil.h"

class BulletEventAttack : public IBulletEvent
{
public:
    static BulletEventAttack& Instance();

    // Attacker and target are references, so both units must exist for the length of the call.
    void DoEvent(Character& attacker, Character& target, const std::shared_ptr<SkillCfgWraper>& skill) override;
    /// Everything that follows from the formula's damage.
    void doDamage(Character& attacker, Character& target, const std::shared_ptr<SkillCfgWraper>& skill, float damage,
                  bool isCritical);
};
