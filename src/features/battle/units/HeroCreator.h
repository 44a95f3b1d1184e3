#pragma once

#include "battle/units/BattleRoleData.h"

class Battle;
class Character;

/// Makes heroes and puts them on the field; none when BaseUnitCreator makes none.
namespace HeroCreator
{
Character* create(Battle& battle, const BattleRoleData& role);
/// One who helps for a while, because the story says so.
Character* createAssist(Battle& battle, const BattleRoleData& role);
Character* createPVP(Battle& battle, const BattleRoleData& role, bool isSelf);
} // namespace HeroCreator
