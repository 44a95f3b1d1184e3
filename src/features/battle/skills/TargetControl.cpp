/*
 * Keeps the target of one unit and decides which way the unit looks. HasTarget replaces a target
 * that can't be attacked, and the facing methods fall back on m_originForward, which is taken at
 * construction and changed by SetOriginForward.
 */
#include "battle/skills/TargetControl.h"

#include "battle/Battle.h"
#include "battle/actions/CharacterStatusPool.h"
#include "battle/ai/UnitTargetSelector.h"
#include "battle/skills/SkillCfgWraper.h"
#include "battle/skills/SkillEffectTargetSelector.h"
#include "battle/units/Character.h"

#include <glm/geometric.hpp>

using engine::Vec3;

namespace
{
bool CanBeAttacked(const Character* unit)
{
    return unit && !unit->IsDie() && unit->GetBattle().statusPool.IsAttackable(*unit);
}
} // namespace

TargetControl::TargetControl(Character& unit) : m_origin(unit)
{
    SetOriginForward(unit);
}

void TargetControl::SetTarget(Character* target)
{
    m_target = target;
}

Character* TargetControl::GetTarget() const
{
    return m_target.Get();
}

bool TargetControl::HasTarget()
{
    if (!CanBeAttacked(GetTarget()))
    {
        // So the question can change the target. The search may find nobody, hence the second
        // check below.
        SetTarget(UnitTargetSelector::FindViewRangeNearestTarget(m_origin));
    }
    return CanBeAttacked(GetTarget());
}

void TargetControl::SetOriginForward(const Character& unit)
{
    m_originForward = unit.Owner()->Forward();
}

void TargetControl::FaceTarget(const SkillCfgWraper& skill)
{
    const SkillEffectRow& effect = skill.GetEffectCfg();
    const UnitList targets =
        effect ? SkillEffectTargetSelector::FindSkillTargetList(m_origin, *effect, GetTarget()) : UnitList();
    // Only a single target gives a clear direction. With none or several the unit looks its
    // original way.
    if (targets.size() == 1)
    {
        FaceTarget(targets.front()->Position());
    }
    else
    {
        m_origin.Owner()->SetForward(m_originForward);
    }
}

void TargetControl::FaceTarget(Vec3 position)
{
    constexpr float SamePlace = 1e-5f;
    Vec3 direction = position - m_origin.Position();
    if (glm::length(direction) < SamePlace)
    {
        m_origin.Owner()->SetForward(m_originForward);
        return;
    }
    direction.y = 0; // units stay upright
    // A target straight above or below leaves nothing to normalize, and the unit keeps its present
    // facing.
    if (direction != Vec3(0))
    {
        m_origin.Owner()->SetForward(engine::Normalized(direction));
    }
}

bool TargetControl::FaceForward()
{
    // The target only decides whether to turn, not where to.
    if (!HasTarget())
    {
        return false;
    }
    m_origin.Owner()->SetForward(m_originForward);
    return true;
}
