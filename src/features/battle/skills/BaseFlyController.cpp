/*
 * Holds what the ways to fly have in common: the start, the bullet, the hit and the end. A
 * subclass moves the object in its OnUpdate and hits either by touch, through TakeBullet, or
 * directly through Hit. On arrival it calls CheckEnd until IsOver is true. FlyEffectHelper works
 * out the aim and the pace from the effect's row.
 */
#include "battle/skills/BaseFlyController.h"

#include "battle/skills/Bullet.h"
#include "battle/skills/BulletUtil.h"
#include "battle/skills/EffectTemplateLoader.h"
#include "battle/skills/SkillBulletTargetSelector.h"
#include "battle/skills/SkillCfgWraper.h"
#include "battle/units/Character.h"
#include "battle/units/UnitInfo.h"
#include "core/GameDebug.h"

using engine::Vec3;

BaseFlyController::BaseFlyController(const Shot& shot)
    : m_object(&shot.object), m_attacker(&shot.attacker), m_skillCfgWraper(shot.skill),
      m_row(shot.skill->GetEffectCfg())
{
    EffectTemplateLoader::InitFlyBindInfo(shot.attacker, shot.object, m_row->EffectFlyStartPoint);
}

bool BaseFlyController::IsTrigger() const
{
    return m_Bullet && m_Bullet->AllTrigger;
}

void BaseFlyController::TakeBullet(Character& target, UnitRefs targets)
{
    // A pooled object may still have its bullet from an earlier flight; Init clears the trigger
    // and sets new targets.
    m_Bullet = Object().GetOrAdd<Bullet>();
    m_Bullet->Init(*m_attacker, target, m_skillCfgWraper, std::move(targets));
}

UnitRefs BaseFlyController::FindTargets(Character& target) const
{
    const UnitList targets = SkillBulletTargetSelector::FindBulletTargetList(*m_row, *m_attacker, &target);
    return {targets.begin(), targets.end()};
}

void BaseFlyController::Hit(const UnitRefs& targets)
{
    BulletUtil::HitResult(m_attacker.Get(), m_skillCfgWraper, targets);
}

void BaseFlyController::CheckEnd()
{
    if (IsTrigger())
    {
        End();
    }
    else
    {
        NoMove();
    }
}

void BaseFlyController::NoMove()
{
    // The first call only counts, which leaves time for the touch to be reported; the second ends
    // the flight. The count is never reset, so the two calls need not follow each other directly.
    if (++m_StopCount < 2)
    {
        return;
    }
    if (m_Bullet)
    {
        m_Bullet->AllTrigger = true; // too late for a hit
    }
    End();
}

namespace FlyEffectHelper
{

Vec3 GetEndPostion(const Character* target, const CONFIG_battle::skillEffect& row, Vec3 start)
{
    if (!target)
    {
        return Vec3(0);
    }
    const Vec3 place = target->Position();
    // Keeps the height of the start: from (0, 1.5, 0) to a target at (6, 0, 2) the aim is (6, 1.5,
    // 2).
    if (row.EffectFlyEndPoint == static_cast<int32_t>(EffectFlyEndPoint::Horizontal))
    {
        return {place.x, start.y, place.z};
    }
    if (!target->m_UnitInfo)
    {
        return place;
    }
    if (const engine::SceneObject* const bone = target->m_UnitInfo->FindBoneByName(UnitInfo::HitName))
    {
        return bone->Position();
    }
    GameDebug::LogError("====== Error!! No hit BoneInfo! ====== Target ModelId is: " + std::to_string(target->ModelId));
    return place;
}

Pace GetPace(const CONFIG_battle::skillEffect& row, float distance)
{
    // Speed goes before time. Over a distance of 12, a speed of 6 gives 2 seconds; without a
    // speed, a time of 0.5 gives a speed of 24. The checks also keep zero out of the divisions.
    if (row.EffectFlySpeed > 0)
    {
        const auto speed = static_cast<float>(row.EffectFlySpeed);
        return {speed, distance / speed};
    }
    if (row.EffectFlyTime > 0)
    {
        return {distance / row.EffectFlyTime, row.EffectFlyTime};
    }
    return {};
}

} // namespace FlyEffectHelper
