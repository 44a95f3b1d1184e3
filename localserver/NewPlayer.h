#pragma once

#include "localserver/Player.h"

namespace localserver
{

/// What a role has from its first moment on: a small part of everything.
void FillNewPlayer(Player& player, const Player::Start& start);

} // namespace localserver
