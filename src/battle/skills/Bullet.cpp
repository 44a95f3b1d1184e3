/*
 * Two bullet components that receive collider entries; an entry has no effect in either. Bullet
 * also exposes AllTrigger as a named field, while BulletPassThrough registers none.
 */
#include "battle/skills/Bullet.h"

COMPONENT_TYPE(BulletPassThrough) {}

void BulletPassThrough::Init(Character&, std::shared_ptr<SkillCfgWraper>, UnitRefs) {}

void BulletPassThrough::OnTriggerEntered(engine::Collider&) {}

COMPONENT_TYPE(Bullet)
{
    type.Field("AllTrigger", &Bullet::AllTrigger);
}

void Bullet::Init(Character&, Character&, std::shared_ptr<SkillCfgWraper>, UnitRefs) {}

void Bullet::OnTriggerEntered(engine::Collider&) {}
