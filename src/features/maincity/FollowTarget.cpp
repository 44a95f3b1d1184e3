/*
 * Steers a pet beside its owner, frame by frame. OnFrame measures the way to the owner and either
 * lets the pet rest, inside the rest area, or moves it a step. Resting adds up idle time until a
 * nap starts, and moving sets that time back to zero. Init has to supply both objects; while
 * either is missing, OnFrame does nothing.
 */
#include "maincity/FollowTarget.h"

#include "engine/anim/Animator.h"
#include "engine/time/Clock.h"
#include "maincity/MainCityCamera.h"
#include "tables/fashion/PetTables.h"
#include "ui/GameUtil.h"

#include <cmath>

using engine::SceneObject;
using engine::Vec2;
using engine::Vec3;

COMPONENT_TYPE(FollowTarget) {}

void FollowTarget::Init(SceneObject* target, SceneObject* source, const CONFIG_fashion::PetModelCfg* cfg)
{
    m_target = target;
    m_source = source;
    // Without a row the fields keep what they hold: the defaults at first, an earlier row's values
    // after a second Init.
    if (cfg)
    {
        m_HorDelta = cfg->XOffset;
        m_VerDelta = cfg->ZOffset;
        m_maxIdleTime = cfg->maxIdleTime;
        m_mainSpeed = cfg->mainSpeed;
        m_leftLook = cfg->leftLook;
        m_rightLook = cfg->rightLook;
    }
    m_state = State::Idle;
    m_idleTime = 0;
    if (m_target && m_source)
    {
        PlayIdle();
    }
}

void FollowTarget::OnFrame()
{
    if (!m_target || !m_source)
    {
        return;
    }
    const Vec2 delta = Delta();
    if (InCircle(delta))
    {
        Rest();
        return;
    }
    m_idleTime = 0;
    // Its way ends at the edge of the rest area.
    const float nearer = m_HorDelta - m_VerDelta;
    // With the defaults, an owner 3 units to the right gives 3 - 0.9999 = 2.0001. MoveTo uses this
    // x for its sign and for the test whether the owner is far.
    MoveTo({delta.x + (delta.x < 0 ? nearer : -nearer), delta.y});
}

Vec2 FollowTarget::Delta() const
{
    const Vec3 way = m_target->Position() - m_source->Position();
    return {way.x, way.z};
}

bool FollowTarget::InCircle(Vec2 delta) const
{
    return std::abs(delta.x) <= m_HorDelta && std::abs(delta.y) <= m_VerDelta;
}

void FollowTarget::Rest()
{
    // A resting pet finishes its nap before it stands again. The name is tested as well, since a
    // time above 1 could still belong to the clip before.
    if (m_state == State::Nap)
    {
        const auto* const animator = m_source->Get<engine::Animator>();
        const auto state = animator ? animator->Current() : engine::AnimatorState();
        if (!state.Is("mainidle") || state.normalizedTime <= 1)
        {
            return;
        }
    }
    m_state = State::Idle;
    m_idleTime += engine::Clock::FrameTime();
    PlayIdle();
    // With a limit of 2 and frames of 0.5 seconds, the fifth resting frame reaches 2.5 and starts
    // the nap.
    if (m_idleTime > m_maxIdleTime)
    {
        m_idleTime = 0;
        m_state = State::Nap;
        GameUtil::PlayAnimation(m_source.Get(), "mainidle");
    }
}

void FollowTarget::PlayIdle()
{
    const bool toLeft = m_target->Position().x < m_source->Position().x;
    m_source->LookAt(m_target->Position());
    Vec3 angles = m_source->LocalAngles();
    // LookAt turns the pet fully towards the owner; this replaces the turn around y with one of
    // two fixed ones. An owner at the same x counts as right.
    angles.y = toLeft ? m_leftLook : m_rightLook;
    m_source->SetLocalAngles(angles);
    GameUtil::PlayAnimation(m_source.Get(), "mainstand");
}

void FollowTarget::MoveTo(Vec2 delta)
{
    m_state = State::Moving;
    GameUtil::PlayAnimation(m_source.Get(), "run");
    const float direction = delta.x > 0 ? 1.0f : -1.0f;
    Vec3 position = m_source->Position();
    const bool isFar = std::abs(delta.x) > MainCityCamera::CamaraOffset(); // out of sight
    // A far pet jumps to one unit short of the owner: from 0 to 19 for an owner at 20. A near one
    // runs 6 * 0.02 = 0.12 units in a frame of 0.02 seconds.
    position.x =
        isFar ? m_target->Position().x - direction : position.x + direction * m_mainSpeed * engine::Clock::FrameTime();
    // Depth has no speed: the whole difference is made up in one frame.
    position.z += delta.y;
    m_source->LookAt(m_target->Position());
    m_source->SetPosition(position);
}
