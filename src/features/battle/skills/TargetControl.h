#pragma once

#include "engine/base/Math.h"
#include "engine/base/Object.h"

class Character;
class SkillCfgWraper;

/// Whom a unit attacks, and where it looks.
class TargetControl
{
public:
    explicit TargetControl(Character& unit);

    void SetTarget(Character* target);
    /// It may be dead; or none.
    Character* GetTarget() const;
    /// Whether there is one to attack; finds another when the old one is gone.
    bool HasTarget();

    /// Remembers where this unit looks now.
    void SetOriginForward(const Character& unit);
    /// To the skill's one target; else where it looked at first.
    void FaceTarget(const SkillCfgWraper& skill);
    void FaceTarget(engine::Vec3 position);
    /// Where it looked at first. Without a target it doesn't turn, and returns false.
    bool FaceForward();

private:
    Character& m_origin;
    engine::Ref<Character> m_target;
    engine::Vec3 m_originForward{0};
};
