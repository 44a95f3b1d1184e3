#pragma once

#include "battle/units/UnitList.h"
#include "core/RemovalAction.h"

#include <cstdint>
#include <vector>

class Battle;

/// Takes units their will. Whoever is paused twice goes on after two resumes. All ends with the fight.
class UnitAIControl
{
public:
    explicit UnitAIControl(Battle& battle);

    void PauseUnit(Character& unit);
    void ResumeUnit(Character& unit);
    void PauseAllUnit();
    void ResumeAllUnit();
    void PauseMutilUnit(const UnitRefs& units);
    void ResumeMutilUnit(const UnitRefs& units);

private:
    struct Pause
    {
        engine::Ref<Character> unit;
        int32_t count = 0;
    };

    Battle& m_battle;
    std::vector<Pause> m_pauses; // in the order of their first pause
    RemovalActions m_listeners;
};
