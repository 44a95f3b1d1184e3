#pragma once

#include "battle/BattleEnums.h"
#include "engine/base/Math.h"

class Battle;
class Character;
class NpcCharacter;

/// Makes places that skills aim at, so many steps along the battle's axis from a unit or point. None without a free
/// object.
namespace NpcCreator
{
NpcCharacter* CreateInvisible(Character& attacker, ePlayerCamp camp, float steps);
NpcCharacter* CreateFixInvisible(Battle& battle, engine::Vec3 position, ePlayerCamp camp, float steps);
} // namespace NpcCreator
