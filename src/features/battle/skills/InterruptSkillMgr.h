#pragma once

#include "battle/BattleEnums.h"
#include "battle/rules/BuffTypes.h"

class Character;

/// Breaks off what a unit is doing.
namespace InterruptSkillMgr
{
/// A buff of this type takes hold: it breaks off some skills, others go on. A type that isn't known here breaks off
/// everything. DEFAULT ends the effects of its skills alone.
void BuffInterrupt(Character& unit, eBuffType type, CharacterStatus status, bool value);
/// The same, but the effects of its skills may go on.
void BuffInterrupt(Character& unit, bool isCleanEffect, eBuffType type, CharacterStatus status, bool value);
/// A heavy hit.
void ForceInterrupt(Character& unit);
void ChangeToStatus(Character& unit, CharacterStatus status, bool value);
} // namespace InterruptSkillMgr
