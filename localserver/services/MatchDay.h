#pragma once

#include "util/RecordFields.h"

#include <cstdint>
#include <vector>

enum class GCompEventsStatus : int32_t;

namespace localserver
{
class Player;
struct World;

/// How far today's matches between the guilds are: all of them are fought at the same time.
struct MatchDay
{
    GCompEventsStatus status{}; // None on other days
    int64_t startTime = 0;      // of the status, in milliseconds since 1970
    int64_t endTime = 0;        // 0 when it doesn't end by itself
    bool isEnding = false;      // while everybody is told and paid; not saved
};
RECORD_FIELDS(MatchDay, status, startTime, endTime)

/// As it is by now. When the next status comes, the players in the game hear of it: see Services::onSettle.
MatchDay& MatchDayOf(World& world);
/// From the minute before the fights until a minute after their end. It may last past midnight.
bool IsMatchDayUnderWay(World& world);
/// Begins it, with its usual length. The gathering lasts until somebody has come.
void SetMatchDay(World& world, GCompEventsStatus status);

/// Somebody has come to the meeting ground: a gathering ends in a minute.
void BeginSoon(World& world);
/// Somebody looks at the bracket: where no player has a match, a gathering ends as soon as he can have bet.
void BeginForWatchers(const Player& watcher);

// Who is on the meeting ground besides him, whether or not he is there.

/// Members of his guild: they can be invited.
std::vector<Player*> MatesOf(Player& player);
/// Residents who stand for the other guild, whichever it is.
std::vector<Player*> EnemiesOf(Player& player);

} // namespace localserver
