#pragma once

#include "battle/BattleEnums.h"

#include <array>
#include <cstdint>
#include <unordered_map>

class Battle;
class Character;

/// Flags of all units. Those of a unit that isn't here read as false and can't be set.
class CharacterStatusPool
{
public:
    explicit CharacterStatusPool(Battle& battle) : m_battle(battle) {}

    void Reset();
    /// Attackable and nothing else; one that is here already keeps its flags.
    void Add(const Character& unit);
    void Remove(const Character& unit);

    bool GetStatus(const Character& unit, CharacterStatus status) const;
    void SetStatus(const Character& unit, CharacterStatus status, bool value);
    bool IsAttackable(const Character& unit) const { return GetStatus(unit, CharacterStatus::Attackable); }
    void SetAttackable(const Character& unit, bool value) { SetStatus(unit, CharacterStatus::Attackable, value); }
    bool IsIdle(const Character& unit) const { return GetStatus(unit, CharacterStatus::Idle); }
    bool IsEntering(const Character& unit) const { return GetStatus(unit, CharacterStatus::Entering); }

    // These make the unit do so too.

    void SetIdle(Character& unit, bool value);
    void SetHardStraight(Character& unit, bool value);
    void PauseAI(Character& unit);
    void ResumeAI(Character& unit);
    /// UnitActionControl counts the pauses; ask there.
    void Pause(Character& unit);
    void Resume(Character& unit);

    /// Summons don't count.
    void SetEntering(Character& unit, bool value);
    bool AnyMonsterEntering() const { return m_enteringCount > 0; }

    // The dead, until they are gone from the field.

    void AddDieCount() { ++m_dieNotDissmissCount; }
    void AddDismissCount() { --m_dieNotDissmissCount; }
    bool IsAllDieDismiss() const { return m_dieNotDissmissCount == 0; }

    // Those who have celebrated.

    void addExistWinCount() { ++m_existWinCount; }
    bool isAllExistWin() const;

private:
    using Flags = std::array<bool, 7>; // by CharacterStatus

    Battle& m_battle;
    std::unordered_map<uint64_t, Flags> m_statusPool; // by the unit's instance id
    int32_t m_enteringCount = 0;
    int32_t m_dieNotDissmissCount = 0;
    int32_t m_existWinCount = 0;
};
