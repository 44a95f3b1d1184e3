/*
 * Turns the rush into one constant speed in initMove, which OnMove adds up frame by frame. A
 * single clock runs through the delay, the rush and the wait for the jump. On the way it raises
 * finished and then jump, each at most once per run.
 */
#include "battle/skills/TargetRushAllDirection.h"

#include "battle/BattleEvents.h"
#include "battle/BattleHooks.h"
#include "battle/units/BattlePositionHelper.h"
#include "battle/units/Character.h"
#include "core/UIEventMgr.h"
#include "engine/scene/Collider.h"

#include <algorithm>

using engine::Vec3;

COMPONENT_TYPE(TargetRushAllDirection)
{
    type.Group(engine::FrameGroup::Effects)
        .Field("jumpDelay", &TargetRushAllDirection::jumpDelay)
        .Field("rushSpeed", &TargetRushAllDirection::rushSpeed)
        .Field("rushTime", &TargetRushAllDirection::rushTime)
        .Field("rushDelay", &TargetRushAllDirection::rushDelay);
}

/// The room that both bodies need at a wall.
static float GetMargin(const Character& owner, const Character& target)
{
    const engine::BoxCollider* const body = owner.ModelBoxCollider();
    const engine::BoxCollider* const other = target.ModelBoxCollider();
    // Bodies 1 and 2 deep need 1.5, and an offset of 0.5 in the target's box makes it 2. A missing
    // box counts as 0.
    const float half = ((body ? body->size.z : 0) + (other ? other->size.z : 0)) / 2;
    return half + (other ? other->center.z : 0);
}

void TargetRushAllDirection::OnResume()
{
    m_timeCal = 0;
    // With the speed at 0, a run for which initMove sets none still goes through its times and
    // raises its events, but the unit stays.
    m_vectorSpeed = Vec3(0);
    m_isRushing = true;
    m_haveSendJumpTime = false;
}

void TargetRushAllDirection::initMove(Character& owner, Character& target)
{
    // The speed is divided by rushTime below.
    if (rushTime <= 0)
    {
        return;
    }
    const Vec3 start = owner.Position();
    const Vec3 toTarget = target.Position() - start;
    Vec3 goal = start + rushSpeed * rushTime * engine::Normalized(toTarget);
    const bool isForward = toTarget.x > 0;
    if (const std::optional<float> wall = BattleHooks::Instance().battleWall(isForward))
    {
        const float margin = GetMargin(owner, target);
        // The cut makes the rush slower, not shorter in time: from 5 at speed 10 for 1 s the goal
        // is 15, but a wall at 12 with a margin of 2 makes it 10 and the speed 5.
        goal.x = isForward ? std::min(goal.x, *wall - margin) : std::max(goal.x, *wall + margin);
    }
    // Keeps the goal within the field's depth. std::clamp needs FarDepth to be no greater than
    // NearDepth.
    goal.z = std::clamp(goal.z, BattlePositionHelper::FarDepth, BattlePositionHelper::NearDepth);
    m_vectorSpeed = (goal - start) / rushTime;
    m_vectorSpeed.y = 0;
}

void TargetRushAllDirection::OnMove(Character& owner, float deltaTime)
{
    // Both events are out, so there is nothing left to time.
    if (!m_isRushing && m_haveSendJumpTime)
    {
        return;
    }
    m_timeCal += deltaTime;
    const float end = rushDelay + rushTime;
    // With rushDelay 0.5, rushTime 1 and jumpDelay 0.3 the unit moves between 0.5 and 1.5,
    // finished comes after 1.5 and jump after 1.8. A frame that leaps over the whole span from 1.5
    // to 1.8 leaves finished out, but jump still comes.
    if (m_timeCal > rushDelay && m_timeCal < end)
    {
        owner.Owner()->SetPosition(owner.Position() + m_vectorSpeed * deltaTime);
    }
    else if (m_timeCal > end && m_timeCal <= end + jumpDelay && m_isRushing)
    {
        m_isRushing = false;
        UIEventMgr::Raise(TargetRushEvent::finished, &owner);
    }
    else if (m_timeCal > end + jumpDelay && !m_haveSendJumpTime)
    {
        m_haveSendJumpTime = true;
        UIEventMgr::Raise(TargetRushEvent::jump, &owner);
    }
}
