/*
 * Draws nearby allies towards the unit that bears the effect. OnResume restarts the timer and
 * fixes a line and a curve for each ally in range; OnUpdate then moves them all by the same time,
 * and OnPause drops them.
 */
#include "battle/skills/PullAround.h"

#include "battle/Battle.h"
#include "battle/units/Character.h"
#include "battle/units/PlayerMgr.h"

#include <glm/geometric.hpp>

COMPONENT_TYPE(PullAround)
{
    type.Group(engine::FrameGroup::Effects)
        .Field("m_move_delay", &PullAround::m_move_delay)
        .Field("m_move_time", &PullAround::m_move_time)
        .Field("m_move_percent", &PullAround::m_move_percent)
        .Field("m_acc_time", &PullAround::m_acc_time)
        .Field("m_range", &PullAround::m_range);
}

void PullAround::SetPullList(Character& center, float range)
{
    m_pullList.clear();
    const engine::Vec3 goal = center.Position();
    for (Character* const unit : center.GetBattle().units.GetAllianceUnitList(center, false))
    {
        const float distance = glm::distance(unit->Position(), goal);
        // A distance of zero gives no direction to pull in.
        if (unit->m_playerType != ePlayerType::MONSTER_LARGE_BOSS && distance > 0 && distance < range)
        {
            // The goal is where the centre stood when the list was made. An ally 4 away with a
            // percent of 0.5 gets a way of 2.
            m_pullList.emplace_back(goal, *unit, TargetMoveForward(distance * m_move_percent, m_move_time, m_acc_time));
        }
    }
}

void PullAround::OnResume()
{
    m_timer.Restart();
    if (Character* const center = FindOwner())
    {
        SetPullList(*center, m_range);
    }
}

void PullAround::OnUpdate(float deltaTime)
{
    // While the stage isn't running the timer isn't asked, so the delay stands still as well.
    const auto time = IsEffectRunning() ? m_timer.Next(deltaTime, m_move_delay, m_move_time) : std::nullopt;
    if (time)
    {
        for (MoveWraper& pulled : m_pullList)
        {
            pulled.OnUpdate(*time);
        }
    }
}

void PullAround::OnPause()
{
    MoveEvent::OnPause();
    m_pullList.clear();
}
