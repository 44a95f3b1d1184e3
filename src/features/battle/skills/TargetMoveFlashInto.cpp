/*
 * Runs a small state machine: wait, jump to the place, and, if wanted, wait again and glide back.
 * OnResume works out both the goal and the way home, so SetTarget must have been called before it.
 * Later movements of the targets don't change the goal.
 */
#include "battle/skills/TargetMoveFlashInto.h"

#include "battle/skills/EffectHelper.h"
#include "battle/units/BattlePositionHelper.h"
#include "battle/units/Character.h"

#include <utility>

using engine::Vec3;

COMPONENT_TYPE(TargetMoveFlashInto)
{
    type.Group(engine::FrameGroup::Effects)
        .Field("FlashIntoDelay", &TargetMoveFlashInto::FlashIntoDelay)
        .Field("NeedGoBackStartPosition", &TargetMoveFlashInto::NeedGoBackStartPosition)
        .Field("GoBackDelay", &TargetMoveFlashInto::GoBackDelay)
        .Field("GoBackDuration", &TargetMoveFlashInto::GoBackDuration);
}

void TargetMoveFlashInto::SetTarget(const UnitList& targets, std::weak_ptr<const BaseEffect> effect)
{
    m_target.assign(targets.begin(), targets.end());
    SetEffect(std::move(effect));
}

using BattlePositionHelper::PlaceOnField;

void TargetMoveFlashInto::OnResume()
{
    m_owner = FindOwner();
    m_targetPos = m_owner ? FindPlace() : Vec3(0);
    m_originalPos = m_owner ? m_owner->Position() : Vec3(0);
    m_velocity = Vec3(0);
    // The origin stands for no place. Starting in Finish makes OnUpdate return at once.
    Enter(m_targetPos == Vec3(0) ? FlashState::Finish : FlashState::FlashInto);
}

Vec3 TargetMoveFlashInto::FindPlace() const
{
    constexpr float Gap = 1;
    const UnitList targets = EffectHelper::StillThere(m_target);
    // Counted after StillThere, so of two targets with one dropped the other is treated as a
    // single one.
    if (targets.size() > 1)
    {
        return BattlePositionHelper::GetMutilPointCenter(targets);
    }
    if (targets.empty())
    {
        return Vec3(0);
    }
    Vec3 way = targets.front()->Position() - m_owner->Position();
    // Height is left out, or it would lengthen the way and tilt its direction.
    way.y = 0;
    // A target 5 away with a unit distance of 2 gives a reach of 3 and a way of 2. If it is only 2
    // away, the way is -1, and the unit steps back.
    const float reach = EffectHelper::GetUnitDistance(*m_owner, *targets.front()) + Gap;
    return m_owner->Position() + BattlePositionHelper::MutiBattleXDirection(way - reach * engine::Normalized(way));
}

void TargetMoveFlashInto::Enter(FlashState state)
{
    m_flashState = state;
    // Each state counts from its own start, so GoBackDelay begins at the jump and GoBackDuration
    // at the start of the glide.
    m_delayTimeCount = 0;
}

void TargetMoveFlashInto::OnUpdate(float deltaTime)
{
    if (m_flashState == FlashState::Finish || !m_owner || !IsEffectRunning())
    {
        return;
    }
    m_delayTimeCount += deltaTime;
    if (m_flashState == FlashState::FlashInto && m_delayTimeCount > FlashIntoDelay)
    {
        // A dead unit isn't put before the target, but the states still go on.
        if (!m_owner->IsDie())
        {
            PlaceOnField(*m_owner, m_targetPos);
        }
        Enter(NeedGoBackStartPosition ? FlashState::StartGoBack : FlashState::Finish);
    }
    else if (m_flashState == FlashState::StartGoBack && m_delayTimeCount > GoBackDelay)
    {
        Enter(FlashState::GoingBack);
    }
    else if (m_flashState == FlashState::GoingBack)
    {
        // m_velocity carries the speed from one call to the next, so it must be zeroed only at the
        // start of a run.
        PlaceOnField(*m_owner,
                     engine::SmoothDamp(m_owner->Position(), m_originalPos, m_velocity, GoBackDuration, deltaTime));
        if (m_delayTimeCount > GoBackDuration)
        {
            // SmoothDamp only draws near to its goal, so the exact place is set when the time is
            // over.
            PlaceOnField(*m_owner, m_originalPos);
            Enter(FlashState::Finish);
        }
    }
}

void TargetMoveFlashInto::OnPause()
{
    MoveEvent::OnPause();
    m_owner = nullptr;
    m_target.clear();
}
