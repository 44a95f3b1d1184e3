#pragma once

#include "battle/BattleEnums.h"

/// Judges a fight in which one side has fallen.
class IBattleStatusChecker
{
public:
    virtual ~IBattleStatusChecker() = default;
    /// Makes the first enemies, where that is its business.
    virtual void StartEventCheck() = 0;
    virtual BattleEnums::eBattleStatus OutBattleEventCheck() = 0;
};

/// Says what it means that the time is up.
class IBattleTimeUpChecker
{
public:
    virtual ~IBattleTimeUpChecker() = default;
    virtual BattleEnums::eBattleStatus Check() = 0;
};

/// Says when the units have run up.
class IRunForBattleChecker
{
public:
    virtual ~IRunForBattleChecker() = default;
    virtual BattleEnums::eBattleStatus Check() = 0;
};
