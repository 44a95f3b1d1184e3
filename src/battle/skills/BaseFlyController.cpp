/*
 * Common part of the ways to fly; the trigger check is false, and the end and stop steps do
 * nothing.
 */
#include "battle/skills/BaseFlyController.h"

bool BaseFlyController::IsTrigger() const
{
    return {};
}

// Takes over the end callback by move; CheckEnd does not call it.
BaseFlyController::BaseFlyController(Battle&, std::function<void()> onEnd) : m_onEnd(std::move(onEnd)) {}

void BaseFlyController::CheckEnd() {}

void BaseFlyController::NoMove() {}
