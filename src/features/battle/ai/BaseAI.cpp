/*
 * Turns the engine's frame and destruction callbacks into hooks for derived AIs, which fill in
 * OnInit and OnUpdate. What they add to m_listeners or set up through WatchDeath is wound up in
 * OnDestroyed.
 */
#include "battle/ai/BaseAI.h"

#include "battle/Battle.h"
#include "battle/BattleEvents.h"
#include "battle/actions/BehaviourCommandControl.h"
#include "battle/actions/CharacterStatusPool.h"
#include "battle/units/Character.h"
#include "battle/units/CharacterDieEvent.h"
#include "engine/time/Clock.h"

COMPONENT_TYPE(BaseAI)
{
    type.Group(engine::FrameGroup::RoleAI);
}

BaseAI::BaseAI() = default;

BaseAI::~BaseAI() = default;

void BaseAI::OnFrame()
{
    OnUpdate(engine::Clock::FrameTime());
}

void BaseAI::OnDestroyed()
{
    // The victory handler holds a plain reference to the unit, so it has to go with the component.
    m_listeners.Run();
    if (m_dieControl)
    {
        m_dieControl->Destroy();
    }
}

bool BaseAI::CanAct(const Character& unit)
{
    const CharacterStatusPool& statuses = unit.GetBattle().statusPool;
    return !unit.IsDie() && !statuses.GetStatus(unit, CharacterStatus::Paused) &&
           !statuses.GetStatus(unit, CharacterStatus::StopAI);
}

bool BaseAI::CheckState(Character& unit)
{
    const bool canAct = CanAct(unit);
    // A dead unit can't act either, but it gets no stop command; a living one that is paused or
    // under StopAI does.
    if (!canAct && !unit.IsDie())
    {
        BehaviourCommandControl::ExecuteStopCommand(unit);
    }
    return canAct;
}

void BaseAI::WatchDeath(Character& unit)
{
    m_dieControl = std::make_unique<CharacterDieEvent>(unit);
}

void BaseAI::CelebrateVictory(Character& unit)
{
    m_listeners += unit.GetBattle().events.Register(BattleEvent::WIN,
                                                    [&unit] { BehaviourCommandControl::ExecuteWinCommand(unit); });
}
