/*
 * Keeps a row of flags for each unit of a battle, along with counts of units that are entering,
 * dead or done celebrating. Some setters write the flag and then pass the change on, to the unit's
 * animator or as a behaviour command. The flag comes first, so whatever the command sets off
 * already reads the new value.
 */
#include "battle/actions/CharacterStatusPool.h"

#include "battle/Battle.h"
#include "battle/actions/AnimatorControl.h"
#include "battle/actions/BehaviourCommandControl.h"
#include "battle/units/Character.h"
#include "battle/units/PlayerMgr.h"

// Units have to be added again afterwards, since SetStatus skips those without an entry.
void CharacterStatusPool::Reset()
{
    m_statusPool.clear();
    m_enteringCount = 0;
    m_dieNotDissmissCount = 0;
    m_existWinCount = 0;
}

void CharacterStatusPool::Add(const Character& unit)
{
    Flags flags{};
    flags[static_cast<size_t>(CharacterStatus::Attackable)] = true;
    m_statusPool.try_emplace(unit.InstanceId(), flags);
}

void CharacterStatusPool::Remove(const Character& unit)
{
    // The counts stay as they are; only the flags go.
    m_statusPool.erase(unit.InstanceId());
}

bool CharacterStatusPool::GetStatus(const Character& unit, CharacterStatus status) const
{
    const auto found = m_statusPool.find(unit.InstanceId());
    return found != m_statusPool.end() && found->second[static_cast<size_t>(status)];
}

void CharacterStatusPool::SetStatus(const Character& unit, CharacterStatus status, bool value)
{
    const auto found = m_statusPool.find(unit.InstanceId());
    if (found != m_statusPool.end())
    {
        found->second[static_cast<size_t>(status)] = value;
    }
}

void CharacterStatusPool::SetIdle(Character& unit, bool value)
{
    SetStatus(unit, CharacterStatus::Idle, value);
    if (value)
    {
        BehaviourCommandControl::ExecuteIdleCommand(unit);
    }
}

void CharacterStatusPool::SetHardStraight(Character& unit, bool value)
{
    SetStatus(unit, CharacterStatus::HardStraight, value);
    if (value)
    {
        BehaviourCommandControl::ExecuteHurtCommand(unit);
    }
}

void CharacterStatusPool::PauseAI(Character& unit)
{
    SetStatus(unit, CharacterStatus::StopAI, true);
    BehaviourCommandControl::ExecuteStopCommand(unit);
}

void CharacterStatusPool::ResumeAI(Character& unit)
{
    // Only lifts the flag. The command that PauseAI gave isn't taken back.
    SetStatus(unit, CharacterStatus::StopAI, false);
}

void CharacterStatusPool::Pause(Character& unit)
{
    SetStatus(unit, CharacterStatus::Paused, true);
    // A unit without an animator still gets the flag, which MoveControl reads by itself.
    if (const auto animator = unit.animatorControl)
    {
        animator->Pause();
    }
}

void CharacterStatusPool::Resume(Character& unit)
{
    SetStatus(unit, CharacterStatus::Paused, false);
    if (const auto animator = unit.animatorControl)
    {
        animator->Resume();
    }
}

void CharacterStatusPool::SetEntering(Character& unit, bool value)
{
    if (unit.m_playerType != ePlayerType::SUMMON_NORMAL && unit.m_playerType != ePlayerType::SUMMON_ANIMAL)
    {
        // Counts calls, not changes of the flag: two calls with true make 2 and need two with
        // false.
        m_enteringCount += value ? 1 : -1;
        SetStatus(unit, CharacterStatus::Entering, value);
    }
}

bool CharacterStatusPool::isAllExistWin() const
{
    // Compares with the list as it is now; with no players and no count, 0 == 0 gives true.
    return m_existWinCount == static_cast<int32_t>(m_battle.units.GetPlayerList().size());
}
