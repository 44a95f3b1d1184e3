#pragma once

#include "battle/skills/SkillEffectCfgMgr.h"
#include "battle/units/UnitList.h"
#include "engine/base/Math.h"

#include <cstdint>
#include <memory>

namespace engine
{
class SceneObject;
}
class Bullet;
class SkillCfgWraper;

/// A projectile that leaves for its target.
struct Shot
{
    engine::SceneObject& object;
    Character& attacker;
    Character& target;
    std::shared_ptr<SkillCfgWraper> skill;
    int32_t index = 0; // in a combo
};

/// A way to fly.
class BaseFlyController
{
public:
    virtual ~BaseFlyController() = default;
    virtual void OnUpdate() = 0;
    /// The projectile can go.
    bool IsOver() const { return m_isOver; }
    /// Its bullet has hit.
    bool IsTrigger() const;

protected:
    /// Puts the projectile at its start.
    explicit BaseFlyController(const Shot& shot);

    /// Gives it a bullet that hits those of the list when it touches the target.
    void TakeBullet(Character& target, UnitRefs targets);
    /// Whom it hits when it flies at this one.
    UnitRefs FindTargets(Character& target) const;
    void Hit(const UnitRefs& targets);
    /// It has arrived: it waits one frame for its hit.
    void CheckEnd();
    void NoMove();
    void End() { m_isOver = true; }

    engine::SceneObject& Object() const { return *m_object; }

    const engine::Ref<engine::SceneObject> m_object;
    const engine::Ref<Character> m_attacker;
    const std::shared_ptr<SkillCfgWraper> m_skillCfgWraper;
    const SkillEffectRow m_row;
    engine::Ref<Bullet> m_Bullet; // none for those that hit by time

private:
    int32_t m_StopCount = 0;
    bool m_isOver = false;
};

namespace FlyEffectHelper
{
/// Where a projectile aims that starts there.
engine::Vec3 GetEndPostion(const Character* target, const CONFIG_battle::skillEffect& row, engine::Vec3 start);

struct Pace
{
    float speed = 0;
    float time = 0;
};
/// By the row's speed or else its time; without both it stays where it is.
Pace GetPace(const CONFIG_battle::skillEffect& row, float distance);
} // namespace FlyEffectHelper
