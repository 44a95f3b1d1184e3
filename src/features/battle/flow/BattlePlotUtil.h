#pragma once

#include "battle/BattleEnums.h"

#include <cstdint>
#include <string>

/// What plots do to the battle. False when there is no such unit or skill.
namespace BattlePlotUtil
{
bool FullCharacterEnergy(int32_t modelId, ePlayerCamp camp);
bool FullMagicEnergy();
bool ForceDoSkill(int32_t modelId, const std::string& skillId, ePlayerCamp camp);
} // namespace BattlePlotUtil
