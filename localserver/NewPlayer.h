#pragma once

#include "localserver/Player.h"

namespace localserver
{

/// What a role has from its first moment on: a small part of everything.
void FillNewPlayer(Player& player, const Player::Start& start);
/// His main role and first heroes as on the first day, in place of all that he has.
void BeginWithNewTeam(Player& player);

} // namespace localserver
