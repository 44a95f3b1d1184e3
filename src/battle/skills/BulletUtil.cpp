/*
 * Answers any bullet type with the one shared attack handler. Hits and events pass through here
 * without changing a unit.
 */
#include "battle/skills/BulletUtil.h"

#include "battle/skills/BulletEventAttack.h"

namespace BulletUtil
{

void HitResult(Character*, const std::shared_ptr<SkillCfgWraper>&, const UnitRefs&) {}

IBulletEvent& GetEventHandler(SkillEffectEnum::eBulletType)
{
    return BulletEventAttack::Instance();
}

void ExecuteEvent(Battle&, SkillEffectEnum::eBulletType) {}

} // namespace BulletUtil
