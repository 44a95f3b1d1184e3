#pragma once

namespace localserver
{
struct Guild;
class Player;

/// The lowest ones first, as far as the guild's level and supplies go: for a resident who leads it.
void ResearchSkills(Player& leader, Guild& guild);
} // namespace localserver
