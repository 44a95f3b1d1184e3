/*
 * Leads a player's unit from one fight to the next by its status. In RunForBattle it runs towards
 * the nearest opponent, then stops and becomes InBattlePosition. The fighting steps open up when
 * the status is RunForTarget or Inbattle, and attacks then start without a delay.
 */
#include "battle/ai/PlayerAIAgent.h"

#include "battle/Battle.h"
#include "battle/actions/BehaviourCommandControl.h"
#include "battle/ai/RoleAILib.h"
#include "battle/flow/BattleProperty.h"
#include "battle/units/Character.h"
#include "battle/units/FightForce.h"
#include "battle/units/PlayerMgr.h"

#include <algorithm>
#include <cmath>

using BattleEnums::eUnitBattleStatus;
using engine::TreeResult;
using RoleAILib::ActionType;

PlayerAIAgent::PlayerAIAgent(Character& role, std::shared_ptr<ConditionChecker> conditions)
    : RoleAgent(RoleAILib::Player, role, std::move(conditions))
{
}

TreeResult PlayerAIAgent::TickAction(int32_t action, engine::Tree& tree)
{
    switch (static_cast<ActionType>(action))
    {
    case ActionType::RunforBattle:
        return RunforBattle();
    case ActionType::InBattle:
        return IsInBattle() ? TreeResult::Success : TreeResult::Failure;
    case ActionType::AutoAttack:
        return AutoAttack();
    default:
        return RoleAgent::TickAction(action, tree);
    }
}

TreeResult PlayerAIAgent::RunforBattle()
{
    if (m_role.m_status != eUnitBattleStatus::RunForBattle)
    {
        // Success lets the tree go on to its fighting steps; a unit that isn't on the way has
        // nothing to run for.
        return TreeResult::Success;
    }
    const Character* target = findNextBattleNearestTarget();
    if (!target)
    {
        return TreeResult::Failure;
    }
    const FightForce& sheet = m_role.Force();
    // Measured along x towards greater values. At x 2 with radii of 0.5 each, a range of 3 and a
    // ready distance of 1, the reach is 7: an opponent at 10 keeps the unit running, one at 7
    // stops it. One with a smaller x counts as reached if the distances aren't negative.
    const float reach = m_role.Position().x + sheet.volumeRadius + target->Force().volumeRadius +
                        sheet.NormalAttackRange + BattleProperty::Instance().DistanceForReady;
    if (reach < target->Position().x)
    {
        BehaviourCommandControl::ExecuteRunCommand(m_role, target->Position());
        return TreeResult::Running;
    }
    BehaviourCommandControl::ExecuteStopCommand(m_role);
    // IsInBattle doesn't accept this status, so the unit stands here until its status is changed.
    m_role.m_status = eUnitBattleStatus::InBattlePosition;
    return TreeResult::Success;
}

bool PlayerAIAgent::IsInBattle() const
{
    return m_role.m_status == eUnitBattleStatus::RunForTarget || m_role.m_status == eUnitBattleStatus::Inbattle;
}

Character* PlayerAIAgent::findNextBattleNearestTarget() const
{
    const UnitList opponents = m_role.GetBattle().units.GetOpposeUnitList(m_role, true);
    const auto distance = [&](const Character* opponent)
    { return std::abs(opponent->Position().x - m_role.Position().x); };
    // Goes by x alone, to either side. Of equally near opponents the first in the list wins, and
    // an empty list gives null.
    const auto nearest = std::ranges::min_element(opponents, {}, distance);
    return nearest == opponents.end() ? nullptr : *nearest;
}
