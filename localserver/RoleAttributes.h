#pragma once

#include "playerdata/HeroRecords.h"

#include <string>

namespace localserver
{
class Player;

/// How strong a role is by his level, stars, quality, equipment, gems and skills. Whatever else is to make roles
/// stronger adds its part here, and its service calls Player::UpdateAttributes after a change.
RoleAttrData AttributesOf(Player& player, const std::string& role);

/// What makes a role stronger. The numbers are the keys of the table of ways to grow.
enum class PowerSource
{
    Levels = 1,
    Skills,
    Equipment,
    Spirits,
    TaoistArts,
    Gems,
    FixEquips,
};
/// How much fighting power a role owes to one of them alone.
int32_t PowerFrom(PowerSource source, Player& player, const std::string& role);
} // namespace localserver
