/*
 * Fixes a goal at RushDistance towards the target, cut off at the wall, and lets a MoveWraper
 * follow it by the timer. The goal doesn't depend on how far away the target is, so the unit may
 * stop short of it or go past it.
 */
#include "battle/skills/TargetMoveRush.h"

#include "battle/BattleHooks.h"
#include "battle/units/BattlePositionHelper.h"
#include "battle/units/Character.h"

#include <algorithm>
#include <glm/geometric.hpp>

COMPONENT_TYPE(TargetMoveRush)
{
    type.Group(engine::FrameGroup::Effects)
        .Field("m_move_delay", &TargetMoveRush::m_move_delay)
        .Field("m_move_time", &TargetMoveRush::m_move_time)
        .Field("m_x_acc_time", &TargetMoveRush::m_x_acc_time)
        .Field("RushDistance", &TargetMoveRush::RushDistance);
}

void TargetMoveRush::OnResume()
{
    m_timer.Restart();
    // Drops the last run's way; a run without a target would otherwise repeat it.
    m_moveWraper.reset();
}

void TargetMoveRush::initMove(Character& owner, Character& target)
{
    const engine::Vec3 toTarget = target.Position() - owner.Position();
    const engine::Vec3 step = BattlePositionHelper::MutiBattleXDirection(RushDistance * engine::Normalized(toTarget));
    engine::Vec3 goal = owner.Position() + step;
    const bool isForward = toTarget.x > 0;
    if (const std::optional<float> wall = BattleHooks::Instance().battleWall(isForward))
    {
        // The wall is chosen by the side on which the target stands. From 6 with a step of 4 and
        // the wall at 8, the goal is 8 and not 10.
        goal.x = isForward ? std::min(goal.x, *wall) : std::max(goal.x, *wall);
    }
    m_moveWraper.emplace(goal, owner, TargetMoveForward(glm::length(step), m_move_time, m_x_acc_time));
}

void TargetMoveRush::OnMove(Character&, float deltaTime)
{
    const auto time = m_timer.Next(deltaTime, m_move_delay, m_move_time);
    if (time && m_moveWraper)
    {
        m_moveWraper->OnUpdate(*time);
    }
}
