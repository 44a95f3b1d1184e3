#pragma once

#include "localserver/services/Lineups.h"
#include "playerdata/HeroRecords.h"

#include <cstdint>
#include <map>
#include <string>
#include <vector>

namespace balance
{

/// The player himself, then his strongest heroes.
std::vector<std::string> BestTeam(const localserver::Player& player);
localserver::Places BestLineup(const localserver::Player& player);
/// One of them, as he is now.
RoleBaseInfo RoleOf(const localserver::Player& player, const std::string& role);
/// Of the whole team.
int64_t PowerOf(const localserver::Player& player);
/// Pieces that they lack for their present and next quality, by item. Of some he has more than enough: below 0.
std::map<int32_t, int64_t> PiecesNeeded(const localserver::Player& player);

} // namespace balance
