#pragma once

#include "playerdata/HeroRecords.h"

#include <string>

namespace localserver
{
class Player;

/// How strong a role is by his level, stars, quality, equipment, gems and skills. Whatever else is to make roles
/// stronger adds its part here, and its service calls Player::UpdateAttributes after a change.
RoleAttrData AttributesOf(Player& player, const std::string& role);
} // namespace localserver
