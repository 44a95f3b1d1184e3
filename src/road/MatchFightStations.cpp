/*
 * Offers FightOnMatchDay for a random team, with 150 seconds to finish.
 */
#include "road/MatchFight.h"
#include "road/Station.h"

std::vector<Station> MatchFightStations()
{
    return {{.name = "a random match of teams",
             .play = [](Traveller& player) { return FightOnMatchDay(player, false); },
             .longest = 150}};
}
