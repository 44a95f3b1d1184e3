/*
 * Ranks the players of a zone for an arena, the best first, and finds rivals and residents near a
 * player's place. The constructor brings the stored order up to date with the people who are there
 * now, and the other methods work on that result. m_players and m_ids hold the same order, so
 * whatever moves someone in one must do so in the other. Two functions at the end set the strength
 * of residents in battle.
 */
#include "localserver/Ladder.h"

#include "localserver/OpenLevels.h"
#include "localserver/People.h"
#include "localserver/World.h"
#include "protocol/DataSyn/DataSyn.pb.h"

#include <algorithm>
#include <iterator>

namespace localserver
{

Ladder::Ladder(LadderPlaces& places, const Player& player, eOpenLevelType arena)
    : m_ids(places.byZone[player.start.zone].players)
{
    std::map<std::string, Player*> people;
    for (Player* const other : PeopleAround(player))
    {
        if (IsOpen(*other, arena))
        {
            people.emplace(other->id, other);
        }
    }
    // Whoever has kept his place is taken out of the map, so only newcomers remain in it, and an
    // id listed twice is placed just once. Ids of people who are gone, or for whom the arena isn't
    // open, drop out and the others move up.
    for (const std::string& id : m_ids)
    {
        if (const auto found = people.find(id); found != people.end())
        {
            m_players.push_back(found->second);
            people.erase(found);
        }
    }

    // The residents were there before everybody else.
    std::vector<std::pair<std::pair<bool, int32_t>, Player*>> newcomers;
    for (const auto& [id, other] : people)
    {
        newcomers.push_back({{IsResident(*other), ProfileOf(*other).level}, other});
    }
    // Descending by resident, then level: a resident of level 20 comes before a player of level
    // 50, and he before one of level 30. Equals stay in the order of their ids, which they have
    // from the map.
    std::ranges::stable_sort(newcomers, std::greater(), [](const auto& newcomer) { return newcomer.first; });
    std::ranges::transform(newcomers, std::back_inserter(m_players),
                           [](const auto& newcomer) { return newcomer.second; });

    m_ids.clear();
    std::ranges::transform(m_players, std::back_inserter(m_ids), [](const Player* other) { return other->id; });
}

int32_t Ladder::PlaceOf(const Player& player) const
{
    const auto found = std::ranges::find(m_players, &player);
    // Places count from 1, so 0 is free to mean that he isn't on the ladder; RivalsOf and Beat
    // test for it.
    return found != m_players.end() ? static_cast<int32_t>(found - m_players.begin()) + 1 : 0;
}

std::vector<Player*> Ladder::RivalsOf(const Player& player, int32_t count, int32_t changes) const
{
    constexpr int32_t Groups = 3; // that changes lead through
    const int32_t place = PlaceOf(player);
    const auto last = static_cast<int32_t>(m_players.size());
    if (place == 0 || count <= 0)
    {
        return {};
    }
    std::vector<int32_t> near; // the next one first
    for (int32_t above = place - 1; above > 0 && above >= place - Groups * count; --above)
    {
        near.push_back(above);
    }
    // Near the top too few are above him, so those below fill up the number: place 2 with a count
    // of 3 gives 1, 3 and 4.
    for (int32_t below = place + 1; below <= last && static_cast<int32_t>(near.size()) < count; ++below)
    {
        near.push_back(below);
    }

    const auto size = static_cast<int32_t>(near.size());
    std::vector<int32_t> chosen;
    for (int32_t i = 0; i < std::min(count, size); ++i)
    {
        // Each change moves on by count and wraps around. For place 10 and a count of 3, near
        // holds 9 down to 1: changes 0 gives 9, 8, 7, changes 1 gives 6, 5, 4, and changes 3
        // starts over. Changes must not be negative, or the index would be.
        chosen.push_back(near[(int64_t{changes} * count + i) % size]);
    }
    std::ranges::sort(chosen);
    std::vector<Player*> rivals;
    std::ranges::transform(chosen, std::back_inserter(rivals), [this](int32_t rival) { return m_players[rival - 1]; });
    return rivals;
}

Player* Ladder::NextResident(const Player& player) const
{
    const auto self = std::ranges::find(m_players, &player);
    const auto below = std::find_if(self, m_players.end(), [](const Player* other) { return IsResident(*other); });
    if (below != m_players.end())
    {
        return *below;
    }
    // Goes upwards from the one just above him, after nobody was found from his own place down.
    // For someone not on the ladder self is the end, so he gets the lowest resident.
    const auto above = std::find_if(std::make_reverse_iterator(self), m_players.rend(),
                                    [](const Player* other) { return IsResident(*other); });
    return above != m_players.rend() ? *above : nullptr;
}

int32_t Ladder::Beat(const Player& winner, const Player& loser)
{
    const int32_t from = PlaceOf(winner);
    const int32_t to = PlaceOf(loser);
    // Nothing moves if the loser isn't on the ladder or the winner is ahead already; a winner who
    // isn't on it has place 0 and ends here too. Otherwise they swap: 12 beating 5 returns 7, the
    // places gained.
    if (to == 0 || from <= to)
    {
        return 0;
    }
    std::swap(m_players[from - 1], m_players[to - 1]);
    std::swap(m_ids[from - 1], m_ids[to - 1]);
    return from - to;
}

size_t HeroesInTeamOf(const Player& resident)
{
    const int64_t level = resident.records.Number(DataSyn::ROLE_BASE_ITEM, resident.id, "level");
    // One more for every ten levels from 30 on: level 29 gives 0, level 30 gives 1 and level 45
    // gives 2.
    return static_cast<size_t>(std::max<int64_t>(level / 10 - 2, 0));
}

bool DoesResidentWin(World& world, int64_t resident, int64_t player)
{
    constexpr int32_t Worst = 75; // per cent of what he can
    constexpr int32_t Best = 110;
    // A resident of 1000 fights with 750 to 1100, so a player with 1100 is sure to win and one
    // with 749 to lose. A tie goes to the player.
    return resident * world.random.Range(Worst, Best + 1) / 100 > player;
}

} // namespace localserver
