#pragma once

#include "battle/BattleEnums.h"

class AnimatorControl;

/// What a unit can be doing. All units share the states.
class IStateBase
{
public:
    virtual ~IStateBase() = default;

    /// Whether the unit can; if so, Execute follows at once.
    virtual bool Enter(AnimatorControl& unit) = 0;
    virtual void Execute(AnimatorControl& unit) = 0;
    virtual bool Exit(AnimatorControl& unit) = 0;
    /// Where the event leads from here; none when it is ignored.
    virtual IStateBase* tranfer(CharacterEvent event) = 0;
    /// What others see of it.
    virtual CharacterEvent getState() const = 0;
};
