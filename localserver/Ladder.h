#pragma once

#include "playerdata/OpenLevelLimitHelper.h"
#include "util/RecordFields.h"

#include <cstddef>
#include <cstdint>
#include <map>
#include <string>
#include <vector>

namespace localserver
{
class Player;
struct World;

/// What an arena remembers of its ladder. It belongs inside a state of the mode's own: States tells them apart by their
/// names.
struct LadderPlaces
{
    struct Zone
    {
        std::vector<std::string> players; // their ids, the best one first
    };
    std::map<int32_t, Zone> byZone;
};
RECORD_FIELDS(LadderPlaces::Zone, players)
RECORD_FIELDS(LadderPlaces, byZone)

/// The players and residents of a zone who may fight in an arena, each on a place of his own. Newcomers begin at the
/// end. Make one for each request: it doesn't see who comes later.
class Ladder
{
public:
    Ladder(LadderPlaces& places, const Player& player, eOpenLevelType arena);

    /// The best one first.
    const std::vector<Player*>& Players() const { return m_players; }
    /// 1 is the best; 0 for whoever isn't on it.
    int32_t PlaceOf(const Player& player) const;

    /// Whom he may challenge, the best one first: those just above him, and near the top some below him too. Each
    /// change brings others from a little further up, until it begins anew.
    std::vector<Player*> RivalsOf(const Player& player, int32_t count, int32_t changes = 0) const;

    /// Who challenges the player: the next one below him, or above him when there is none below.
    Player* NextResident(const Player& player) const;

    /// Whoever beats a better one changes places with him. Gives the places gained, 0 when all stays as it is.
    int32_t Beat(const Player& winner, const Player& loser);

private:
    std::vector<std::string>& m_ids;
    std::vector<Player*> m_players; // in the order of the ids
};

/// How many heroes a resident brings into each team. Beginners come in at the end of the ladder: there he fights alone.
size_t HeroesInTeamOf(const Player& resident);
/// Whether a resident takes a player's place on a new day, by the power of both. Nobody is always in the same form.
bool DoesResidentWin(World& world, int64_t resident, int64_t player);

} // namespace localserver
