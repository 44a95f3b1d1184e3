/*
 * Moves projectiles frame by frame and decides when their hit lands. The constructors work out the
 * route and pace from the shot, and OnUpdate then advances the object by the frame time. Some hand
 * their targets on through TakeBullet or BulletPassThrough; CountDown and Parabola keep the list
 * and call Hit themselves once the time is up. Link plans a new hop in reset each time the last
 * one has run out.
 */
#include "battle/skills/FlyControllers.h"

#include "battle/skills/Bullet.h"
#include "battle/skills/EffectTemplateLoader.h"
#include "battle/units/Character.h"
#include "battle/units/FightForce.h"
#include "engine/time/Clock.h"

#include <algorithm>
#include <cmath>
#include <glm/geometric.hpp>
#include <limits>

using engine::Clock;
using engine::Vec3;

// --- straight

StraightFly::StraightFly(const Shot& shot) : BaseFlyController(shot), m_oriPosition(shot.object.Position())
{
    const Vec3 way = FlyEffectHelper::GetEndPostion(&shot.target, *m_row, m_oriPosition) - m_oriPosition;
    m_pace = FlyEffectHelper::GetPace(*m_row, glm::length(way));
    m_flyDirction = engine::Normalized(way);
    if (m_flyDirction != Vec3(0))
    {
        shot.object.SetForward(m_flyDirction);
    }
}

bool StraightFly::Move()
{
    // The time is checked before the step, so the last step may end up to a frame past the goal:
    // with a time of 0.5 and frames of 0.2 it moves at 0.2, 0.4 and 0.6, and the fourth call
    // returns false.
    if (m_elapsedTime >= m_pace.time)
    {
        return false;
    }
    m_elapsedTime += Clock::FrameTime();
    // Counted from the start and not from the last position, so rounding doesn't add up.
    Object().SetPosition(m_oriPosition + m_flyDirction * m_elapsedTime * m_pace.speed);
    return true;
}

StraightLine::StraightLine(const Shot& shot) : StraightFly(shot)
{
    TakeBullet(shot.target, FindTargets(shot.target));
}

void StraightLine::OnUpdate()
{
    if (!Move())
    {
        CheckEnd();
    }
}

CountDown::CountDown(const Shot& shot) : StraightFly(shot), m_targetList(FindTargets(shot.target)) {}

void CountDown::OnUpdate()
{
    if (!Move())
    {
        End();
        Hit(m_targetList);
    }
}

// --- parabola

Parabola::Parabola(const Shot& shot)
    : BaseFlyController(shot), m_targetList(FindTargets(shot.target)), m_target(&shot.target),
      m_originTargetPos(shot.target.Position()),
      m_targetPos(FlyEffectHelper::GetEndPostion(&shot.target, *m_row, shot.object.Position())),
      m_distanceToTarget(glm::distance(shot.object.Position(), m_targetPos)),
      m_pace(FlyEffectHelper::GetPace(*m_row, m_distanceToTarget))
{
}

void Parabola::OnUpdate()
{
    if (m_elapsedTime <= m_pace.time)
    {
        m_elapsedTime += Clock::FrameTime();
        Move(Clock::FrameTime());
        return;
    }
    End();
    if (!HasDodged())
    {
        Hit(m_targetList);
    }
}

void Parabola::Move(float deltaTime)
{
    constexpr float Steepest = 42;
    const float rest = glm::distance(Object().Position(), m_targetPos);
    if (rest <= 0)
    {
        return;
    }
    // The nose sinks as it comes nearer.
    const float share = m_distanceToTarget > 0 ? std::min(1.0f, rest / m_distanceToTarget) : 1;
    // With an angle of 30 and half the way left the rise is 15; an angle of 60 stays at 42 until
    // less than 0.7 of the way is left.
    const float rise = std::clamp(share * static_cast<float>(m_row->EffectFlyAngle), -Steepest, Steepest);
    // Looking at the goal first undoes last frame's tilt, which would otherwise add up.
    Object().LookAt(m_targetPos);
    Object().Turn({1, 0, 0}, -rise);
    Object().SetPosition(Object().Position() + Object().Forward() * std::min(m_pace.speed * deltaTime, rest));
}

bool Parabola::HasDodged() const
{
    constexpr float BodyShare = 0.6f;
    // Only x counts, and a target that is gone has dodged too. With a radius of 1 it must have
    // moved by more than 0.6.
    return !m_target ||
           std::abs(m_originTargetPos.x - m_target->Position().x) > BodyShare * m_target->Force().volumeRadius;
}

// --- through

PassThrough::PassThrough(const Shot& shot) : BaseFlyController(shot)
{
    const Vec3 start = shot.object.Position();
    // The target only gives the direction: the flight ends by time, not there.
    const Vec3 way = FlyEffectHelper::GetEndPostion(&shot.target, *m_row, start) - start;
    m_velocity = engine::Normalized(way) * static_cast<float>(m_row->EffectFlySpeed);
    shot.object.GetOrAdd<BulletPassThrough>()->Init(shot.attacker, shot.skill, FindTargets(shot.target));
}

void PassThrough::OnUpdate()
{
    constexpr float FlightDuration = 10;
    if (m_elapsedTime >= FlightDuration)
    {
        End();
        return;
    }
    m_elapsedTime += Clock::FrameTime();
    Object().SetPosition(Object().Position() + m_velocity * Clock::FrameTime());
}

// --- from one to the next

Link::Link(const Shot& shot) : BaseFlyController(shot), m_targetList(FindTargets(shot.target))
{
    reset(shot.target);
}

void Link::reset(Character& target)
{
    if (m_lastTarget)
    {
        EffectTemplateLoader::InitLinkBindInfo(*m_lastTarget, Object());
    }
    // A level hop ends at the height of the unit that it leaves, not at the projectile's.
    const Character& from = m_lastTarget ? *m_lastTarget : *m_attacker;
    const Vec3 way = FlyEffectHelper::GetEndPostion(&target, *m_row, from.Position()) - Object().Position();
    const auto speed = static_cast<float>(m_row->EffectFlySpeed);
    m_velocity = engine::Normalized(way) * speed;
    // A way of 6 at speed 12 takes 0.5 seconds; without speed the hop never runs out, which also
    // avoids dividing by zero.
    m_flightDuration = speed > 0 ? glm::length(way) / speed : std::numeric_limits<float>::infinity();
    m_elapsedTime = 0;
    TakeBullet(target, {&target});
    m_lastTarget = &target;
}

void Link::OnUpdate()
{
    if (m_elapsedTime < m_flightDuration)
    {
        m_elapsedTime += Clock::FrameTime();
        Object().SetPosition(Object().Position() + m_velocity * Clock::FrameTime());
        return;
    }
    Character* const next = m_nextTarget < m_targetList.size() ? m_targetList[m_nextTarget++].Get() : nullptr;
    // Should the last target be gone, reset measures from the attacker, so there is no hop without
    // one.
    if (next && m_attacker)
    {
        reset(*next);
    }
    else
    {
        CheckEnd();
    }
}
