/*
 * Works out a goal short of the target once, in initMove, and then hands the timer's elapsed time
 * to a MoveWraper that carries the unit there. The target's later steps don't shift the goal.
 */
#include "battle/skills/TargetMoveNearest.h"

#include "battle/units/BattleUtil.h"
#include "battle/units/Character.h"

COMPONENT_TYPE(TargetMoveNearest)
{
    type.Group(engine::FrameGroup::Effects)
        .Field("DelayTime", &TargetMoveNearest::DelayTime)
        .Field("TotalTime", &TargetMoveNearest::TotalTime)
        .Field("XAccTime", &TargetMoveNearest::XAccTime)
        .Field("Difference", &TargetMoveNearest::Difference);
}

void TargetMoveNearest::OnResume()
{
    m_timer.Restart();
    // Without a target initMove isn't called, and a wrapper left from the last run would move the
    // unit again.
    m_moveWraper.reset();
}

void TargetMoveNearest::initMove(Character& owner, Character& target)
{
    // Below 0 when they stand closer than that: then the goal lies behind the unit, and so does the way back from it.
    const float distance = BattleUtil::GetCharacterDistance(&owner, &target) - Difference;
    const engine::Vec3 direction = engine::Normalized(target.Position() - owner.Position());
    // Goal and curve use the same distance: 3 apart with a Difference of 0.25 makes both 2.75.
    m_moveWraper.emplace(owner.Position() + distance * direction, owner,
                         TargetMoveForward(distance, TotalTime, XAccTime));
}

void TargetMoveNearest::OnMove(Character&, float deltaTime)
{
    const auto time = m_timer.Next(deltaTime, DelayTime, TotalTime);
    if (time && m_moveWraper)
    {
        m_moveWraper->OnUpdate(*time);
    }
}
