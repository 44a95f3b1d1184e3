#pragma once

#include "guild/competition/GCompRecords.h"

#include <cstdint>
#include <memory>
#include <vector>

namespace localserver
{
class Player;
struct World;

/// A season of the competition between guilds, and how far it is. It is the same for everybody.
struct CompetitionSeason
{
    int32_t session = 0;
    GCompStageType stage{};
    GCompMatchNumType size{};
    GCompMatchTopType level{}; // of today's matches; before them the first one
    int32_t firstDay = 0;      // the audition's, by Clock::Today
    int32_t edition = 0;       // another one for each day, and whenever somebody begins the day anew
};
RECORD_FIELDS(CompetitionSeason, session, stage, size, level, firstDay, edition)

const CompetitionSeason& SeasonOf(World& world);

/// Whoever takes part, the player's guild first. Most of the others are only names.
std::vector<std::shared_ptr<GCompGroupInfo>> CompetitorsOf(Player& player);
/// As his client has it from now on: the season's records follow.
GCompMatchSyn BracketOf(Player& player);
/// In the bracket of this season or of the last one; none for others.
std::shared_ptr<GCompMatchData> FindMatch(Player& player, int32_t matchId);
/// That of his guild, while it is fought or prepared. His guild is side A. None once it is out.
std::shared_ptr<GCompMatchData> OwnMatchOf(Player& player);

} // namespace localserver
