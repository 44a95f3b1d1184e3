/*
 * Offers FightOnMatchDay for a player alone, with 150 seconds to finish.
 */
#include "road/MatchFight.h"
#include "road/Station.h"

std::vector<Station> MatchDuelStations()
{
    return {{.name = "a personal fight on a match day",
             .play = [](Traveller& player) { return FightOnMatchDay(player, true); },
             .longest = 150}};
}
