/*
 * Offers the one function that turns an eBattleMode into a mode object.
 */
#pragma once

#include "battle/BattleEnums.h"

#include <memory>

class Battle;
class PorcessModeBase;

namespace ProcessModeFactory
{
std::shared_ptr<PorcessModeBase> CreateBattleMode(Battle& battle, eBattleMode mode);
} // namespace ProcessModeFactory
