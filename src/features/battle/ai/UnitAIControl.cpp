/*
 * Counts pauses for each unit and tells the battle's status pool when to stop or restart its AI.
 * The group methods go through the single-unit ones, so the same counts apply to them.
 */
#include "battle/ai/UnitAIControl.h"

#include "battle/Battle.h"
#include "battle/BattleEvents.h"
#include "battle/actions/CharacterStatusPool.h"
#include "battle/units/Character.h"
#include "battle/units/PlayerMgr.h"

#include <algorithm>

UnitAIControl::UnitAIControl(Battle& battle) : m_battle(battle)
{
    for (const BattleEvent end : {BattleEvent::FINISH, BattleEvent::INTERRUPT_BATTLE})
    {
        // Once the counts are gone, a late resume finds no entry and does nothing.
        m_listeners += battle.events.Register(end, [this] { m_pauses.clear(); });
    }
}

void UnitAIControl::PauseUnit(Character& unit)
{
    auto pause = std::ranges::find(m_pauses, &unit, &Pause::unit);
    if (pause == m_pauses.end())
    {
        pause = m_pauses.insert(pause, {.unit = &unit});
    }
    ++pause->count;
    m_battle.statusPool.PauseAI(unit);
}

void UnitAIControl::ResumeUnit(Character& unit)
{
    const auto pause = std::ranges::find(m_pauses, &unit, &Pause::unit);
    // After two pauses the count is 2: the first resume leaves 1, the second reaches 0 and frees
    // the unit. One resume too many gives -1, which is set back to 0 so that the next pause counts
    // from there.
    if (pause != m_pauses.end() && --pause->count < 1)
    {
        pause->count = 0;
        m_battle.statusPool.ResumeAI(unit);
    }
}

void UnitAIControl::PauseAllUnit()
{
    for (Character* unit : m_battle.units.GetAllUnitList())
    {
        PauseUnit(*unit);
    }
}

void UnitAIControl::ResumeAllUnit()
{
    for (Character* unit : m_battle.units.GetAllUnitList())
    {
        ResumeUnit(*unit);
    }
}

void UnitAIControl::PauseMutilUnit(const UnitRefs& units)
{
    for (const engine::Ref<Character>& unit : units)
    {
        if (unit)
        {
            PauseUnit(*unit);
        }
    }
}

void UnitAIControl::ResumeMutilUnit(const UnitRefs& units)
{
    for (const engine::Ref<Character>& unit : units)
    {
        if (unit)
        {
            ResumeUnit(*unit);
        }
    }
}
