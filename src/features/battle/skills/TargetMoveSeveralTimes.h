#pragma once

#include "battle/skills/TargetMoveEvent.h"

#include <string>

/// For a way in several steps. Assets can describe one, but so far nobody moves.
class TargetMoveSeveralTimes : public TargetMoveEvent
{
    COMPONENT(TargetMoveSeveralTimes, TargetMoveEvent)

public:
    std::string delayString;
    std::string speedString;
    std::string timeString;

protected:
    void initMove(Character&, Character&) override {}
    void OnMove(Character&, float) override {}
};
