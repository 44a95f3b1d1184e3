/*
 * Drives a knock from two curves that share one timer: one gives the unit's way along x, the other
 * the height of its model. OnResume records the start and sets up both curves, then OnUpdate
 * samples them at the elapsed time. Places are reckoned from the recorded start and not from the
 * last frame, so uneven frames add up no error. The end of the time and OnPause both bring the
 * model down again.
 */
#include "battle/skills/TargetMove.h"

#include "battle/BattleHooks.h"
#include "battle/units/BattlePositionHelper.h"
#include "battle/units/Character.h"

using engine::SceneObject;

COMPONENT_TYPE(TargetMove)
{
    type.Group(engine::FrameGroup::Effects)
        .Field("m_move_delay", &TargetMove::m_move_delay)
        .Field("m_move_time", &TargetMove::m_move_time)
        .Field("m_move_x", &TargetMove::m_move_x)
        .Field("m_x_acc_time", &TargetMove::m_x_acc_time)
        .Field("m_move_height", &TargetMove::m_move_height)
        .Field("m_h_acc_time", &TargetMove::m_h_acc_time);
}

/// The model alone rises, so that others still find the unit where it stands.
static void LiftModel(const Character& unit, float height)
{
    if (SceneObject* const model = unit.ModelObject())
    {
        const engine::Vec3 place = model->LocalPosition();
        model->SetLocalPosition({place.x, height, place.z});
    }
}

void TargetMove::OnResume()
{
    m_timer.Restart();
    m_heightReseted = false;
    initMove();
}

void TargetMove::initMove()
{
    Character* const unit = FindOwner();
    const SceneObject* const model = unit ? unit->ModelObject() : nullptr;
    const bool isInTheAir = model && model->LocalPosition().y != 0;
    // A model that is already off the ground is left alone, as two lifts would overwrite each
    // other's height. m_owner is set only after this check, and OnUpdate does nothing without it.
    if (!unit || isInTheAir || unit->m_playerType == ePlayerType::MONSTER_LARGE_BOSS)
    {
        Deactive();
        return;
    }
    m_owner = unit;
    m_oriPosition = unit->Position();
    // With -1 a positive m_move_x gives a way below 0, which MoveTo doesn't apply.
    m_moveDirect = BattlePositionHelper::IsBattleDirection(unit->Owner()->Forward()) ? -1.0f : 1.0f;
    m_forward.Init(adjustMoveX(m_move_x, m_moveDirect > 0), m_move_time, m_x_acc_time);
    m_height.Init(m_move_height, m_move_time, m_h_acc_time);
}

float TargetMove::adjustMoveX(float distance, bool isPositiveSide) const
{
    // Only the start is compared. With the wall at 8 on the positive side, a unit at 9 gets 0 and
    // one at 7 the full distance.
    const std::optional<float> wall = BattleHooks::Instance().battleWall(isPositiveSide);
    const bool isBeyond = wall && (isPositiveSide ? m_oriPosition.x > *wall : m_oriPosition.x < *wall);
    return isBeyond ? 0 : distance;
}

void TargetMove::OnUpdate(float deltaTime)
{
    if (!m_owner || IsPaused(*m_owner))
    {
        return;
    }
    if (const auto time = m_timer.Next(deltaTime, m_move_delay, m_move_time))
    {
        MoveTo(*time);
    }
    // The last sample may come before the end and leave the model in the air, so it is set down
    // here. The flag makes this happen once per run; later frames don't touch the model.
    if (m_timer.IsOver(m_move_time) && !m_heightReseted)
    {
        m_heightReseted = true;
        if (SceneObject* const model = m_owner->ModelObject())
        {
            model->SetLocalPosition({0, 0, 0});
        }
    }
}

void TargetMove::MoveTo(float elapsedTime)
{
    constexpr float LowestSeen = 0.2f;
    const float way = m_moveDirect * m_forward.GetMoveDistance(elapsedTime);
    if (way > 0) // whoever looks at the enemies' end isn't driven back, only lifted
    {
        BattlePositionHelper::PlaceOnField(*m_owner, m_oriPosition + engine::Vec3(way, 0, 0));
    }
    // Low heights aren't written, so the model stays down at first: with a height of 1 and 0.3 s
    // of rising, until about 0.13 s.
    const float height = m_height.GetMoveHeight(elapsedTime);
    if (height >= LowestSeen)
    {
        LiftModel(*m_owner, height);
    }
}

void TargetMove::OnPause()
{
    MoveEvent::OnPause();
    // The effect may stop in mid-air, when OnUpdate no longer gets to set the model down.
    if (m_owner)
    {
        LiftModel(*m_owner, 0);
    }
    m_owner = nullptr;
}
