#pragma once

#include "localserver/services/Lineups.h"

#include <cstdint>
#include <vector>

namespace localserver
{
class Player;

/// The fights that were found for a team, or for a player alone: those at the same place fight each other.
struct CompetitionPairs
{
    std::vector<Player*> ours;
    std::vector<Player*> theirs;
    bool isPersonal = false;
    int32_t match = 0; // a number of its own
};
/// Those of his last match; empty before he has found any.
CompetitionPairs PairsOf(Player& player);
struct CompetitionFought
{
    int32_t match = 0; // the player's last one that is over
};
RECORD_FIELDS(CompetitionFought, match)
/// With which he fights them.
Places CompetitionLineupOf(Player& player);
/// A player counts on him: they share a team.
bool IsInPlayersTeam(const Player& resident);
/// He is no longer in the guild whose team it is.
void LeaveTeamWithGuild(Player& player);
/// The team's fights begin. Players who don't lead it have to get ready anew for the next ones, so that nobody is
/// called out of his fight.
void BeginTeamMatch(Player& player);

/// He has just come to the meeting ground, perhaps with plans of his own: no resident asks him yet.
void LetSettleIn(Player& player);
/// A resident asks him into his team, once in a while. For whoever waits on the meeting ground.
void OfferTeam(Player& player);

} // namespace localserver
