/*
 * One shared bullet event whose DoEvent changes neither of the units it gets.
 */
#include "battle/skills/BulletEventAssit.h"

BulletEventAssit& BulletEventAssit::Instance()
{
    static BulletEventAssit none;
    return none;
}

void BulletEventAssit::DoEvent(Character&, Character&, const std::shared_ptr<SkillCfgWraper>&) {}
