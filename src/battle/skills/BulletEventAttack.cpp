/*
 * One shared bullet event for attacks. Neither DoEvent nor doDamage changes a unit, and the first
 * does not call the second.
 */
#include "battle/skills/BulletEventAttack.h"

BulletEventAttack& BulletEventAttack::Instance()
{
    static BulletEventAttack none;
    return none;
}

void BulletEventAttack::DoEvent(Character&, Character&, const std::shared_ptr<SkillCfgWraper>&) {}

void BulletEventAttack::doDamage(Character&, Character&, const std::shared_ptr<SkillCfgWraper>&, float, bool) {}
