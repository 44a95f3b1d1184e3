#pragma once

#include "battle/units/UnitList.h"

#include <functional>

class Battle;

/// Lets units appear on the field.
class StageEnterMgr
{
public:
    explicit StageEnterMgr(Battle& battle) : m_battle(battle) {}

    /// Calls back once they are there and can act.
    void DoEnter(const UnitRefs& units, std::function<void()> onEntered = {});
    /// After they were away for a magic.
    void ReShow(const UnitRefs& units);

private:
    Battle& m_battle;
};
