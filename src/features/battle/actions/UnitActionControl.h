#pragma once

#include "battle/BattleEnums.h"
#include "battle/units/UnitList.h"
#include "core/RemovalAction.h"

#include <cstdint>
#include <functional>
#include <vector>

class Battle;

/// Lets units stand still. Whoever is paused twice goes on after two resumes. All ends with the fight.
class UnitActionControl
{
public:
    explicit UnitActionControl(Battle& battle);

    void PauseUnit(Character& unit);
    /// Nothing for a unit that was never paused.
    void ResumeUnit(Character& unit);
    /// Takes one pause from each.
    void ResumeAllUnits();

    // The units of this side.
    void PauseOpposeUnits(ePlayerCamp camp);
    void ResumeOpposeUnits(ePlayerCamp camp);

    void PauseAllButUnit(const Character& unit);
    void PauseAllButUnits(const UnitRefs& units);
    void HideAllButUnit(const Character& unit);
    void ShowAllButUnit(const Character& unit);

private:
    struct Pause
    {
        engine::Ref<Character> unit;
        int32_t count = 0;
    };

    void ForAllBut(const Character& unit, const std::function<void(Character&)>& action);

    Battle& m_battle;
    std::vector<Pause> m_pauses; // in the order of their first pause
    RemovalActions m_listeners;
};
