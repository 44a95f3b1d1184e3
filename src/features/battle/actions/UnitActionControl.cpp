/*
 * Counts pauses per unit, so that several callers can hold the same unit without knowing of each
 * other. Only the first pause and the resume that brings the count to zero reach the status pool.
 * The group methods pick units by side or by exception and go through the same counting; hiding
 * and showing are passed on uncounted.
 */
#include "battle/actions/UnitActionControl.h"

#include "battle/Battle.h"
#include "battle/BattleEvents.h"
#include "battle/actions/CharacterStatusPool.h"
#include "battle/units/Character.h"
#include "battle/units/PlayerMgr.h"

#include <algorithm>

UnitActionControl::UnitActionControl(Battle& battle) : m_battle(battle)
{
    for (const BattleEvent end : {BattleEvent::FINISH, BattleEvent::INTERRUPT_BATTLE})
    {
        // Only the counts are dropped. The units aren't resumed here, so their Paused flags stay
        // as they are.
        m_listeners += battle.events.Register(end, [this] { m_pauses.clear(); });
    }
}

void UnitActionControl::PauseUnit(Character& unit)
{
    auto pause = std::ranges::find(m_pauses, &unit, &Pause::unit);
    if (pause == m_pauses.end())
    {
        // A new entry starts at 0, so the increment below makes it 1 and pauses the unit. The
        // iterator comes from insert because a growing vector invalidates the old one.
        pause = m_pauses.insert(pause, {.unit = &unit});
    }
    if (++pause->count == 1)
    {
        m_battle.statusPool.Pause(unit);
    }
}

void UnitActionControl::ResumeUnit(Character& unit)
{
    const auto pause = std::ranges::find(m_pauses, &unit, &Pause::unit);
    if (pause != m_pauses.end() && --pause->count < 1)
    {
        // The entry stays for later pauses. A resume at 0 gives -1; without this line the next
        // pause would only reach 0 and not stop the unit.
        pause->count = 0;
        m_battle.statusPool.Resume(unit);
    }
}

void UnitActionControl::ResumeAllUnits()
{
    // Loops over a copy, so the list may change while units resume.
    for (const Pause& pause : std::vector(m_pauses))
    {
        if (pause.unit)
        {
            ResumeUnit(*pause.unit);
        }
    }
}

void UnitActionControl::ResumeOpposeUnits(ePlayerCamp camp)
{
    for (const Pause& pause : std::vector(m_pauses))
    {
        if (pause.unit && pause.unit->m_playerCamp == camp)
        {
            ResumeUnit(*pause.unit);
        }
    }
}

void UnitActionControl::PauseOpposeUnits(ePlayerCamp camp)
{
    for (Character* unit : m_battle.units.GetAllUnitList())
    {
        if (unit->m_playerCamp == camp)
        {
            PauseUnit(*unit);
        }
    }
}

void UnitActionControl::PauseAllButUnit(const Character& unit)
{
    ForAllBut(unit, [this](Character& other) { PauseUnit(other); });
}

void UnitActionControl::PauseAllButUnits(const UnitRefs& units)
{
    for (Character* unit : m_battle.units.GetAllUnitList())
    {
        // With an empty list nobody is spared.
        if (std::ranges::find(units, unit) == units.end())
        {
            PauseUnit(*unit);
        }
    }
}

void UnitActionControl::HideAllButUnit(const Character& unit)
{
    ForAllBut(unit, [](Character& other) { other.Hide(); });
}

void UnitActionControl::ShowAllButUnit(const Character& unit)
{
    ForAllBut(unit, [](Character& other) { other.Show(); });
}

void UnitActionControl::ForAllBut(const Character& unit, const std::function<void(Character&)>& action)
{
    for (Character* other : m_battle.units.GetAllUnitList())
    {
        if (other != &unit)
        {
            action(*other);
        }
    }
}
